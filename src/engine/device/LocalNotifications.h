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
};

// A desktop shows none: the ones that a device would show are listed here.
class LocalNotifications {
public:
    struct Scheduled {
        int id;
        LocalNotification notification;
    };

    // Gives the number by which it can be cancelled.
    static int Schedule(LocalNotification notification);
    static void Cancel(int id);
    static void CancelAll();
    static const std::vector<Scheduled>& All();
};

}  // namespace Engine
