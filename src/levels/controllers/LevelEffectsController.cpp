#include "levels/controllers/LevelEffectsController.h"

#include "engine/base/Contains.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/effects/LevelEffectManager.h"

namespace Trazzle {

void LevelEffectsController::Initialize() {
    listening.To(LevelEffectManager::OnShouldMonitorEffect, this, &LevelEffectsController::Add);
}

void LevelEffectsController::Deinitialize() {
    for (const EffectLoan& effect : effectHandlers) EffectManager::Instance()->ReturnHandlerToPool(effect);
    effectHandlers.clear();
}

void LevelEffectsController::Add(const EffectLoan& effect) {
    std::erase_if(effectHandlers, [](const EffectLoan& held) { return !held; });
    if (!Engine::Contains(effectHandlers, effect)) effectHandlers.push_back(effect);
}

}  // namespace Trazzle
