#include "levels/looks/BossLevelTargetSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BossLevelTargetSettings> bossLevelTargetSettings("BossLevelTargetSettings");

void BossRocketLook::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(visualSprite, trailFxKey);
}

Engine::Sprite* BossLevelTargetSettings::FindVisualSprite(ShooterColorType colorType) const {
    const Data* look = FindData(colorType);
    return look ? look->visualSprite.Get() : nullptr;
}

std::string BossLevelTargetSettings::FindTrailFxKey(ShooterColorType colorType) const {
    const Data* look = FindData(colorType);
    return look ? look->trailFxKey : "";
}

void BossLevelTargetSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    FIELDS(asset, skins, skinWithBoundingBoxes, firstComeDuration, firstComeDelay, comeCurve, comeDuration, comeDelay,
           leaveCurve, leaveDuration, leaveDelay, drawTrajectoriesFirstDelay, drawTrajectoriesDelay,
           drawTrajectoriesTimescaleMultiply, defeatSoundDelay, defeatExplodeSoundsDelay, startDefeatDelay,
           explosionDelay, defeatDelay, defeatColorAnimation, defeatMoveToCenterAnimation, defeatMoveToCenterDistance,
           bossFadeAnimation, bossAppearAnimation, boltwingBossAsset, boltwingBossSkins,
           boltwingBossSkinWithoutBoundingBoxes);
}

}  // namespace Trazzle
