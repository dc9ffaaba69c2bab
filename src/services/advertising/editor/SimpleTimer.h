#pragma once

#include "engine/base/Event.h"

namespace Modules::Advertising {

// Counts down as its owner tells it to, and calls back once at the end.
class SimpleTimer {
public:
    explicit SimpleTimer(float duration = 0, Engine::Action<> callback = nullptr) {
        ResetTimer(duration, std::move(callback));
    }

    // Without a duration it calls back at once.
    void ResetTimer(float duration, Engine::Action<> callback = nullptr);
    void CustomUpdate(float delay);

    float RemainingTime() const { return remainingTime; }
    void SetRemainingTime(float value) { remainingTime = value; }

private:
    void Complete();

    float remainingTime = 0;
    Engine::Action<> completeCallback;
};

}  // namespace Modules::Advertising
