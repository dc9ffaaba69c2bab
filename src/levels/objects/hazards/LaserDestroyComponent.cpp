#include "levels/objects/hazards/LaserDestroyComponent.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "game/IngameData.h"
#include "levels/objects/hazards/LaserSettings.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/ConnectionComponents.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::General::Scheduler;

void LaserDestroyComponent::Enable() {
    listening.To(sourceLevelObject->OnShouldStartLaserDestroy, this, &LaserDestroyComponent::StartDestroy);
    listening.To(ConnectedObjectComponent::OnShouldLaserDestroy, this,
                 &LaserDestroyComponent::ConnectedObjectComponent_OnShouldLaserDestroy);
    wasDestroyStarted = false;
    mainSpriteRenderer = sourceLevelObject->SpriteRenderer();
    if (mainSpriteRenderer) {
        const auto* spikes = dynamic_cast<const Spikes*>(sourceLevelObject);
        mainSpriteRenderer->SetTint(spikes && spikes->Color() ? *spikes->Color() : Engine::Color());
        mainSpriteRenderer->SetEnabled(true);
    }
    const auto& settings = IngameData::Settings().laserSettings;
    const PhysicalLevelObjectData* kind = sourceLevelObject->PhysicalData();
    if (!settings || !kind) return;
    effectKey = settings->GetDestroyEffect(*kind);
    endCorroseEffectKey = settings->GetDestroyEndEffect(*kind);
}

void LaserDestroyComponent::Disable() {
    StopBurning();
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(destroyEffectHandler, {}));
    Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void LaserDestroyComponent::StartDestroy() {
    const PhysicalLevelObjectData* kind = sourceLevelObject->PhysicalData();
    if (!kind || std::exchange(wasDestroyStarted, true)) return;
    const CommonPhysicalObjectsSettings& objects = *IngameData::Settings().physicalObject;
    const auto& settings = IngameData::Settings().laserSettings;
    const float duration = objects.CalculateVolume(*kind) * objects.FindLaserCorrosiveMultiplier(*kind);
    if (mainSpriteRenderer && settings) {
        Tweens::Tint(*mainSpriteRenderer, settings->laserHittedEndColor,
                     duration * objects.laserFactorToDisableObjectVisual)
            .Id(this)
            .OnComplete(this, [this] { mainSpriteRenderer->SetEnabled(false); });
    }
    listening.To(sourceLevelObject->OnPreDestroy, this, &LaserDestroyComponent::SourceLevelObject_OnPreDestroy);
    PlayDestroyEffect();
    isBurning = true;
    OnShouldSetLaserSoundEnabled.Raise(true);
    Scheduler::Instance().CallMethodWithDelay(this, {sourceLevelObject, &PhysicalLevelObject::DestroyObject}, duration);
    OnStartDestroy.Raise(sourceLevelObject);
}

void LaserDestroyComponent::PlayDestroyEffect() {
    if (auto* spikes = dynamic_cast<Spikes*>(sourceLevelObject)) return spikes->PlayFx(effectKey);
    Engine::Node& place = sourceLevelObject->Owner();
    destroyEffectHandler = EffectManager::Instance()->CreateSystem(effectKey, false, place.Position(), place.Rotation(),
                                                                   &place, TransformMode::World, false);
    if (destroyEffectHandler) destroyEffectHandler->Play(true, true);
}

void LaserDestroyComponent::PlayEndEffect() const {
    EffectManager& effects = *EffectManager::Instance();
    const Engine::Node& place = sourceLevelObject->Owner();
    if (const auto* spikes = dynamic_cast<const Spikes*>(sourceLevelObject)) {
        for (int tile = 0; tile < spikes->TilesCount(); ++tile) {
            const Engine::Vector3 middle = mainSpriteRenderer->Owner().ToWorld({spikes->TilePosition(tile), 0, 0});
            effects.PlaySystemOnce(endCorroseEffectKey, middle, place.Rotation());
        }
        return;
    }
    effects.PlaySystemOnce(endCorroseEffectKey, place.Position(), place.Rotation());
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::ACIDCUBESPHEREDESTRUCT);
}

void LaserDestroyComponent::StopBurning() {
    if (!std::exchange(isBurning, false)) return;
    listening.NoMoreTo(sourceLevelObject->OnPreDestroy);
    OnShouldSetLaserSoundEnabled.Raise(false);
}

void LaserDestroyComponent::SourceLevelObject_OnPreDestroy(PhysicalLevelObject* object) {
    if (object != sourceLevelObject) return;
    PlayEndEffect();
    StopBurning();
}

void LaserDestroyComponent::ConnectedObjectComponent_OnShouldLaserDestroy(PhysicalLevelObject* object) {
    if (object == sourceLevelObject) StartDestroy();
}

}  // namespace Trazzle
