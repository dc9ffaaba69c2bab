#include "presentation/screens/IphoneXOffset.h"

#include "engine/base/Fields.h"
#include "presentation/utility/ResolutionUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<IphoneXOffset> component("IphoneXOffset");

void IphoneXOffset::Fields(Engine::FieldVisitor& visit) { FIELDS(offset, targetTransform); }

Engine::RectTransform& IphoneXOffset::TargetTransform() {
    if (!targetTransform) targetTransform = Get<Engine::RectTransform>();
    return *targetTransform;
}

void IphoneXOffset::ChangeOffset() {
    if (!ResolutionUtility::IsMonobrowDevice()) return;
    Engine::Node& target = TargetTransform().Owner();
    target.SetLocalPosition(target.LocalPosition() + Engine::Vector3(offset.x, offset.y, 0));
}

}  // namespace Trazzle
