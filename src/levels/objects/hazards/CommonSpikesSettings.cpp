#include "levels/objects/hazards/CommonSpikesSettings.h"

#include "engine/base/Contains.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonSpikesSettings> settings("CommonSpikesSettings");

bool CommonSpikesSettings::AllowSlowLimb(std::string_view boneName) const {
    return Engine::Contains(allowSlowLimbs, boneName);
}

void CommonSpikesSettings::Data::Fields(Engine::FieldVisitor& visit) {
    visit("data", data);
    visit("spriteIndex", spriteIndex);
    visit("leftBorderDecalSprite", leftBorderDecalSprite);
    visit("middleDecalSprite", middleDecalSprite);
    visit("rightBorderDecalSprite", rightBorderDecalSprite);
}

void CommonSpikesSettings::Fields(Engine::FieldVisitor& visit) {
    visit("visualData", visualData);
    visit("alphaDecalAnimation", alphaDecalAnimation);
    visit("decalSpriteRenderer", decalSpriteRenderer);
    visit("delayForLevelTargetFix", delayForLevelTargetFix);
    visit("allowSlowLimbs", allowSlowLimbs);
}

}  // namespace Trazzle
