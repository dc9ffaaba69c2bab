#include "levels/objects/hazards/LaserSoundComponent.h"

#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void LaserSoundComponent::Enable() {
    StartBeamSound();
    listening.To(laser->OnPrepareForCome, this, &LaserSoundComponent::StopBeamSound);
    listening.To(laser->OnStageCame, this, &LaserSoundComponent::StartBeamSound);
    listening.To(laser->OnShouldDisableLaser, this, &LaserSoundComponent::StopBeamSound);
    listening.To(LaserBurningEvents::OnShouldSetLaserSoundEnabled, this,
                 &LaserSoundComponent::Burning_OnShouldSetLaserSoundEnabled);
}

void LaserSoundComponent::Disable() {
    StopBeamSound();
    SoundManager::Instance()->StopSound(sizzle);
    burningCount = 0;
}

void LaserSoundComponent::StartBeamSound() {
    SoundManager& sounds = *SoundManager::Instance();
    if (!sounds.IsActive(beamSound)) beamSound = sounds.PlaySound(beamSoundKey, 1, true);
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
