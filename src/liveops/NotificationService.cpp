#include "liveops/NotificationService.h"

#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/text/Localization.h"
#include "game/ICommonStatisticsService.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "levels/progress/LevelContext.h"
#include "liveops/Notification.h"

namespace Trazzle {

using Engine::Localization;
using Modules::General::CustomPlayerPrefs;
using Modules::Notification::NotificationManager;

namespace {

constexpr const char* queryKey = "was_notification_allow_popup_showed";

}  // namespace

template <class T, class... Args>
void NotificationService::Add(Args&&... args) {
    notifications.push_back(std::make_unique<T>(std::forward<Args>(args)...));
}

NotificationService::NotificationService(const ILiveOpsFinishSoonNotification& monopolyFinishSoon,
                                         const ILiveOpsFinishSoonNotification& boltwingFinishSoon,
                                         const ILiveOpsFinishSoonNotification& seasonEventFinishSoon,
                                         const ILiveOpsNextStartNotification& monopolyNextStart,
                                         const ILiveOpsNextStartNotification& boltwingNextStart,
                                         const ILiveOpsNextStartNotification& seasonEventNextStart) {
    const auto text = [](const char* term) { return Localization::Text(term); };
    Add<FreeSpinNotification>("free_spin_available", text("notification/free_spin"));
    Add<UserMissingNotification>(1, "user_missed_day_one", text("notification/missed_one_day"));
    Add<UserMissingNotification>(3, "user_missed_day_three", text("notification/missed_three_days"));
    Add<UserMissingNotification>(7, "user_missed_day_seven", text("notification/missed_seven_days"));
    const std::string started = text("notification/event_started");
    Add<LiveOpsStartNextNotification>(monopolyNextStart, "monopoly_next_live_ops", started);
    Add<LiveOpsStartNextNotification>(boltwingNextStart, "boltwing_next_live_ops", started);
    Add<LiveOpsStartNextNotification>(seasonEventNextStart, "season_event_next_live_ops", started);
    const std::string ends = text("notification/event_ends");
    Add<LiveOpsFinishSoonNotification>(monopolyFinishSoon, "monopoly_finish_soon_live_ops", ends);
    Add<LiveOpsFinishSoonNotification>(boltwingFinishSoon, "boltwing_finish_soon_live_ops", ends);
    Add<LiveOpsFinishSoonNotification>(seasonEventFinishSoon, "season_event_finish_soon_live_ops", ends);

    Modules::General::LLApplicationStateRegister::Add({this, &NotificationService::HandleBackground});
    LevelEvents::OnLevelStateChanged.Add(this, &NotificationService::Level_OnLevelStateChanged);
    if (!WasQueryShowed()) NotificationManager::Instance().SetAreNotificationsEnabled(false);
    NotificationManager::Instance().Initialize();
    UnregisterAllNotifications();
}

NotificationService::~NotificationService() = default;

bool NotificationService::WasQueryShowed() const { return CustomPlayerPrefs::HasKey(queryKey); }
void NotificationService::MarkQueryShowed() { CustomPlayerPrefs::SetBool(queryKey, true); }

bool NotificationService::IsNotificationQueryAvailable() const {
    const AbTestData& data = RemoteValues();
    const int finished = Statistics().UniqueLevelsFinishedCount();
    return !WasQueryShowed() && finished >= data.showAskNotificationsAfterLevel && data.isNotificationsEnabled;
}

void NotificationService::RegisterAllNotifications() {
    for (const auto& notification : notifications) {
        if (notification->AllowToRegister())
            NotificationManager::Instance().RegisterLocalNotification(notification->GenerateData());
    }
}

void NotificationService::UnregisterAllNotifications() {
    for (const auto& notification : notifications)
        NotificationManager::Instance().UnregisterLocalNotification(notification->Id());
}

void NotificationService::HandleBackground(bool isEnteredBackground) {
    if (isEnteredBackground) {
        RegisterAllNotifications();
    } else {
        UnregisterAllNotifications();
    }
}

void NotificationService::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Initialized || Context()->IsSceneMode()) return;
    if (!IsNotificationQueryAvailable()) return;
    NotificationManager::Instance().SetAreNotificationsEnabled(true);
    MarkQueryShowed();
}

}  // namespace Trazzle
