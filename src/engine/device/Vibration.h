#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

namespace Engine {

// The short pulses that a device can give.
enum class HapticKind {
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
    None = 7
};
ENUM_NAMES(HapticKind, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None)

// A desktop does not shake: a mark at the edges of the picture can be shown instead.
class Vibration {
public:
    static inline Event<HapticKind> OnPlay;

    static void Play(HapticKind kind);
    static void SetMarked(bool value) { isMarked = value; }

private:
    static inline bool isMarked = false;
};

}  // namespace Engine
