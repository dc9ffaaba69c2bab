#include "levels/objects/hazards/DamageSpikesComponent.h"

#include "game/HitEvents.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/progress/LevelStages.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const PhysicalComponentClass<DamageSpikesComponent> damageSpikes("DamageSpikesComponent");

void DamageSpikesComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                       PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    isLevelStageChanging = false;
    listening.To(LevelStages::OnStartChangeStage, this, &DamageSpikesComponent::StageController_OnStartChangeStage);
    listening.To(LevelStages::OnFinishChangeStage, this, &DamageSpikesComponent::StageController_OnFinishChangeStage);
}

void DamageSpikesComponent::OnLevelTargetCollision(LevelTarget& target) {
    if (target.IsHitted() || (target.IsBoss() && isLevelStageChanging)) return;
    const PreviousFrameRigidbody2D* before = target.StandPreviousFrameRigidbody2D();
    const Engine::Vector2 way = before ? before->Velocity() : Engine::Vector2();
    target.ApplyRagdoll();
    target.MarkHitted();
    HitEvents::OnBlow.Raise(target, target.FocusPostion().XY(), way, BlowKind::Fall);
    PerfectsManager::PerfectReceiveNotify(PerfectType::SpikesEnter, target.Owner().Position(), &target);
    if (auto* spikes = dynamic_cast<Spikes*>(sourceLevelObject)) target.CurrentEnteredSpikes.emplace_back(spikes);
    if (Player().IsBloodEnabled()) PlayBlood(target);
    SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomLimbChopOffKey());
}

void DamageSpikesComponent::PlayBlood(const LevelTarget& target) const {
    Engine::Node& spikes = sourceLevelObject->Owner();
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    const Engine::Vector3 place =
        spikes.ToLocal(ragdoll && ragdoll->IsActive() ? ragdoll->Position() : target.Owner().Position());
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxBloodSpikes, {place.x, 0, place.z}, {}, &spikes,
                                              TransformMode::Local);
}

}  // namespace Trazzle
