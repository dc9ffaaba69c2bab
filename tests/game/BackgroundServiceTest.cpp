#include "EngineTest.h"
#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/ApplicationManager.h"
#include "game/BackgroundService.h"
#include "game/GameManager.h"
#include "game/SceneActorLifecycle.h"

using namespace Trazzle;
using Modules::General::LLApplicationStateRegister;

class BackgroundServiceTest : public EngineTest {
protected:
    BackgroundServiceTest() {
        SceneActorLifecycle::Initialize();
        service.OnApplicationSuspend.Add([this](bool isEnteredBackground, Engine::TimeSpan duration) {
            heard += Engine::Format(isEnteredBackground ? "left after {0:F0} " : "back after {0:F0} ",
                                    duration.TotalSeconds());
        });
    }
    BackgroundService service;
    std::string heard;
};

TEST_F(BackgroundServiceTest, MeasuresWhatLiesBetweenTwoChanges) {
    service.SetLastBackgroundStateChangeTime(Engine::Clock::Now() - Engine::TimeSpan::FromHours(1));
    ApplicationManager::OnApplicationStarted.Raise();
    EXPECT_EQ(heard, "") << "a return is told at the end of the frame";
    Frames(1, 0);
    EXPECT_EQ(heard, "back after 3600 ");

    GameManager::OnGameLaunched.Raise();
    Engine::Clock::Advance(20);
    LLApplicationStateRegister::ApplicationChangedState(false);
    EXPECT_EQ(heard, "back after 3600 left after 20 ");
    Engine::Clock::Advance(90);
    LLApplicationStateRegister::ApplicationChangedState(true);
    Frames(1, 0);
    EXPECT_EQ(heard, "back after 3600 left after 20 back after 90 ");
}

TEST_F(BackgroundServiceTest, AClockThatWentBackCountsAsNoTime) {
    service.SetLastBackgroundStateChangeTime(Engine::Clock::Now() + Engine::TimeSpan::FromDays(1));
    ApplicationManager::OnApplicationStarted.Raise();
    Frames(1);
    EXPECT_EQ(heard, "back after 0 ");
}

TEST_F(BackgroundServiceTest, ADamagedTimeDoesNotKeepTheGameFromStarting) {
    Modules::General::CustomPlayerPrefs::SetString("last_background_state_change_time", "yesterday");
    bool isLaunched = false;
    ApplicationManager::OnApplicationStarted.Add([&] { isLaunched = true; });
    ApplicationManager::OnApplicationStarted.Raise();
    EXPECT_TRUE(isLaunched);
    Frames(1);
    EXPECT_EQ(heard, "back after 0 ");
}
