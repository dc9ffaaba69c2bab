#include "EngineTest.h"
#include "core/init/Scheduler.h"

using namespace Engine;
using namespace Modules::General;

namespace {

class SchedulerTest : public EngineTest {
protected:
    struct Caller : Tracked {
        void Call() { ++calls; }
        void Other() { others += 1; }
        int calls = 0, others = 0;
    };
    IScheduler& scheduler = Scheduler::Instance();
    Caller caller;
    const Action<> call{&caller, &Caller::Call};
};

}  // namespace

TEST_F(SchedulerTest, CallsOnceAfterItsDelay) {
    struct {
        float delay;
        int framesUntilCall;
    } cases[] = {{0, 1}, {0.1f, 6}, {1, 60}};
    for (const auto& one : cases) {
        caller.calls = 0;
        scheduler.CallMethodWithDelay(&caller, call, one.delay - 0.001f);
        Frames(one.framesUntilCall - 1);
        EXPECT_EQ(caller.calls, 0) << one.delay;
        Frames(1);
        EXPECT_EQ(caller.calls, 1) << one.delay;
        Frames(100);
        EXPECT_EQ(caller.calls, 1) << one.delay;
    }
}

TEST_F(SchedulerTest, KeepsOrderAndWaitsAPassForWhatIsScheduledMeanwhile) {
    std::string order;
    const auto say = [&](char what) { return Action<>([&order, what] { order += what; }); };
    scheduler.CallMethodWithDelay(
        &caller,
        [&] {
            order += '1';
            scheduler.CallMethodWithDelay(&caller, say('3'), 0);
        },
        0);
    scheduler.CallMethodWithDelay(&caller, say('2'), 0);
    Frames(1);
    EXPECT_EQ(order, "12");
    Frames(1);
    EXPECT_EQ(order, "123");
}

TEST_F(SchedulerTest, NeverRunsWhatIsCancelledAlsoInTheSamePass) {
    SchedulerTaskHandle later;
    scheduler.CallMethodWithDelay(
        &caller, [&] { scheduler.UnscheduleTask(later); }, 0);
    later = scheduler.CallMethodWithDelay(&caller, call, 0);
    scheduler.CallMethodWithDelay(&caller, {&caller, &Caller::Other}, 0);
    scheduler.UnscheduleMethod(&caller, {&caller, &Caller::Other});
    Frames(2);
    EXPECT_EQ(caller.calls + caller.others, 0);
}

TEST_F(SchedulerTest, GoesOnAfterACallThatFailsAndForgetsIt) {
    int failures = 0;
    ExpectError("Scheduler: broken");
    scheduler.CallMethodWithDelay(
        &caller,
        [&] {
            ++failures;
            throw std::runtime_error("broken");
        },
        0);
    scheduler.CallMethodWithDelay(&caller, call, 0);
    Frames(5);
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(caller.calls, 1);
}

TEST_F(SchedulerTest, RepeatsCarriesTheRestAndTakesANewInterval) {
    scheduler.ScheduleMethod(&caller, call, 0.05f);
    Frames(10, 0.09);
    EXPECT_EQ(caller.calls, 10);  // once a frame, though more was due
    scheduler.ScheduleMethod(&caller, call, 10);
    Frames(30, 0.1);
    EXPECT_EQ(caller.calls, 10);
    scheduler.PauseAllMethodForTarget(&caller);
    Frames(100, 0.1);
    scheduler.UnpauseAllMethodForTarget(&caller);
    Frames(69, 0.1);
    EXPECT_EQ(caller.calls, 10);
    Frames(2, 0.1);
    EXPECT_EQ(caller.calls, 11);
}

TEST_F(SchedulerTest, WhoeverReadsTheLogMaySchedule) {
    scheduler.ScheduleMethod(&caller, call, 1);
    const auto hear = [this](LogType, const std::string&) { scheduler.CallMethodWithDelay(&caller, call, 0); };
    Log::OnMessage.Add(&caller, hear);
    scheduler.ScheduleMethod(&caller, call, 2);
    Frames(1);
    EXPECT_EQ(caller.calls, 1);
}

TEST_F(SchedulerTest, TellsRepeatedCallsApartByWhatTheyCapture) {
    const auto add = [this](int amount) { return Action<>(&caller, [this, amount] { caller.calls += amount; }); };
    scheduler.ScheduleMethod(&caller, add(1));
    scheduler.ScheduleMethod(&caller, add(100));
    Frames(1);
    EXPECT_EQ(caller.calls, 101);
    scheduler.UnscheduleMethod(&caller, add(1));
    Frames(1);
    EXPECT_EQ(caller.calls, 201);
}

TEST_F(SchedulerTest, StandsStillAtTimeScaleZeroExceptForUnscaledAndZeroDelays) {
    Clock::SetTimeScale(0);
    scheduler.CallMethodWithDelay(&caller, call, 0.01f);
    Frames(10);
    EXPECT_EQ(caller.calls, 0);
    scheduler.CallMethodWithDelay(&caller, call, 0.01f, true);
    scheduler.CallMethodWithDelay(&caller, call, 0);
    Frames(2);
    EXPECT_EQ(caller.calls, 2);
    Clock::SetTimeScale(1);
}

TEST_F(SchedulerTest, StandsStillWhileItIsSwitchedOff) {
    auto& component = dynamic_cast<Scheduler&>(scheduler);
    scheduler.ScheduleMethod(&caller, call);
    component.SetEnabled(false);
    Frames(3);
    EXPECT_EQ(caller.calls, 0);
    component.SetEnabled(true);
    Frames(3);
    EXPECT_EQ(caller.calls, 3);
}

TEST_F(SchedulerTest, BearsTenThousandWaitingCalls) {
    for (int i = 0; i < 10'000; ++i) scheduler.CallMethodWithDelay(&caller, call, 0.5f);
    Play(0.6);
    EXPECT_EQ(caller.calls, 10'000);
}
