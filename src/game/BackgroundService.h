#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

namespace Trazzle {

// Measures how long the application stayed in the foreground, and away from it.
class IBackgroundService {
public:
    // Whether it leaves for the background, and how long it was where it comes from. The first one tells of the time
    // since the last run.
    Engine::Event<bool, Engine::TimeSpan> OnApplicationSuspend;

    virtual ~IBackgroundService() = default;
    virtual Engine::DateTime LastBackgroundStateChangeTime() const = 0;
    virtual void SetLastBackgroundStateChangeTime(Engine::DateTime value) = 0;
};

class BackgroundService final : public Engine::Tracked, public IBackgroundService {
public:
    BackgroundService();

    Engine::DateTime LastBackgroundStateChangeTime() const override;
    void SetLastBackgroundStateChangeTime(Engine::DateTime value) override;

private:
    void GameManager_OnGameLaunched();
    void ApplicationManager_OnApplicationStarted();
    void CheckSuspend(bool isEnteredBackground);
    Engine::Routine TellReturn(Engine::TimeSpan duration);
};

}  // namespace Trazzle
