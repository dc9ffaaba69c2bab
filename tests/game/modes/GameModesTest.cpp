#include "engine/storage/ContentReader.h"
#include "game/content/SettingsAssetData.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "levels/LevelContentTest.h"

using namespace Trazzle;

namespace {

TEST(GameModesTest, EachModeIsOfItsKinds) {
    using enum GameMode;
    struct Case {
        GameMode mode;
        bool isScene, isExcluded, isLiveOps, isPlayable, isDrawing;
        WeaponType weapon;
    };
    const Case cases[] = {
        {None, false, false, false, false, false, WeaponType::None},
        {Draw, false, false, false, true, true, WeaponType::Sniper},
        {BoltwingLegacyShotgun, false, false, true, true, false, WeaponType::BoltwingShotgun},
        {BoltwingLegacySniper, false, false, true, true, false, WeaponType::BoltwingSniper},
        {BoltwingLegacyAcid, false, false, true, true, false, WeaponType::None},
        {BoltwingLegacyGravygun, false, false, true, true, false, WeaponType::BoltwingGravitygun},
        {BoltwingLegacyPortalgun, false, false, true, true, false, WeaponType::BoltwingesPortalgun},
        {MenuScene, true, true, false, false, false, WeaponType::None},
        {ShopScene, true, false, false, false, false, WeaponType::None},
        {CasinoScene, true, true, false, false, false, WeaponType::None},
        {UaLandscapeMode, false, true, false, false, true, WeaponType::None},
        {ForcemeterScene, true, true, false, false, false, WeaponType::None},
        {PremiumShopScene, true, false, false, false, false, WeaponType::None},
    };
    ASSERT_EQ(std::size(cases), Engine::ValuesOf<GameMode>().size());
    for (const Case& c : cases) {
        SCOPED_TRACE(Engine::NameOf(c.mode));
        EXPECT_EQ(GameModeExtension::IsSceneMode(c.mode), c.isScene);
        EXPECT_EQ(GameModeExtension::IsProposalSceneMode(c.mode), c.isScene);
        EXPECT_EQ(GameModeExtension::IsExcludedFromLoad(c.mode), c.isExcluded);
        EXPECT_EQ(GameModeExtension::IsBoltwingLiveOps(c.mode), c.isLiveOps);
        EXPECT_EQ(GameModeExtension::IsPlayable(c.mode), c.isPlayable);
        EXPECT_EQ(GameModeExtension::IsDrawingMode(c.mode), c.isDrawing);
        WeaponType weapon = WeaponType::BossLauncher;
        EXPECT_EQ(GameModesInfo::TryConvertModeToWeapon(c.mode, weapon), c.weapon != WeaponType::None);
        EXPECT_EQ(weapon, c.weapon);
        GameMode mode = ShopScene;
        if (c.weapon == WeaponType::None) continue;
        EXPECT_TRUE(GameModesInfo::TryConvertWeaponToMode(c.weapon, mode));
        EXPECT_EQ(mode, c.mode);
    }
    GameMode mode = Draw;
    EXPECT_FALSE(GameModesInfo::TryConvertWeaponToMode(WeaponType::BossLauncher, mode));
    EXPECT_EQ(mode, None);
    EXPECT_EQ(GameModeExtension::ToNameIndex(MenuScene), 7);
    EXPECT_EQ(GameModeExtension::ToNameIndex(static_cast<GameMode>(7)), -1);
}

TEST(GameModesTest, ModesThatNeedLessComeFirst) {
    GameModesInfo info;
    ASSERT_TRUE(Engine::ContentReader::Read("test", R"({"modesInfos": [
        {"mode": "BoltwingLegacySniper", "neededCompletedChapters": 2}, {"mode": "BoltwingLegacyShotgun"},
        {"mode": "Draw"}, {"mode": "BoltwingLegacyGravygun", "neededCompletedChapters": 2}]})",
                                            info));
    EXPECT_EQ(info.Modes(), (std::vector{GameMode::BoltwingLegacyShotgun, GameMode::Draw,
                                         GameMode::BoltwingLegacySniper, GameMode::BoltwingLegacyGravygun}));
    EXPECT_EQ(info.GetSettings(WeaponType::Sniper), nullptr);
}

}  // namespace
