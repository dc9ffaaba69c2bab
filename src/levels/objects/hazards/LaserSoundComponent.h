#pragma once

#include "levels/objects/hazards/LaserLevelObject.h"

namespace Trazzle {

// The beam hums, and sizzles while something burns.
class LaserSoundComponent final : public LaserComponent {
public:
    LaserSoundComponent(std::string beamSoundKey, std::string burnSoundKey)
        : beamSoundKey(std::move(beamSoundKey)), burnSoundKey(std::move(burnSoundKey)) {}

    void Enable() override;
    void Disable() override;

private:
    void Burning_OnShouldSetLaserSoundEnabled(bool isEnabled);
    void StartBeamSound();
    void StopBeamSound();

    static inline Engine::Guid sizzle;  // one for all lasers, which hear of the same victims

    std::string beamSoundKey;
    std::string burnSoundKey;
    Engine::Guid beamSound;
    int burningCount = 0;
};

}  // namespace Trazzle
