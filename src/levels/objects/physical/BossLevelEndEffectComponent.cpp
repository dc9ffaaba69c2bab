#include "levels/objects/physical/BossLevelEndEffectComponent.h"

#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

void BossLevelEndEffectComponent::Enable() {
    if (sourceLevelObject->CurrentData()->shouldPlayEffectsOnPush)
        listening.To(SceneActorLifecycle::OnUpdate, this, &BossLevelEndEffectComponent::SceneActorLifecycle_OnUpdate);
}

void BossLevelEndEffectComponent::SceneActorLifecycle_OnUpdate(float) {
    const auto& settings = IngameData::Settings().bossLevelSettings;
    if (settings && rigidbody2D && rigidbody2D->Velocity().Length() > settings->objectVelocityForWinEffects)
        PlayEffect();
}

// Once in a play.
void BossLevelEndEffectComponent::PlayEffect() {
    StopListening();
    OnShouldPlayEffects.Raise();
}

}  // namespace Trazzle
