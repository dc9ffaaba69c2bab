#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"

namespace Engine {

// A message that the device shows at its time, also when the game does not run.
struct LocalNotification {
    std::string title;
    std::string text;
    DateTime fireTime;
    std::string smallIcon;
    std::string largeIcon;
    std::string channel;
};

// A group of notifications that the player can switch off in the device's settings, where its name is shown.
struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
    int importance = 3;  // from 0 to 5
};

// A desktop shows none: the ones that a device would show are listed here.
class LocalNotifications {
public:
    struct Scheduled {
        int id;
        LocalNotification notification;
    };

    // A channel of the same identifier takes the place of the one before.
    static void RegisterChannel(NotificationChannel channel);
    static const std::vector<NotificationChannel>& Channels();

    // Gives the number by which it can be cancelled.
    static int Schedule(LocalNotification notification);
    static void Cancel(int id);
    static void CancelAll();
    static const std::vector<Scheduled>& All();
};

}  // namespace Engine
