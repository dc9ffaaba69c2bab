#include "game/GameManager.h"
#include "game/SceneActorLifecycle.h"
#include "levels/LevelContentTest.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/modes/TimeBonusPickUpListener.h"

using namespace Trazzle;

namespace {

struct Bonuses final : Engine::Tracked, ITimeBonusPickUpListener {
    void Initialize() override {}
    void Deinitialize() override {}
};

class LevelTimerTest : public LevelContentTest {
protected:
    LevelTimerTest() {
        settings.initialTimerSeconds = 3.4f;
        Settings().levelBirdHuntSettings = &settings;
        timer.OnTimeLeft.Add([this] { ++ends; });
        timer.Initialize();
    }
    ~LevelTimerTest() override { timer.Deinitialize(); }
    static void Wait(float seconds) { SceneActorLifecycle::OnUpdate.Raise(seconds); }

    LevelBirdHuntSettings settings;
    Bonuses bonuses;
    LevelTimerController timer{&bonuses};
    int ends = 0;
};

TEST_F(LevelTimerTest, CountsOnlyWhenStartedAndWhileTheGameRuns) {
    Wait(1);
    EXPECT_FLOAT_EQ(timer.Time(), 3.4f);
    timer.StartTimer();
    Wait(1);
    GameManager::OnGamePausedChange.Raise(true);
    Wait(1);
    GameManager::OnGamePausedChange.Raise(false);
    EXPECT_FLOAT_EQ(timer.Time(), 2.4f);
    bonuses.OnTimeBonusPickedUp.Raise(0.1f);
    EXPECT_EQ(timer.SecondsLeft(), 2) << "a half goes to the even number";
}

TEST_F(LevelTimerTest, EndsOnceForEachStart) {
    timer.StartTimer();
    Wait(5);
    Wait(5);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(timer.Time(), 0);
    bonuses.OnTimeBonusPickedUp.Raise(2);
    timer.StartTimer();
    Wait(5);
    EXPECT_EQ(ends, 2);
}

}  // namespace
