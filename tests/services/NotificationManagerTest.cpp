#include "EngineTest.h"
#include "core/platform/PlatformBridges.h"
#include "engine/device/LocalNotifications.h"
#include "services/notifications/LegacyNotification.h"
#include "services/notifications/NotificationManager.h"

using Engine::DateTime;
using Engine::LocalNotifications;
using Engine::TimeSpan;
using Modules::Notification::NotificationManager;

namespace {

class NotificationManagerTest : public EngineTest {
protected:
    NotificationManagerTest() {
        Engine::Clock::SetUtcNow(DateTime(2027, 3, 1, 12).ToUtc());
        manager.Initialize();
    }
    bool Register(const std::string& id, DateTime date, int days = 1) {
        return manager.RegisterLocalNotification({id, "text", date, days, ""});
    }
    static void GoToBackground(bool isThere) {
        Modules::General::LLApplicationStateRegister::ApplicationChangedState(!isThere);
    }
    // What the device has, as days and times.
    static std::string Scheduled() {
        std::string times;
        for (const auto& entry : LocalNotifications::All())
            times += entry.notification.fireTime.IsoText().substr(8, 8) + " ";
        return times;
    }

    NotificationManager manager;
};

}  // namespace

TEST_F(NotificationManagerTest, ComesByDayOnly) {
    struct {
        DateTime asked;
        const char* given;
    } cases[] = {
        {DateTime(2027, 3, 5, 7, 30), "05T10:30 "},  {DateTime(2027, 3, 5, 10, 0), "05T10:00 "},
        {DateTime(2027, 3, 5, 21, 59), "05T21:59 "}, {DateTime(2027, 3, 5, 22, 15), "06T10:15 "},
        {DateTime(2027, 3, 31, 23, 0), "01T10:00 "},
    };
    for (const auto& one : cases) {
        EXPECT_TRUE(Register("one", one.asked));
        EXPECT_EQ(Scheduled(), "");
        GoToBackground(true);
        EXPECT_EQ(Scheduled(), one.given);
        GoToBackground(false);
        EXPECT_EQ(Scheduled(), "");
        manager.UnregisterLocalNotification("one");
    }
}

TEST_F(NotificationManagerTest, KeepsAnHourBetweenTwo) {
    const DateTime first(2027, 3, 5, 12);
    EXPECT_TRUE(Register("first", first, 3));
    EXPECT_FALSE(Register("first", first + TimeSpan::FromDays(10)));
    EXPECT_FALSE(Register("near", first + TimeSpan::FromDays(2) + TimeSpan::FromMinutes(30)));
    EXPECT_TRUE(Register("next", first + TimeSpan::FromHours(1)));
    EXPECT_TRUE(Register("long", first + TimeSpan::FromDays(2), 2));  // of its two days one is free
    GoToBackground(true);
    EXPECT_EQ(Scheduled(), "05T12:00 06T12:00 07T12:00 05T13:00 08T12:00 ");
    GoToBackground(true);
    EXPECT_EQ(LocalNotifications::All().size(), 5u);
    EXPECT_EQ(manager.RegisteredNotificationsIdentifiers().At("first").size(), 3u);

    // All of its days are free again.
    manager.UnregisterLocalNotification("first");
    manager.UnregisterLocalNotification("unknown");
    EXPECT_EQ(Scheduled(), "05T13:00 08T12:00 ");
    EXPECT_TRUE(Register("near", first + TimeSpan::FromDays(1)));
}

TEST_F(NotificationManagerTest, RefusesWhatCannotCome) {
    EXPECT_FALSE(Register("never", DateTime(2027, 3, 5, 12), 0));
    EXPECT_FALSE(Register("late", DateTime(2028, 3, 1, 12)));  // a leap year ahead
    EXPECT_TRUE(Register("in time", DateTime(2028, 2, 29, 12)));
    manager.SetAreNotificationsEnabled(false);
    GoToBackground(true);
    EXPECT_EQ(Scheduled(), "");
    NotificationManager next;
    next.Initialize();
    EXPECT_FALSE(next.AreNotificationsEnabled());
}

TEST(LegacyNotificationTest, NamesWhatIsMissing) {
    Modules::Notification::Obsolete::NotificationDataBuilder builder;
    const auto missing = [&builder]() -> std::string {
        try {
            builder.Build();
        } catch (const std::invalid_argument& error) {
            return error.what();
        }
        return "";
    };
    EXPECT_EQ(missing(), "Key");
    builder.SetKey("daily").SetId("1");
    EXPECT_EQ(missing(), "Title");
    const auto built = builder.SetTitle("Come back").Build();
    builder.SetTitle("Another").SetDaysRepeat(3);
    EXPECT_EQ(built.Title, "Come back");
    EXPECT_EQ(built.DaysRepeat, 1);
}
