#pragma once

#include <string>
#include <vector>

#include "core/init/ScriptableSingleton.h"
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Notification {

// A message to the player for a time when the game does not run.
struct NotificationData {
    std::string notificationId;
    std::string notificationText;
    Engine::DateTime fireDate;      // local
    int notificationShowCount = 1;  // on so many days in a row
    std::string notificationTitle;  // empty: the name of the game
};

class KilnNotificationSettings final : public General::ScriptableSingleton<KilnNotificationSettings> {
public:
    static constexpr const char* NotificationChannelId = "default_channel";
    static constexpr const char* NotificationChannelName = "Application Notifications";
    static constexpr const char* NotificationChannelDescription = "All application android notifications";

    std::string smallIconName = "app_icon_small";
    std::string largeIconName = "app_icon_large";
    bool showInForeground = true;

    void Fields(Engine::FieldVisitor& visit) override;
};

// Hands notifications to the device.
struct KilnNotificationManager {
    static void Initialize();
    // Gives the device's own identifier, by which the notification can be cancelled.
    static std::string ScheduleLocalNotification(const std::string& title, const std::string& text,
                                                 Engine::DateTime fireDate);
    static void ClearNotification(const std::string& identifier);
    static void ClearAllNotifications();
};

// Keeps the game's notifications and gives them to the device whenever the game goes into the background. They come by
// day only, at least an hour apart, and within a year.
class NotificationManager final : public Engine::Tracked {
public:
    static constexpr const char* AreNotificationsEnabledKey = "are_notifications_enabled";
    static constexpr int MinNotificationHour = 10;
    static constexpr int MaxNotificationHour = 22;
    static constexpr int HoursInDay = 24;

    static NotificationManager& Instance();

    void Initialize();
    // Remembered. Switched off, notifications can be registered and never reach the device.
    bool AreNotificationsEnabled() const { return areNotificationsEnabled; }
    void SetAreNotificationsEnabled(bool value);

    // False when there is no time for it, or its identifier is taken.
    bool RegisterLocalNotification(NotificationData notification);
    void UnregisterLocalNotification(const std::string& notificationId);
    void ClearAllNotifications();

    // The device's identifiers of each notification.
    const Engine::OrderedMap<std::string, std::vector<std::string>>& RegisteredNotificationsIdentifiers() const {
        return registeredNotificationsIdentifiers;
    }

private:
    struct TakenDate {
        Engine::DateTime date;
        std::string notificationId;
    };

    void HandleBackground(bool isEntered);
    void Schedule(const NotificationData& notification);
    // The days on which the notification can come; they count as taken from then on.
    std::vector<Engine::DateTime> TakeDates(const NotificationData& notification);
    bool CanRegisterNotificationForDate(Engine::DateTime date, const std::string& notificationId) const;

    bool areNotificationsEnabled = true;
    std::vector<NotificationData> registeredNotifications;
    Engine::OrderedMap<std::string, std::vector<std::string>> registeredNotificationsIdentifiers;
    std::vector<TakenDate> notificationDates;
};

}  // namespace Modules::Notification
