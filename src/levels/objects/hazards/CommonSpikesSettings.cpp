#include "levels/objects/hazards/CommonSpikesSettings.h"

#include "engine/base/Contains.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonSpikesSettings> settings("CommonSpikesSettings");

bool CommonSpikesSettings::AllowSlowLimb(std::string_view boneName) const {
    return Engine::Contains(allowSlowLimbs, boneName);
}

void CommonSpikesSettings::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(data, spriteIndex, leftBorderDecalSprite, middleDecalSprite, rightBorderDecalSprite);
}

void CommonSpikesSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(visualData, alphaDecalAnimation, decalSpriteRenderer, delayForLevelTargetFix, allowSlowLimbs);
}

}  // namespace Trazzle
