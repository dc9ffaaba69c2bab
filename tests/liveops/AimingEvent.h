#pragma once

#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/ITimeValidator.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "play/EarlyEvents.h"
#include "play/LevelPlayTest.h"
#include "presentation/tutorials/TutorialManager.h"
#include "publisher/GameCtrl.h"

// The event of the aiming modes, for a player who has finished enough levels to meet it.
class AimingEvent : EarlyEvents, public LevelPlayTest {
protected:
    static constexpr Trazzle::GameMode Modes[] = {
        Trazzle::GameMode::BoltwingLegacyShotgun, Trazzle::GameMode::BoltwingLegacySniper,
        Trazzle::GameMode::BoltwingLegacyGravygun, Trazzle::GameMode::BoltwingLegacyPortalgun};

    AimingEvent() : LevelPlayTest(Preparation(nullptr)) {
        EXPECT_TRUE(WaitForLaunch());
        OpenMenu();
    }

    static Trazzle::BoltwingProposeController& Event() { return Trazzle::Proposals().BoltwingProposeController(); }
    static int LevelsOf(Trazzle::GameMode mode) { return Event().LevelOrderService().FindLevelsCount(mode); }
    // As if so many levels of the mode had been played.
    static void Finish(Trazzle::GameMode mode, int levels) {
        Trazzle::Player().SetModeInfo(mode, levels);
        Trazzle::Statistics().SetLevelsFinishedCount(mode, levels);
    }

    // Those of the event.
    static void BuyAllLooks() {
        for (const Trazzle::GameMode mode : Modes) {
            for (int i = 0; i < 20; ++i) {
                const Trazzle::RewardRef reward =
                    Trazzle::IngameData::Settings().boltwing.settings->GetCommonShowReward(mode);
                if (reward->Type() == Trazzle::RewardType::ShooterSkin) reward->Open();
            }
        }
    }
    static void PassDays(int days) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromSeconds(days * 24 * 3600));
        Play(1);
    }

    static void OpenMenu() {
        using namespace Trazzle;
        SwitchEventsOff("BoltwingProposeController");
        Qe::GameTest::isSkipPlaqueAd = true;
        for (const TutorialType type : Engine::ValuesOf<TutorialType>()) TutorialManager::CompleteTutorial(type);
        Modules::General::CustomPlayerPrefs::SetBool("is_roulette_free_spin_available", false);
        GameServices::Instance()->TimeValidator().SetAllowTimeCheating(true);  // the clock is moved by hand
        const int levels = Statistics().GetLevelsFinishedCount(GameMode::Draw);
        Statistics().SetLevelsFinishedCount(GameMode::Draw, std::max(levels + 1, 12));
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Play(0.1);
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
        Play(0.6);
    }
    // By touch, from wherever the player is.
    static bool GoToMap() {
        using namespace Trazzle;
        const auto step = [] {
            if (IsOpen(ScreenType::BoltwingMap)) return true;
            if (IsOpen(ScreenType::BoltwingPreview)) {
                Press("Open");
            } else if (IsOpen(ScreenType::MainMenu)) {
                PressSign();
            } else {
                GoOn();
            }
            Rest(1);
            return false;
        };
        if (!WaitFor(step, 60)) return false;
        Play(4);  // the map scrolls to the player
        return true;
    }
    static void PressSign() {
        const auto* menu = Trazzle::Ui::UiScreenManager::Instance()->LoadedScreen<Trazzle::AnimatorScreen>(
            Trazzle::ScreenType::MainMenu);
        Press(*menu->Owner().Find("Combined/Map/Root/Button"));
    }
    // From the map to what waits at the next point, through it, and back to the map.
    static void PlayPoint() {
        using namespace Trazzle;
        Press("Play");
        ASSERT_TRUE(WaitFor([] { return !IsOpen(ScreenType::BoltwingMap); }));
        const auto isThere = [] {
            return Level().CurrentState() == LevelState::Playing || IsOpen(ScreenType::Roulette) ||
                   IsOpen(ScreenType::ForceMeter) || IsShelfOpen();
        };
        ASSERT_TRUE(WaitFor(isThere, 10));
        Play(0.5);
        if (Level().CurrentState() == LevelState::Playing && !IsOpen(ScreenType::ForceMeter))
            LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        const auto step = [] {
            if (IsOpen(ScreenType::BoltwingMap)) return true;
            GoOn();
            return false;
        };
        ASSERT_TRUE(WaitFor(step, 60)) << "nothing leads back to the map";
    }
};
