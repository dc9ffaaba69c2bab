#pragma once

#include <vector>

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// How the camera shakes on the great moments of a level.
class CameraShakeSettings final : public Engine::SettingsAsset {
public:
    struct Shake {
        float duration = 0;
        float strength = 0;     // in world units
        int vibrato = 10;       // swings in a second
        float randomness = 90;  // in degrees
        bool isFadeOut = true;
        float delay = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    Shake dynamiteExplosion;
    std::vector<Shake> bossFirstCome;
    Shake bossStageChange;
    Shake objectsFreeFall;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
