#include "services/notifications/NotificationManager.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "core/platform/BuildInfo.h"
#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "engine/device/LocalNotifications.h"

namespace Modules::Notification {

using Engine::DateTime;
using Engine::TimeSpan;
using General::CustomDebug;
using General::CustomPlayerPrefs;

static const Engine::SettingsClass<KilnNotificationSettings> kilnNotificationSettings("KilnNotificationSettings");

namespace {

constexpr double minHoursBetweenNotifications = 1;

DateTime MoveIntoTheDay(DateTime date) {
    using Manager = NotificationManager;
    int hours = 0;
    if (date.Hour() < Manager::MinNotificationHour) hours = Manager::MinNotificationHour - date.Hour();
    if (date.Hour() >= Manager::MaxNotificationHour)
        hours = Manager::MinNotificationHour + Manager::HoursInDay - date.Hour();
    return date + TimeSpan::FromHours(hours);
}

DateTime OneYearAfter(DateTime date) {
    const bool isLeapDay = date.Month() == 2 && date.Day() == 29;
    return DateTime(date.Year() + 1, date.Month(), isLeapDay ? 28 : date.Day()) + date.TimeOfDay();
}

}  // namespace

void KilnNotificationSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(smallIconName, largeIconName, showInForeground);
}

void KilnNotificationManager::Initialize() {
    using Settings = KilnNotificationSettings;
    Engine::LocalNotifications::RegisterChannel(
        {Settings::NotificationChannelId, Settings::NotificationChannelName, Settings::NotificationChannelDescription});
}

std::string KilnNotificationManager::ScheduleLocalNotification(const std::string& title, const std::string& text,
                                                               DateTime fireDate) {
    const auto& settings = KilnNotificationSettings::Instance();
    return std::to_string(
        Engine::LocalNotifications::Schedule({title, text, fireDate, settings.smallIconName, settings.largeIconName,
                                              KilnNotificationSettings::NotificationChannelId}));
}

void KilnNotificationManager::ClearNotification(const std::string& identifier) {
    Engine::LocalNotifications::Cancel(std::atoi(identifier.c_str()));
}

void KilnNotificationManager::ClearAllNotifications() { Engine::LocalNotifications::CancelAll(); }

NotificationManager& NotificationManager::Instance() {
    static NotificationManager& instance = *new NotificationManager;
    return instance;
}

void NotificationManager::Initialize() {
    General::LLApplicationStateRegister::Add({this, &NotificationManager::HandleBackground});
    areNotificationsEnabled = CustomPlayerPrefs::GetBool(AreNotificationsEnabledKey, true);
    if (!areNotificationsEnabled) return;
    KilnNotificationManager::Initialize();
    ClearAllNotifications();
}

void NotificationManager::SetAreNotificationsEnabled(bool value) {
    if (value == areNotificationsEnabled) return;
    areNotificationsEnabled = value;
    CustomPlayerPrefs::SetBool(AreNotificationsEnabledKey, value);
}

bool NotificationManager::RegisterLocalNotification(NotificationData notification) {
    notification.fireDate = MoveIntoTheDay(notification.fireDate);
    const std::string& id = notification.notificationId;
    if (registeredNotificationsIdentifiers.Contains(id)) {
        CustomDebug::LogError("Notification id already exists, notification " + id + " won't be set!");
        return false;
    }
    if (TakeDates(notification).empty()) return false;
    registeredNotificationsIdentifiers.Set(id, {});
    registeredNotifications.push_back(std::move(notification));
    return true;
}

void NotificationManager::UnregisterLocalNotification(const std::string& notificationId) {
    if (const auto* identifiers = registeredNotificationsIdentifiers.Find(notificationId)) {
        for (const std::string& identifier : *identifiers) KilnNotificationManager::ClearNotification(identifier);
        registeredNotificationsIdentifiers.Remove(notificationId);
    }
    const auto isIts = [&notificationId](const auto& entry) { return entry.notificationId == notificationId; };
    std::erase_if(registeredNotifications, isIts);
    std::erase_if(notificationDates, isIts);
}

void NotificationManager::ClearAllNotifications() {
    notificationDates.clear();
    registeredNotifications.clear();
    registeredNotificationsIdentifiers.Clear();
    KilnNotificationManager::ClearAllNotifications();
}

void NotificationManager::HandleBackground(bool isEntered) {
    KilnNotificationManager::ClearAllNotifications();
    notificationDates.clear();
    for (auto& [id, identifiers] : registeredNotificationsIdentifiers) identifiers.clear();
    if (!isEntered || !areNotificationsEnabled) return;
    for (const NotificationData& notification : registeredNotifications) Schedule(notification);
}

void NotificationManager::Schedule(const NotificationData& notification) {
    const std::string& title = notification.notificationTitle.empty() ? General::TargetSettings::ApplicationName()
                                                                      : notification.notificationTitle;
    auto& identifiers = registeredNotificationsIdentifiers[notification.notificationId];
    for (const DateTime date : TakeDates(notification)) {
        identifiers.push_back(
            KilnNotificationManager::ScheduleLocalNotification(title, notification.notificationText, date));
    }
}

std::vector<DateTime> NotificationManager::TakeDates(const NotificationData& notification) {
    std::vector<DateTime> dates;
    for (int day = 0; day < notification.notificationShowCount; ++day) {
        const DateTime date = notification.fireDate + TimeSpan::FromDays(day);
        if (!CanRegisterNotificationForDate(date, notification.notificationId)) continue;
        dates.push_back(date);
        notificationDates.push_back({date, notification.notificationId});
    }
    return dates;
}

bool NotificationManager::CanRegisterNotificationForDate(DateTime date, const std::string& notificationId) const {
    if (date >= OneYearAfter(Engine::Clock::Now())) {
        CustomDebug::LogError("Notification date is to big, notification " + notificationId + " won't be set!");
        return false;
    }
    const bool isTaken =
        std::any_of(notificationDates.begin(), notificationDates.end(), [date](const TakenDate& taken) {
            return std::abs((date - taken.date).TotalHours()) < minHoursBetweenNotifications;
        });
    if (isTaken) {
        CustomDebug::LogError("Time between notifications less, then minimal, notification " + notificationId +
                              " won't be set!");
    }
    return !isTaken;
}

}  // namespace Modules::Notification
