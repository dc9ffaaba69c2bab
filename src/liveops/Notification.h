#pragma once

#include "services/notifications/NotificationManager.h"

namespace Trazzle {

// An event that can be announced while the game does not run: its end, and the beginning of the next one.
class ILiveOpsFinishSoonNotification {
public:
    virtual ~ILiveOpsFinishSoonNotification() = default;
    virtual bool AllowRegisterFinishSoonNotification() const = 0;
    // The latest date there is, when nobody knows.
    virtual Engine::DateTime FireDateTimeFinishSoonNotification() const = 0;
};
class ILiveOpsNextStartNotification {
public:
    virtual ~ILiveOpsNextStartNotification() = default;
    virtual bool AllowRegisterNextStartNotification() const = 0;
    virtual Engine::DateTime FireDateTimeNextStartNotification() const = 0;
};

// One reason to call the player back to the game.
class Notification {
public:
    Notification(std::string notificationId, std::string notificationText, int notificationsCount = 1,
                 std::string notificationTitle = {});
    virtual ~Notification() = default;

    const std::string& Id() const { return id; }
    virtual bool AllowToRegister() const = 0;
    Engine::DateTime FireDateTime() const;
    // For this moment.
    Modules::Notification::NotificationData GenerateData() const;

protected:
    virtual Engine::DateTime Date() const = 0;

private:
    std::string id, text, title;
    int notificationsCount;
};

// A free turn of the wheel is waiting.
class FreeSpinNotification final : public Notification {
public:
    using Notification::Notification;
    bool AllowToRegister() const override;

protected:
    Engine::DateTime Date() const override;
};

// The player has been away for so many days.
class UserMissingNotification final : public Notification {
public:
    UserMissingNotification(int missedDays, std::string id, std::string message)
        : Notification(std::move(id), std::move(message)), missedDays(missedDays) {}
    bool AllowToRegister() const override { return true; }

protected:
    Engine::DateTime Date() const override;

private:
    int missedDays;
};

class LiveOpsStartNextNotification final : public Notification {
public:
    LiveOpsStartNextNotification(const ILiveOpsNextStartNotification& event, std::string id, std::string message)
        : Notification(std::move(id), std::move(message)), event(event) {}
    bool AllowToRegister() const override;

protected:
    Engine::DateTime Date() const override { return event.FireDateTimeNextStartNotification(); }

private:
    const ILiveOpsNextStartNotification& event;
};

class LiveOpsFinishSoonNotification final : public Notification {
public:
    LiveOpsFinishSoonNotification(const ILiveOpsFinishSoonNotification& event, std::string id, std::string message)
        : Notification(std::move(id), std::move(message)), event(event) {}
    bool AllowToRegister() const override;

protected:
    Engine::DateTime Date() const override { return event.FireDateTimeFinishSoonNotification(); }

private:
    const ILiveOpsFinishSoonNotification& event;
};

}  // namespace Trazzle
