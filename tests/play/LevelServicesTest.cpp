#include "PlayTest.h"
#include "engine/audio/AudioSource.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameMode.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/DrawModeLevelController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelControllerService.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/MusicService.h"
#include "levels/objects/walls/CornerGraphic.h"
#include "levels/order/LevelsOrderServiceSelector.h"
#include "levels/progress/TimeService.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

using namespace Trazzle;

// What serves a level, in the first level of a new game.
class LevelServicesTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        Play(0.1);  // no sound begins twice within a moment
    }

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

// Also when the next level has the number of the last one, as a repeated one has.
TEST_F(LevelServicesTest, ALevelNeverBeginsInSilence) {
    auto& sounds = *SoundManager::Instance();
    sounds.StopSound(sounds.PlaySound(AudioKeys::Music::MUSIC_LOOP_POPUP_WAITING, 1, true));
    ASSERT_TRUE(PlayingMusic().empty()) << "the result screen has ended the music of the level";
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
    Frames(1);
    EXPECT_EQ(PlayingMusic().size(), 1u);
}

TEST_F(LevelServicesTest, ARepeatedLevelKeepsItsTune) {
    const auto music = PlayingMusic();
    for (int attempt = 0; attempt < 3; ++attempt) {
        LevelsManager::Instance()->CompleteLevel(LevelResult::Reload);
        Play(1);
        EXPECT_EQ(PlayingMusic(), music);
    }
}

TEST_F(LevelServicesTest, TheMenuIsHeardWhereNoLevelIs) {
    LevelsManager::Instance()->UnloadLevel();
    EXPECT_EQ(GameServices::Instance()->MusicService().CurrentMusicKey(), AudioKeys::Music::MUSIC_MENU);
}

// As on the way back from the mansion, where its screen and the menu both ask.
TEST_F(LevelServicesTest, MusicThatWasAskedForTwiceCanStillBeLowered) {
    IMusicService& music = GameServices::Instance()->MusicService();
    for (int i = 0; i < 2; ++i) music.InstantRefreshMusic();
    music.SetMusicVolume(0.3f);
    const auto sources = Engine::Scene::FindAll<Engine::AudioSource>();
    EXPECT_TRUE(std::ranges::any_of(sources, [](const auto* source) {
        return source->Group() == Engine::AudioGroup::Music && source->IsPlaying() && source->Volume() == 0.3f;
    }));
}

TEST_F(LevelServicesTest, ATuneAccompaniesSomeShortLevelsAndNoMore) {
    const auto next = [](std::string_view level) {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw,
                                             LevelsOrderServiceSelector::FindPlace(GameMode::Draw, level));
        Frames(1);
        return PlayingMusic();
    };
    const auto music = PlayingMusic();
    Play(10);
    EXPECT_EQ(next("draw_002"), music);
    Play(80);
    EXPECT_NE(next("draw_003"), music);
}

TEST_F(LevelServicesTest, TheTimeOfALevelBeginsWithIt) {
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
    Play(3);
    EXPECT_EQ(GameServices::Instance()->Time().LevelTimeInSeconds(), 3);
}

TEST_F(LevelServicesTest, ControllersAskTheLevelForStatesWhileItIsLoaded) {
    auto& service = dynamic_cast<LevelControllerService&>(GameServices::Instance()->LevelControllerService());
    Level& level = LevelsManager::Instance()->Level();
    service.UsualDrawController().OnLevelStateChanged.Raise(LevelState::FinishDrawing);
    EXPECT_EQ(level.CurrentState(), LevelState::FinishDrawing);

    LevelsManager::Instance()->UnloadLevel();
    EXPECT_FALSE(Context());
    service.UsualDrawController().OnLevelStateChanged.Raise(LevelState::Playing);
    EXPECT_EQ(level.CurrentState(), LevelState::Unloaded);
}

TEST_F(LevelServicesTest, WithoutABossThereIsNoStageToReturnTo) {
    Controllers().Stage().ReturnToStage(0);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "Data not set for LevelStageController");
}

TEST_F(LevelServicesTest, CornersComeBackFromTheirPoolInTheirPlace) {
    Engine::Node& wall = Engine::Node::Create("wall");
    wall.SetPosition({100, 0, 0});
    const CornerInfo info(CornerFormType::Inner, {10, 20}, 90, 90, 0);
    CornerGraphic* corner = Content::Management().CreateCorner(info, &wall);
    ASSERT_TRUE(corner);
    EXPECT_EQ(corner->Owner().LocalPosition().XY(), info.Position());
    EXPECT_EQ(corner->Owner().Parent(), &wall);
    EXPECT_NEAR(corner->Owner().LocalEuler().z, 90, 0.001f);

    Content::Management().DestroyCorner(corner);
    EXPECT_FALSE(corner->Owner().IsActive());
    EXPECT_EQ(Content::Management().CreateCorner(info, &wall), corner);
}

TEST_F(LevelServicesTest, AnUnknownObjectIsLeftOut) {
    EXPECT_FALSE(Content::Management().CreateLevelObject(-1, nullptr));
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "Level object with index -1 don't exists");
}
