#include "engine/device/LocalNotifications.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

std::vector<LocalNotifications::Scheduled> scheduled;
std::vector<NotificationChannel> channels;
int lastId = 0;

}  // namespace

void LocalNotifications::RegisterChannel(NotificationChannel channel) {
    std::erase_if(channels, [&channel](const NotificationChannel& other) { return other.id == channel.id; });
    channels.push_back(std::move(channel));
}
const std::vector<NotificationChannel>& LocalNotifications::Channels() { return channels; }

int LocalNotifications::Schedule(LocalNotification notification) {
    Log::Info("Notification for " + notification.fireTime.IsoText() + ": " + notification.title + ": " +
              notification.text);
    scheduled.push_back({++lastId, std::move(notification)});
    return lastId;
}

void LocalNotifications::Cancel(int id) {
    std::erase_if(scheduled, [id](const Scheduled& entry) { return entry.id == id; });
}

void LocalNotifications::CancelAll() { scheduled.clear(); }
const std::vector<LocalNotifications::Scheduled>& LocalNotifications::All() { return scheduled; }

}  // namespace Engine
