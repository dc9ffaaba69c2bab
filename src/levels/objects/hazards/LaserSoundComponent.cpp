#include "levels/objects/hazards/LaserSoundComponent.h"

#include "levels/objects/hazards/LaserDestroyComponent.h"
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"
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
    SoundManager::Instance()->StopSound(sizzle);
    burningCount = 0;
}

void LaserSoundComponent::StopBeamSound() { SoundManager::Instance()->StopSound(std::exchange(beamSound, {})); }

void LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled(bool isEnabled) {
    burningCount += isEnabled ? 1 : -1;
    SoundManager& sounds = *SoundManager::Instance();
    if (burningCount <= 0) {
        sounds.StopSound(sizzle);
    } else if (!sounds.IsActive(sizzle)) {
        sizzle = sounds.PlaySound(burnSoundKey, 1, true);
    }
}

}  // namespace Trazzle
