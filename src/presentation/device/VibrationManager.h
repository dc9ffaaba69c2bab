#pragma once

#include "presentation/device/VibrationSettings.h"

namespace Trazzle {

// Short pulses for events of the game. Each kind of pulse rests for a moment, so that a burst of events gives one.
class VibrationManager {
public:
    // The player's switch.
    static bool IsVibrationEnabled();
    static void SetVibrationEnabled(bool value);

    // Once for each run of the game.
    static void Initialize();
    static void Deinitialize();

    static void Play(IngameVibrationType ingameType);
    static void Play(Engine::HapticKind hapticType);

private:
    static void CountDown(float deltaTime);

    static inline Engine::OrderedMap<Engine::HapticKind, float> cooldowns;  // seconds left
    static inline Engine::Ref<VibrationSettings> settings;
};

}  // namespace Trazzle
