#include "LevelPlayTest.h"
#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/render/SpriteRenderer.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "levels/targets/shooters/ShooterSkinComponent.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

using namespace Trazzle;

namespace {

class WeaponLooksTest : public LevelPlayTest {
protected:
    WeaponLooksTest() : LevelPlayTest(2) {
        Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::TutorialLevelFinger);
        Frames(1);
    }
    static std::vector<WeaponSkinType> All() {
        const auto& values = Engine::ValuesOf<WeaponSkinType>();
        std::vector<WeaponSkinType> types(values.begin(), values.end());
        std::erase(types, WeaponSkinType::None);
        return types;
    }
    static const WeaponSkinSettings& Looks() { return *IngameData::Settings().weaponSkinSettings; }
};

TEST_F(WeaponLooksTest, EachHasAllThatIsAskedOfIt) {
    const ProjectileSkinsSettings& shots = *IngameData::Settings().projectileSkinsSettings;
    const auto* skeleton = Engine::Assets::Load<Engine::SkeletonData>("skeletons/shooter");
    std::set<const Engine::Sprite*> icons;
    for (const WeaponSkinType type : All()) {
        SCOPED_TRACE(Engine::NameOf(type));
        EXPECT_NE(Looks().GetWeaponType(type), WeaponType::None);
        EXPECT_NE(Looks().GetAnimationType(type), WeaponAnimationType::None);
        EXPECT_TRUE(icons.insert(Looks().GetSkinUiSprite(type)).second) << "another one has this picture";
        for (const auto color :
             {ShooterColorType::Red, ShooterColorType::Blue, ShooterColorType::Green, ShooterColorType::Default}) {
            EXPECT_TRUE(skeleton->FindSkin(shots.GetAssetSkin(type, color))) << Engine::NameOf(color);
        }
        const std::string sounds[] = {shots.GetShotSoundEffectKey(type), shots.GetLevelTargetCollisionSfx(type)};
        for (const std::string& sound : sounds)
            EXPECT_TRUE(sound.empty() || SoundManager::Instance()->GetSoundCategory(sound)) << sound;
        const std::string burst = shots.GetEffectOnSmashKey(type);
        if (!burst.empty()) EffectManager::Instance()->PlaySystemOnce(burst, {}, {});
    }
    EXPECT_FALSE(icons.contains(nullptr));
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Warning), 0) << Engine::Log::Last(Engine::LogType::Warning);
}

TEST_F(WeaponLooksTest, EachIsWornInALevelAndShoots) {
    std::vector<WeaponSkinType> applied;
    ShooterSkinComponent::OnWeaponSkinApplied.Add([&](WeaponSkinType type) { applied.push_back(type); });
    std::vector<const Engine::Sprite*> flown;
    ProjectileShotComponent::OnShotProduced.Add([&](Projectile* shot) {
        flown.push_back(shot->ProjectileSpriteRoot()->Get<Engine::SpriteRenderer>()->Picture());
    });
    std::vector<WeaponSkinType> drawing = All();
    std::erase_if(drawing, [](WeaponSkinType type) { return Looks().GetWeaponType(type) != WeaponType::Sniper; });
    EXPECT_EQ(drawing.size(), 48u);
    for (const WeaponSkinType type : drawing) {
        SCOPED_TRACE(Engine::NameOf(type));
        applied.clear();
        flown.clear();
        Player().SetWeaponSkin(WeaponType::Sniper, type);
        if (type != WeaponSkinType::BowDefault) {
            EXPECT_EQ(applied, std::vector{type});
        }
        Film(Engine::NameOf(type) + "_held", 1, 0.1);
        LoadLevel(2);
        Draw({{-32, -42}, {-34, 0}, {-20, 20}, {-10, 0}});
        Film(Engine::NameOf(type) + "_flies", 1, 0.1);
        const auto* picture =
            IngameData::Settings().projectileSkinsSettings->GetBulletSprite(type, ShooterColorType::Default);
        ASSERT_EQ(flown.size(), 1u);
        EXPECT_EQ(flown.front(), picture);
    }
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Warning), 0) << Engine::Log::Last(Engine::LogType::Warning);
}

}  // namespace
