#include "liveops/Notification.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "meta/roulette/SpinRouletteController.h"

namespace Trazzle {

using Engine::DateTime;

Notification::Notification(std::string notificationId, std::string notificationText, int notificationsCount,
                           std::string notificationTitle)
    : id(std::move(notificationId)),
      text(std::move(notificationText)),
      title(std::move(notificationTitle)),
      notificationsCount(notificationsCount) {}

DateTime Notification::FireDateTime() const {
    if (!AllowToRegister())
        Modules::General::CustomDebug::Log("Trying to get fire date time for not allowed notification");
    return Date();
}

Modules::Notification::NotificationData Notification::GenerateData() const {
    return {id, text, FireDateTime(), notificationsCount, title};
}

// One that waits already needs no reminder.
bool FreeSpinNotification::AllowToRegister() const {
    return !Proposals().SpinRouletteController().IsFreeSpinAvailable();
}
DateTime FreeSpinNotification::Date() const { return Proposals().SpinRouletteController().NextRefreshDate(); }

DateTime UserMissingNotification::Date() const { return Engine::Clock::Now() + Engine::TimeSpan::FromDays(missedDays); }

bool LiveOpsStartNextNotification::AllowToRegister() const {
    return event.AllowRegisterNextStartNotification() && Date() < DateTime::MaxValue();
}

bool LiveOpsFinishSoonNotification::AllowToRegister() const {
    return event.AllowRegisterFinishSoonNotification() && Date() < DateTime::MaxValue();
}

}  // namespace Trazzle
