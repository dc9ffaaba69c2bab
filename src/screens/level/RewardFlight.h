#pragma once

#include "engine/animation/Tweens.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"

namespace Trazzle::Ui {

// Icons burst out of a place and fly to the amount that they belong to; the amount counts up while they arrive.
class RewardFlight final : public Engine::Component {
public:
    // The text already says the whole amount. The sound is heard for each icon that arrives.
    void Play(Engine::UiImage& icon, Engine::UiText& amount, const char* sound);
    // Only the number.
    void Count(Engine::UiText& amount);
    // Everything is there at once.
    void Finish() { Engine::Tweens::Complete(this); }

    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Launch(Engine::UiImage& icon, int index, const char* sound);
    float TimeOfArrival() const { return delay + flightDuration; }

    Engine::Ref<Engine::Node> source;
    int count = 7;
    float radius = 0;  // of the burst, in units of the canvas
    float delay = 0.1f;
    float delayBetween = 0.035f;
    float flightDuration = 0.4f;
};

}  // namespace Trazzle::Ui
