#include "levels/objects/hazards/LaserSoundComponent.h"

#include "levels/objects/hazards/LaserDestroyComponent.h"
#include "levels/objects/hazards/LimbsLaserLevelTargetComponent.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void LaserSoundComponent::Enable() {
    beamSound = SoundManager::Instance()->PlaySound(beamSoundKey, 1, true);
    laser->OnShouldDisableLaser.Add(this, &LaserSoundComponent::StopBeamSound);
    LaserDestroyComponent::OnShouldSetLaserSoundEnabled.Add(this,
                                                            &LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled);
    LimbsLaserLevelTargetComponent::OnShouldSetLaserSoundEnabled.Add(
        this, &LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled);
}

void LaserSoundComponent::Disable() {
    laser->OnShouldDisableLaser.Remove(this, &LaserSoundComponent::StopBeamSound);
    LaserDestroyComponent::OnShouldSetLaserSoundEnabled.Remove(
        this, &LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled);
    LimbsLaserLevelTargetComponent::OnShouldSetLaserSoundEnabled.Remove(
        this, &LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled);
    StopBeamSound();
    Stop(burnSound);
    burningCount = 0;
}

void LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled(bool isEnabled) {
    burningCount = std::max(burningCount + (isEnabled ? 1 : -1), 0);
    if (burningCount == 0) return Stop(burnSound);
    if (burnSound == Engine::Guid()) burnSound = SoundManager::Instance()->PlaySound(burnSoundKey, 1, true);
}

void LaserSoundComponent::Stop(Engine::Guid& sound) {
    const Engine::Guid playing = std::exchange(sound, {});
    SoundManager* sounds = SoundManager::InstanceIfExist();
    if (playing != Engine::Guid() && sounds) sounds->StopSound(playing);
}

}  // namespace Trazzle
