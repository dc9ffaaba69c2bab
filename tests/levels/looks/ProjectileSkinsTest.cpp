#include "EngineTest.h"
#include "levels/looks/ProjectileSkinsSettings.h"

using namespace Trazzle;
using enum ShooterColorType;

namespace {

class ProjectileSkinsTest : public EngineTest {
protected:
    static std::string Table(const char* lines) {
        return Engine::Format("type,shot,trail,smash,sound,target,bone,ray,,,,between,,red,,blue,,green,,\n{0}", lines);
    }

    ProjectileSkinsTest() {
        settings.ReimportContent(
            Table("BowDefault,Flash,Trail,Smash,twang,hit,muzzle,12,,,,clash,,Bow_Red,art/characters/"
                  "arrow_red,Bow_Blue,art/characters/arrow_blue,Bow_Green,,Bow_Default\r\n"
                  "BowDefault,Second,,,,,,0,,,,,,,,,,,,\r\n"));
    }
    ProjectileSkinsSettings settings;
};

TEST_F(ProjectileSkinsTest, AreReadFromATable) {
    using enum WeaponSkinType;
    EXPECT_EQ(settings.GetShotEffectKey(BowDefault), "Flash") << "the first record of a weapon counts";
    EXPECT_EQ(settings.GetTrailEffectKey(BowDefault), "Trail");
    EXPECT_EQ(settings.GetEffectOnSmashKey(BowDefault), "Smash");
    EXPECT_EQ(settings.GetShotSoundEffectKey(BowDefault), "twang");
    EXPECT_EQ(settings.GetLevelTargetCollisionSfx(BowDefault), "hit");
    EXPECT_EQ(settings.GetProjectilesBetweenCollisionSfx(BowDefault), "clash");
    EXPECT_EQ(settings.GetAimRayOffset(BowDefault), 12);
    EXPECT_EQ(settings.GetAssetSkin(BowDefault, Default), "Bow_Default");
    EXPECT_EQ(settings.GetAssetSkin(BowDefault, Green), "Bow_Green");
    const Engine::Sprite* red = settings.GetBulletSprite(BowDefault, Red);
    ASSERT_TRUE(red);
    EXPECT_EQ(red->Name(), "arrow_red");
    EXPECT_EQ(settings.GetBulletSprite(BowDefault, Default), red);
    EXPECT_FALSE(settings.GetBulletSprite(BowDefault, Green));
}

TEST_F(ProjectileSkinsTest, BadLinesAreLeftOut) {
    const auto records =
        ProjectileSkinsSettings::ParseDataFromString(Table("Slingshot,,,,,,,1,,,,,,,,,,,,\n"
                                                           "7,,,,,,,1,,,,,,,,,,,,\n"
                                                           "AxeDefault,,,,,,,far,,,,,,,,,,,,\n"
                                                           "AxeDefault,,,,,,,1\n"
                                                           "AxeDefault,,,,,,,1,,,,,,,,,,,,\n"
                                                           "\n"
                                                           "StarDefault,,,,,,,1,,,,,,,,,,,,\n"));
    ASSERT_EQ(records.size(), 1u);
    EXPECT_EQ(records[0].types, std::vector{WeaponSkinType::AxeDefault});
    settings.ReimportContent("<html>Sign in</html>");
    EXPECT_TRUE(settings.FindData(WeaponSkinType::BowDefault)) << "nothing to take over";
}

TEST_F(ProjectileSkinsTest, AWeaponWithoutARecordHasNothing) {
    using enum WeaponSkinType;
    EXPECT_EQ(settings.GetShotEffectKey(AxeDefault), "");
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "No data found for type AxeDefault in ");
    EXPECT_TRUE(settings.GetDestroySoundEffectKeys(AxeDefault).empty());
    EXPECT_EQ(settings.GetAimRayOffset(AxeDefault), 0);
    EXPECT_FALSE(settings.GetBulletSprite(AxeDefault, Red));
    settings.FindIndexType(AxeDefault);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "Index for AxeDefault is -1");
}

}  // namespace
