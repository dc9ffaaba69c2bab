#include <gmock/gmock.h>

#include "EngineTest.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/device/Internet.h"
#include "engine/net/TestServer.h"
#include "game/BackgroundService.h"
#include "game/player/RealtimeTimer.h"
#include "presentation/time/TimeUtility.h"
#include "presentation/time/TimeValidation.h"
#include "presentation/time/Timer.h"
#include "presentation/time/TimerTextConverters.h"

using namespace Engine;
using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;

namespace {

class Background : public Tracked, public IBackgroundService {
public:
    DateTime LastBackgroundStateChangeTime() const override { return {}; }
    void SetLastBackgroundStateChangeTime(DateTime) override {}
};

class TimeTest : public EngineTest {
protected:
    TimeTest() { SceneActorLifecycle::Initialize(); }

    static DateTime Utc(int day, int hour = 0, int minute = 0, int second = 0) {
        return DateTime(2026, 5, day, hour, minute, second, DateTimeKind::Utc);
    }
    // The server answers in its own time; one that is not to be believed gets a little of it.
    static void WaitForAnswer(const TimeValidation& time, bool isExpected) {
        for (int i = 0; i < (isExpected ? 2000 : 50) && !time.WasValidated(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            Frames(1, 0.0001);
        }
    }

    Background background;
};

}  // namespace

TEST_F(TimeTest, TheDevicesClockCannotTurnTimeBack) {
    Clock::SetUtcNow(Utc(10));
    {
        TimeValidation time(background, "");
        EXPECT_EQ(time.ValidUtcNow(), Utc(10));
        Clock::SetUtcNow(Utc(20));
        Clock::Advance(60);
        EXPECT_EQ(time.ValidUtcNow(), Utc(10, 0, 1)) << "it counts on by itself";
        time.SetAllowTimeCheating(true);
        EXPECT_EQ(time.ValidUtcNow(), Clock::UtcNow());
    }
    Clock::SetUtcNow(Utc(5));
    TimeValidation later(background, "");
    EXPECT_EQ(later.ValidUtcNow(), Utc(10)) << "the last time that was noted";
    EXPECT_FALSE(later.WasValidated());
    EXPECT_EQ(later.CurrentStatus(), TimeValidationStatus::NotRequested);
}

// It was 40 days ahead once, and has been set right since.
TEST_F(TimeTest, PlayedTimeCountsOnFromAClockThatWasAhead) {
    Clock::SetUtcNow(Utc(10) + TimeSpan::FromDays(40));
    DateTime believed = TimeValidation(background, "").ValidUtcNow();
    for (int evening = 11; evening < 14; ++evening) {
        Clock::SetUtcNow(Utc(evening, 20));
        TimeValidation time(background, "");
        time.Initialize();
        EXPECT_EQ(time.ValidUtcNow(), believed);
        Frames(60, 60);
        believed = time.ValidUtcNow();
        const bool isKilled = evening == 12;
        if (!isKilled) SceneActorLifecycle::OnQuit.Raise();
    }
    EXPECT_EQ(believed, Utc(10, 3) + TimeSpan::FromDays(40));
}

TEST_F(TimeTest, AServerSetsTheTime) {
    const struct {
        const char* name;
        int status;
        const char* body;
        bool isValid;
    } cases[] = {
        {"plain", 200, "2024-05-01T12:30:45.123Z", true},
        {"quoted", 200, "\"2024-05-01T12:30:45.123Z\"", true},
        {"word", 200, "tomorrow", false},
        {"other form", 200, "2024-05-01 12:30", false},
        {"no such day", 200, "2024-02-31T12:30:45.123Z", false},
        {"empty", 200, "", false},
        {"failure", 500, "2024-05-01T12:30:45.123Z", false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        Clock::SetUtcNow(Utc(10));
        TestServer server([&](const std::string&) { return TestServer::Reply(c.status, c.body); });
        TimeValidation time(background, server.Url("/v1/info/time?build=x"));
        EXPECT_EQ(time.CurrentStatus(), TimeValidationStatus::WaitingResponse);
        WaitForAnswer(time, c.isValid);
        EXPECT_EQ(time.WasValidated(), c.isValid);
        const DateTime expected = c.isValid ? DateTime(2024, 5, 1, 12, 30, 45, DateTimeKind::Utc) : Utc(10);
        EXPECT_LT(std::abs((time.ValidUtcNow() - expected).TotalSeconds()), 2);
        EXPECT_EQ(time.LastBackgroundEnterRealUtcTime().Year(), expected.Year());
        CustomPlayerPrefs::DeleteAll();
    }
    Internet::SetReachable(false);
    TestServer server([](const std::string&) { return std::string(); });
    TimeValidation time(background, server.Url());
    EXPECT_EQ(time.CurrentStatus(), TimeValidationStatus::NotRequested);
    Internet::SetReachable(true);
}

TEST_F(TimeTest, ErrorsNoteTheTime) {
    Clock::SetUtcNow(Utc(10));
    TimeValidation time(background, "");
    time.Initialize();
    Clock::Advance(100);
    Log::Info("all is well");
    EXPECT_EQ(time.LastBackgroundEnterRealUtcTime(), Utc(10));
    Log::Error("something went wrong");
    EXPECT_EQ(time.LastBackgroundEnterRealUtcTime(), Utc(10, 0, 1, 40));
    Clock::Advance(20);
    background.OnApplicationSuspend.Raise(true, {});
    EXPECT_EQ(time.LastBackgroundEnterRealUtcTime(), Utc(10, 0, 2));
    time.Deinitialize();
}

TEST_F(TimeTest, DaysPassByTheCalendar) {
    EXPECT_TRUE(TimeUtility::IsAtLeastOneDayPassed(Utc(1, 23, 59), Utc(2, 0, 1)));
    EXPECT_FALSE(TimeUtility::IsAtLeastOneDayPassed(Utc(1, 0, 1), Utc(1, 23, 59)));
    EXPECT_FALSE(TimeUtility::IsAtLeastOneDayPassed(Utc(2), Utc(1)));
}

TEST_F(TimeTest, SlowMotionEndsOrIsCleared) {
    const float step = Clock::FixedStep();
    bool isOver = false;
    const std::vector<LevelWinMotionSettings::SlowMotion> motions{{.timeScaleEndValue = 0.2f, .duration = 0.1f},
                                                                  {.timeScaleEndValue = 0.5f, .duration = 0.1f}};
    Node& id = Node::Create();
    TimeUtility::PlaySlowmoSequence(motions, &id, [&] { isOver = true; });
    Play(2);
    EXPECT_TRUE(isOver);
    EXPECT_FLOAT_EQ(Clock::TimeScale(), 0.5f);
    EXPECT_FLOAT_EQ(Clock::FixedStep(), step / 2);

    isOver = false;
    TimeUtility::PlaySlowmoSequence(motions, &id, [&] { isOver = true; });
    Play(0.1);
    TimeUtility::Clear();
    Play(2);
    EXPECT_FALSE(isOver);
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_EQ(Clock::FixedStep(), step);
}

TEST_F(TimeTest, AStopwatchCountsTheGamesTime) {
    Timer timer;
    timer.Start();
    Frames(10, 0.0501);
    timer.Stop();
    Frames(10);
    EXPECT_FLOAT_EQ(timer.RoundedValue(), 0.5f);
    timer.Reset();
    EXPECT_EQ(timer.RoundedValue(), 0);
}

TEST_F(TimeTest, AnEventLastsAsLongWhateverTheClocksDo) {
    constexpr const char* berlin = "CET-1CEST,M3.5.0,M10.5.0/3";
    const struct {
        const char* name;
        DateTime start;
        double hours;
        const char* laterZone;
        bool isSavedLocal = false;  // as older games did
    } cases[] = {
        {"spring", DateTime(2026, 3, 28, 12, 0, 0, DateTimeKind::Utc), 48, berlin},
        {"autumn", DateTime(2026, 10, 24, 12, 0, 0, DateTimeKind::Utc), 48, berlin},
        {"into the hour that comes twice", DateTime(2026, 10, 24, 12, 0, 0, DateTimeKind::Utc), 12.5, berlin},
        {"out of the hour that comes twice", DateTime(2026, 10, 25, 0, 30, 0, DateTimeKind::Utc), 1, berlin},
        {"an older save", DateTime(2026, 3, 28, 12, 0, 0, DateTimeKind::Utc), 48, berlin, true},
        {"a flight", DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind::Utc), 48, "JST-9"},
    };
    const auto travel = [](const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.name);
        travel(berlin);
        Clock::SetUtcNow(c.start);
        TimeValidation time(background, "");
        time.SetAllowTimeCheating(true);
        RealtimeTimer timer("test", time, false);
        timer.Start(static_cast<float>(c.hours * 3600));
        EXPECT_EQ(timer.TimeLeft().TotalHours(), c.hours);
        EXPECT_EQ(timer.StartTime(), time.ValidNow());
        if (c.isSavedLocal) CustomPlayerPrefs::SetDateTime("testfinish_time_key_", timer.FinishTime());
        travel(c.laterZone);
        for (const double passed : {c.hours / 2, c.hours - 0.25, c.hours}) {
            Clock::SetUtcNow(c.start + TimeSpan::FromHours(passed));
            EXPECT_EQ(timer.TimeLeft().TotalHours(), c.hours - passed);
        }
        timer.Stop();
    }
    unsetenv("TZ");
    tzset();
}

TEST_F(TimeTest, TimersAsTexts) {
    const TimeValidation time(background, "");
    const struct {
        double hours;
        const char *usual, *minutes, *hoursAlone, *days;
    } cases[] = {
        {26 + 3 / 60.0 + 4 / 3600.0, "26:03:04", "1563:04", "26", "26:03:04"},
        {1.6, "01:36:00", "96:00", "2", "01:36:00"},
        {125, "125:00:00", "7500:00", "125", "125:00:00"},
        {145, "145:00:00", "8700:00", "145", "6d"},
        {0, "00:00:00", "00:00", "0", "00:00:00"},
    };
    for (const auto& c : cases) {
        RealtimeTimer timer("test", const_cast<TimeValidation&>(time), false);
        if (c.hours > 0) timer.Start(static_cast<float>(c.hours * 3600));
        EXPECT_EQ(timer.ConvertTime(UsualUiTimerTimeConverter()), c.usual);
        EXPECT_EQ(timer.ConvertTime(MinutesUiTimerTimeConverter()), c.minutes);
        EXPECT_EQ(timer.ConvertTime(HoursUiTimerTimeController()), c.hoursAlone);
        EXPECT_EQ(timer.ConvertTime(DaysUiTimerTimeController()), c.days);
        timer.Stop();
    }
}
