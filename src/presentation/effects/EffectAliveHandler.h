#pragma once

#include <string>
#include <vector>

#include "core/pool/CommonPoolHelper.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle::Effects {

// Gives effects back to their pool when their last particle has died. It looks only now and then.
class EffectAliveHandler final : public Engine::Tracked {
public:
    using PoolHelper = Pool::IPoolHelper<std::string, EffectHandler>;

    EffectAliveHandler(PoolHelper& poolHelper, float checkDelay);

    // Watches it until it is back in the pool, whoever gives it back.
    void BindComponent(EffectHandler& component);
    void CustomUpdate(float deltaTime);

private:
    void CheckAliveComponents();
    void Component_OnPushed(EffectHandler& pushedComponent);

    PoolHelper& poolHelper;
    std::vector<Engine::Ref<EffectHandler>> systems;
    float checkDelay;
    float checkTime = 0;  // since the last look
};

}  // namespace Trazzle::Effects
