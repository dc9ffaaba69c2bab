/*
 * Corrodes a target that touches liquid. The first touch by an attached limb starts a single
 * corrosion of the whole figure: sound and drop effects begin at once, and after corroseDuration
 * the hit is marked and the attached limbs explode. A limb that is already chopped off corrodes
 * alone, with its own delayed explosion, and no hit is marked for it. Effects played on the way
 * are kept as loans and go back to the pool in Disable.
 */
#include "levels/targets/components/LimbsLiquidLevelTargetComponent.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/hazards/ExplosionUtility.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void LimbsLiquidLevelTargetComponent::Enable() {
    LimbsCollisionHandler::Enable();
    wasCorroseStarted = false;
}

void LimbsLiquidLevelTargetComponent::Disable() {
    // The exchange empties the member first, so no loan can be returned a second time by a later
    // Disable.
    for (const EffectLoan& effect : std::exchange(effectsHandlers, {}))
        EffectManager::Instance()->ReturnHandlerToPool(effect);
    LimbsCollisionHandler::Disable();
}

void LimbsLiquidLevelTargetComponent::HandleCollidableObjectCollision(CollidableObject& collidableObject,
                                                                      LevelTargetLimb& limb) {
    if (!collidableObject.LiquidLevelObject()) return;
    if (levelTarget->IsChoppedOffLimb(limb.RootBoneName())) return CorrodeChoppedOffLimb(limb);
    // Chopped-off limbs have left above, so they neither need nor set this flag; further touches
    // by attached limbs end here.
    if (!std::exchange(wasCorroseStarted, true)) CorrodeTarget();
}

void LimbsLiquidLevelTargetComponent::CorrodeTarget() {
    OnShouldSetAcidSoundEnabled.Raise(true);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &LimbsLiquidLevelTargetComponent::FinishTargetCorrosion},
                                              IngameData::Settings().levelTarget->corroseDuration);
    const std::vector<std::string>& exploded = levelTarget->ExplodedLimbs();
    for (const auto& limb : levelTarget->Limbs()) {
        // Exploded limbs are checked apart from chopped-off ones, and neither gets an effect.
        if (!levelTarget->IsChoppedOffLimb(limb->RootBoneName()) &&
            std::ranges::find(exploded, limb->RootBoneName()) == exploded.end())
            PlayEffect(*limb);
    }
}

void LimbsLiquidLevelTargetComponent::FinishTargetCorrosion() {
    levelTarget->MarkHitted();
    for (const auto& limb : levelTarget->Limbs()) {
        if (!levelTarget->IsChoppedOffLimb(limb->RootBoneName()))
            ExplosionUtility::ExplodeLimb(limb->RootBoneName(), *levelTarget);
    }
    OnShouldSetAcidSoundEnabled.Raise(false);
}

void LimbsLiquidLevelTargetComponent::CorrodeChoppedOffLimb(LevelTargetLimb& limb) {
    OnShouldSetAcidSoundEnabled.Raise(true);
    PlayEffect(limb);
    // The bone name is copied, because the limb reference is not sure to outlive the delay.
    const auto explode = [this, name = limb.RootBoneName()] {
        ExplosionUtility::ExplodeLimb(name, *levelTarget);
        OnShouldSetAcidSoundEnabled.Raise(false);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, explode},
                                              IngameData::Settings().levelTarget->corroseDuration);
}

void LimbsLiquidLevelTargetComponent::PlayEffect(LevelTargetLimb& limb) {
    const auto* data = levelTarget->Settings()->FindLimbData(limb.RootBoneName());
    // A limb without data gets no effect, but its corrosion and explosion go on.
    if (!data) return;
    Engine::Node& place = limb.Owner();
    effectsHandlers.push_back(
        EffectManager::Instance()->PlaySystemOnce(data->acidDropEffectKey, place.Position(), place.Rotation(), &place));
}

}  // namespace Trazzle
