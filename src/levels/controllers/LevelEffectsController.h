#pragma once

#include <vector>

#include "game/ILevelController.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// Takes back the effects that still play when the level ends.
class LevelEffectsController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;

private:
    void Add(const Effects::EffectLoan& effect);

    std::vector<Effects::EffectLoan> effectHandlers;
};

}  // namespace Trazzle
