#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

class ITimeValidator;

// Counts down by the clock, also while the game is closed. Its start and finish are saved under its key, so a timer
// made anew with the same key goes on where it was. Initialized, it looks every frame whether its time is over.
class RealtimeTimer final : public Engine::Tracked, public IInitializable, public IDeinitializable {
public:
    RealtimeTimer(std::string timerKey, ITimeValidator& timeValidator, bool isUtcOffset);

    bool IsTimerActive() const;
    // Now, for a timer that was never started.
    Engine::DateTime StartTime() const;
    Engine::DateTime FinishTime() const;
    // Negative once the finish has passed; zero for a timer that is not active.
    Engine::TimeSpan TimeLeft() const;
    bool IsTimeOver() const { return TimeLeft().TotalSeconds() <= 0; }

    // Seconds from now. An active timer begins anew.
    void Start(float duration);
    void Stop();
    // A timer that is not active is over at once.
    void Initialize() override;
    // The countdown goes on in the store.
    void Deinitialize() override;
    // Told once, after the timer has stopped.
    void SetTimeOverCallback(Engine::Action<> callback) { onTimeOverCallback = std::move(callback); }

    // By an ITimeConverter: the time left as a text, for instance.
    template <class Converter>
    auto ConvertTime(const Converter& implementation) {
        return implementation.Convert(*this);
    }

private:
    Engine::DateTime InItsZone(Engine::DateTime time) const;
    void Unsubscribe();
    void SceneActorLifecycle_OnUpdate(float deltaTime);

    std::string startTimeKey;
    std::string finishTimeKey;
    std::string key;
    ITimeValidator& timeValidator;
    bool isUtcOffset;
    Engine::Action<> onTimeOverCallback;
    bool isSubscribed = false;
};

}  // namespace Trazzle
