#include "EngineTest.h"
#include "engine/storage/PreferenceStore.h"
#include "game/SceneActorLifecycle.h"
#include "game/player/LoopedInvokeTimer.h"
#include "game/player/RealtimeTimer.h"
#include "presentation/time/TimeValidation.h"

using namespace Trazzle;
using Engine::DateTime;
using Engine::PreferenceStore;
using Engine::TimeSpan;

namespace {

// A believed time that the test moves.
struct Validator final : ITimeValidator {
    DateTime now = DateTime(2026, 5, 1, 12, 0, 0, Engine::DateTimeKind::Utc);
    TimeSpan zone;

    void Initialize() override {}
    void Deinitialize() override {}
    bool WasValidated() const override { return true; }
    DateTime ValidNow() const override { return now + zone; }
    DateTime ValidUtcNow() const override { return now; }
    bool AllowTimeCheating() const override { return false; }
    void SetAllowTimeCheating(bool) override {}
    DateTime CheatUtcNow() const override { return now; }
    DateTime LastBackgroundEnterRealUtcTime() const override { return now; }
};

class RealtimeTimerTest : public EngineTest {
protected:
    RealtimeTimerTest() { MakeTimer(); }

    void MakeTimer() {
        timer = std::make_unique<RealtimeTimer>("offer", time, true);
        timer->SetTimeOverCallback([this] { ++timesOver; });
    }
    void Restart(double secondsAway) {
        timer.reset();
        PreferenceStore::Stop();
        time.now += TimeSpan::FromSeconds(secondsAway);
        PreferenceStore::Start();
        MakeTimer();
    }
    // One frame, so long after the last.
    void Wait(double seconds) {
        time.now += TimeSpan::FromSeconds(seconds);
        SceneActorLifecycle::OnUpdate.Raise(1 / 60.0f);
    }

    Validator time;
    std::unique_ptr<RealtimeTimer> timer;
    int timesOver = 0;
};

TEST_F(RealtimeTimerTest, IsOverWhenItsTimesAreDamaged) {
    timer->Start(60);
    PreferenceStore::SetString("offerfinish_time_key_", "tomorrow");
    Restart(1);
    timer->Initialize();
    Wait(1);
    EXPECT_EQ(timesOver, 1);
    EXPECT_FALSE(timer->IsTimerActive());
}

TEST_F(RealtimeTimerTest, GoesOnWhileTheGameIsClosed) {
    timer->Start(60);
    time.zone = TimeSpan::FromHours(1);  // summer has begun
    Restart(40);
    EXPECT_TRUE(timer->IsTimerActive());
    EXPECT_EQ(timer->TimeLeft().TotalSeconds(), 20);
    Restart(21);
    EXPECT_EQ(timer->TimeLeft().TotalSeconds(), -1);
    Wait(0);
    EXPECT_EQ(timesOver, 0);  // not before somebody takes it up
    timer->Initialize();
    Wait(0);
    Wait(0);
    EXPECT_EQ(timesOver, 1);
    EXPECT_FALSE(timer->IsTimerActive());
    EXPECT_EQ(timer->TimeLeft(), TimeSpan());
    EXPECT_FALSE(PreferenceStore::Has("offerstart_time_key_") || PreferenceStore::Has("offerfinish_time_key_"));
}

TEST_F(RealtimeTimerTest, AClockTurnedBackOnlyMakesItLonger) {
    timer->Start(60);
    Wait(-3600);
    EXPECT_EQ(timer->TimeLeft().TotalSeconds(), 3660);
    Restart(0);
    timer->Initialize();
    Wait(3659);
    EXPECT_EQ(timesOver, 0);
    Wait(1);
    EXPECT_EQ(timesOver, 1);
}

TEST_F(RealtimeTimerTest, ListensOnceHoweverOftenItIsTakenUp) {
    const size_t others = SceneActorLifecycle::OnUpdate.Count();
    timer->Start(60);
    timer->Initialize();
    timer->Start(90);
    EXPECT_EQ(SceneActorLifecycle::OnUpdate.Count(), others + 1);
    timer->Deinitialize();
    EXPECT_EQ(SceneActorLifecycle::OnUpdate.Count(), others);
    EXPECT_EQ(timer->TimeLeft().TotalSeconds(), 90);
}

TEST_F(RealtimeTimerTest, ItsCallbackMayStartItAgain) {
    timer->SetTimeOverCallback([this] {
        if (++timesOver < 3) timer->Start(0);
    });
    timer->Start(0);
    for (int i = 0; i < 6; ++i) Wait(1);
    EXPECT_EQ(timesOver, 3);
    EXPECT_FALSE(timer->IsTimerActive());
}

TEST(LoopedInvokeTimerTest, CallsAgainAndAgain) {
    int calls = 0;
    LoopedInvokeTimer timer([&] { ++calls; }, 1);
    const auto frames = [](int count) {
        while (count-- > 0) SceneActorLifecycle::OnUpdate.Raise(0.25f);
    };
    timer.Start();
    timer.Start();
    frames(4);
    EXPECT_EQ(calls, 0);
    frames(1);
    EXPECT_EQ(calls, 1);
    frames(3);
    timer.Stop();
    frames(9);
    timer.Start();  // goes on from where it was
    frames(1);
    EXPECT_EQ(calls, 1);
    frames(1);
    EXPECT_EQ(calls, 2);
}

}  // namespace
