#pragma once

#include "engine/base/Event.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

class LevelTarget;
class LevelTargetLimbPart;

// PROVISIONAL: only how much it hurts.
class DynamiteSettings final : public Engine::SettingsAsset {
public:
    struct ExplosionData {
        float enemyDamage = 0;
    };
};

// PROVISIONAL: nothing explodes yet.
struct DynamiteExplosion {
    // For each part of a target that it reaches.
    static inline Engine::Event<LevelTarget*, LevelTargetLimbPart*, const DynamiteSettings::ExplosionData&>
        OnLimbPartExploded;
};

}  // namespace Trazzle
