#pragma once

#include "core/ioc/EventAggregator.h"
#include "engine/animation/Animator.h"

namespace Modules::UiKit {

// Lets somebody beside the strength meter answer each hit: by the trigger "HitWeak", "HitNormal" or "HitHard".
class TempAnimController : public Engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animator); }

protected:
    virtual void PowerMeter_OnHitStart(int hit);

private:
    Engine::Ref<Engine::Animator> animator;
    Foundation::Ioc::SubscriptionToken onHitStartToken;
};

}  // namespace Modules::UiKit
