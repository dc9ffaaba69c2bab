#include "levels/objects/walls/CornerGraphic.h"

#include "game/IngameData.h"
#include "levels/objects/walls/MonolithUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<CornerGraphic> component("CornerGraphic");

CornerInfo::CornerInfo(CornerFormType formType, Engine::Vector2 parentPosition, float parentAngle, float cornerAngle,
                       float tileOffset)
    : formType(formType),
      parentPosition(parentPosition),
      parentAngle(parentAngle),
      cornerAngle(cornerAngle),
      tileOffset(tileOffset),
      cornerSprite(IngameData::Settings().monolith->GetCornerSprite(
          formType, static_cast<int>(std::ceil(std::abs(cornerAngle))))) {}

float CornerInfo::Rotation() const { return MonolithUtility::CornerAngle(formType, parentAngle, cornerAngle); }
Engine::Vector2 CornerInfo::Offset() const { return MonolithUtility::CornerOffset(*this); }

}  // namespace Trazzle
