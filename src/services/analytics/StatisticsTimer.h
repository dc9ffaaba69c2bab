#pragma once

#include <memory>

#include "engine/base/DateTime.h"
#include "engine/base/Listening.h"
#include "engine/net/WebRequest.h"

namespace Trazzle {

class IBackgroundService;

// Counts how long the game has been played, and on how many days, and how far the device's clock is off.
class StatisticsTimer final : public Engine::Listener {
public:
    // So many whole days since the game was played last.
    static inline Engine::Event<int> OnDaysPassed;

    explicit StatisticsTimer(IBackgroundService& backgroundService) : backgroundService(backgroundService) {}

    void Initialize();
    void Deinitialize() { StopListening(); }

    Engine::DateTime RealUtcTime() const;
    static Engine::DateTime LastRealUtcTime();
    static Engine::DateTime LastActiveDay();
    static float SavedGameMinutes();
    // In the foreground, over all runs.
    float TotalMinutesInGame() const;
    void SaveMinutesInGame();

private:
    void SceneActorLifecycle_OnUpdate(float);
    void BackgroundService_OnApplicationSuspend(bool isEnteredBackground, Engine::TimeSpan);
    void CheckActiveDay();
    void CheckServerTime();

    IBackgroundService& backgroundService;
    std::shared_ptr<Engine::WebRequest> request;
    bool shouldSkipNextFrame = false;
    bool isApplicationInFocus = false;
    float currentGameSecondInFocus = 0;  // since it was saved
    Engine::TimeSpan cheatedTime;
};

}  // namespace Trazzle
