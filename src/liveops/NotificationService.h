#pragma once

#include <memory>
#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle {

enum class LevelState;
class ILiveOpsFinishSoonNotification;
class ILiveOpsNextStartNotification;
class Notification;

// Calls the player back to the game: its notifications are registered only while the game is in the background. They
// begin once the player has finished a few levels. Nobody makes this service in this edition.
class INotificationService {
public:
    virtual ~INotificationService() = default;
    virtual bool WasQueryShowed() const = 0;
    virtual bool IsNotificationQueryAvailable() const = 0;
    virtual void MarkQueryShowed() = 0;
    virtual void RegisterAllNotifications() = 0;
    virtual void UnregisterAllNotifications() = 0;
};

class NotificationService final : public Engine::Tracked, public INotificationService {
public:
    // The events that announce their end, and their next beginning.
    NotificationService(const ILiveOpsFinishSoonNotification& monopolyFinishSoon,
                        const ILiveOpsFinishSoonNotification& boltwingFinishSoon,
                        const ILiveOpsFinishSoonNotification& seasonEventFinishSoon,
                        const ILiveOpsNextStartNotification& monopolyNextStart,
                        const ILiveOpsNextStartNotification& boltwingNextStart,
                        const ILiveOpsNextStartNotification& seasonEventNextStart);
    ~NotificationService() override;

    bool WasQueryShowed() const override;
    bool IsNotificationQueryAvailable() const override;
    void MarkQueryShowed() override;
    void RegisterAllNotifications() override;
    void UnregisterAllNotifications() override;

private:
    template <class T, class... Args>
    void Add(Args&&... args);
    void HandleBackground(bool isEnteredBackground);
    void Level_OnLevelStateChanged(LevelState state);

    std::vector<std::unique_ptr<Notification>> notifications;
};

}  // namespace Trazzle
