#include "PlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "app/services/LevelEnvironment.h"
#include "app/services/MusicService.h"
#include "engine/audio/AudioSource.h"
#include "levels/controllers/DrawModeLevelController.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameMode.h"
#include "levels/shooting/projectiles/Projectile.h"

using namespace Trazzle;

// What serves a level, in the first level of a new game.
class LevelServicesTest : public PlayTest {
protected:
    void SetUp() override { ASSERT_TRUE(WaitForLaunch()); }

    static std::vector<Engine::Ref<Engine::AudioClip>> PlayingMusic() {
        std::vector<Engine::Ref<Engine::AudioClip>> clips;
        for (const Engine::AudioSource* source : Engine::Scene::FindAll<Engine::AudioSource>()) {
            if (source->Group() == Engine::AudioGroup::Music && source->IsPlaying()) clips.push_back(source->Clip());
        }
        return clips;
    }
};

TEST_F(LevelServicesTest, TheMusicLastsUntilThePlaceIsAnother) {
    const auto music = PlayingMusic();
    ASSERT_EQ(music.size(), 1u);
    Level& level = LevelsManager::Instance()->Level();
    for (const LevelState state : {LevelState::FinishDrawing, LevelState::Playing, LevelState::AllTargetsHitted}) {
        level.ChangeState(state);
        Frames(1);
        EXPECT_EQ(PlayingMusic(), music) << Engine::NameOf(state);
    }
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    Frames(1);
    EXPECT_EQ(PlayingMusic().size(), 1u);
    EXPECT_NE(PlayingMusic(), music);
}

TEST_F(LevelServicesTest, ControllersAskTheLevelForStatesWhileItIsLoaded) {
    auto& service = dynamic_cast<LevelControllerService&>(GameServices::Instance()->LevelControllerService());
    Level& level = LevelsManager::Instance()->Level();
    service.UsualDrawController().OnLevelStateChanged.Raise(LevelState::FinishDrawing);
    EXPECT_EQ(level.CurrentState(), LevelState::FinishDrawing);

    LevelsManager::Instance()->UnloadLevel();
    EXPECT_FALSE(GameServices::Instance()->LevelEnvironment().Context());
    service.UsualDrawController().OnLevelStateChanged.Raise(LevelState::Playing);
    EXPECT_EQ(level.CurrentState(), LevelState::Unloaded);
}

TEST_F(LevelServicesTest, ProjectilesComeFromTheirPoolAndStartWhereTheyShould) {
    const ContentManagement::Trajectory path{{10, 20}, {30, 40}};
    const auto shoot = [&path](std::optional<Engine::Vector3> spawnPoint = {}) {
        return Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red,
                                                      path, spawnPoint);
    };
    Projectile* first = shoot();
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Owner().Position(), Engine::Vector3(10, 20, 0));
    Pool::PoolManager::Instance().GetComponentPool(first, false)->Push(first);
    EXPECT_EQ(shoot(Engine::Vector3(1, 2, 0)), first);
    EXPECT_EQ(first->Owner().Position(), Engine::Vector3(1, 2, 0));
    EXPECT_FALSE(
        Content::Management().CreateProjectile(ProjectileType::None, WeaponType::Sniper, ShooterColorType::Red, path));
}
