#pragma once

#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// Collects the effects that the running level has to take back when it ends.
struct LevelEffectManager {
    static inline Engine::Event<const Effects::EffectLoan&> OnShouldMonitorEffect;

    static void MonitorEffect(const Effects::EffectLoan& effect) { OnShouldMonitorEffect.Raise(effect); }
};

}  // namespace Trazzle
