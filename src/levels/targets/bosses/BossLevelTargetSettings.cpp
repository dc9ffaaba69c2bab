/*
 * Holds the tuning of both bosses and the looks of their rockets. The two lookups go through
 * FindData with a shooter's color and fall back to an empty result when it has no entry; the
 * visits present the values to a visitor by name.
 */
#include "levels/targets/bosses/BossLevelTargetSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<BossLevelTargetSettings> bossLevelTargetSettings("BossLevelTargetSettings");

void BossRocketLook::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    visit("visualSprite", visualSprite);
    visit("trailFxKey", trailFxKey);
}

// Null means that the color has no entry or that its entry has no sprite. The caller gets a plain
// pointer and no ownership.
Engine::Sprite* BossLevelTargetSettings::FindVisualSprite(ShooterColorType colorType) const {
    const Data* look = FindData(colorType);
    return look ? look->visualSprite.Get() : nullptr;
}

// Returns a copy, empty for a color without an entry.
std::string BossLevelTargetSettings::FindTrailFxKey(ShooterColorType colorType) const {
    const Data* look = FindData(colorType);
    return look ? look->trailFxKey : "";
}

void BossLevelTargetSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    visit("asset", asset);
    visit("skins", skins);
    visit("skinWithBoundingBoxes", skinWithBoundingBoxes);
    // The firstCome values serve the flight into stage 0, the come values the later ones, which
    // follow a leave.
    visit("firstComeDuration", firstComeDuration);
    visit("firstComeDelay", firstComeDelay);
    visit("comeCurve", comeCurve);
    visit("comeDuration", comeDuration);
    visit("comeDelay", comeDelay);
    visit("leaveCurve", leaveCurve);
    visit("leaveDuration", leaveDuration);
    visit("leaveDelay", leaveDelay);
    visit("drawTrajectoriesFirstDelay", drawTrajectoriesFirstDelay);
    visit("drawTrajectoriesDelay", drawTrajectoriesDelay);
    visit("drawTrajectoriesTimescaleMultiply", drawTrajectoriesTimescaleMultiply);
    visit("defeatSoundDelay", defeatSoundDelay);
    // A list, unlike its neighbours: one explosion sound is scheduled per entry.
    visit("defeatExplodeSoundsDelay", defeatExplodeSoundsDelay);
    visit("startDefeatDelay", startDefeatDelay);
    visit("explosionDelay", explosionDelay);
    visit("defeatDelay", defeatDelay);
    visit("defeatColorAnimation", defeatColorAnimation);
    visit("defeatMoveToCenterAnimation", defeatMoveToCenterAnimation);
    visit("defeatMoveToCenterDistance", defeatMoveToCenterDistance);
    // Used by EnemyBoltwingBoss, although the name lacks the prefix of the fields below.
    visit("bossFadeAnimation", bossFadeAnimation);
    visit("bossAppearAnimation", bossAppearAnimation);
    visit("boltwingBossAsset", boltwingBossAsset);
    visit("boltwingBossSkins", boltwingBossSkins);
    visit("boltwingBossSkinWithoutBoundingBoxes", boltwingBossSkinWithoutBoundingBoxes);
}

}  // namespace Trazzle
