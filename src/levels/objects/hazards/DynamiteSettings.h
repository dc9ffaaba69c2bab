#pragma once

#include <array>

#include "engine/base/Curve.h"
#include "engine/storage/SettingsAsset.h"
#include "game/types/CollidableObjectType.h"
#include "game/types/WeaponType.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

// How strongly everything explodes that can: objects by their kind, and projectiles.
class DynamiteSettings final : public Engine::SettingsAsset {
public:
    struct ExplosionData {
        float radius = 0;
        // Impulses in the middle of the explosion, for objects and for each body of a fallen figure.
        float explosionForce = 0;
        float enemyExplosionForce = 0;
        Engine::Curve distanceDependence;  // factor of the impulse, from 0 at the rim to 1 in the middle
        // The same wherever it reaches: objects that are no stronger break, and figures are hurt so much.
        float damage = 0;
        float enemyDamage = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    static constexpr std::array ExplosibleTypes{CollidableObjectType::EnemyTrigger, CollidableObjectType::EnemyStand,
                                                CollidableObjectType::PhysicalObject, CollidableObjectType::Spikes};
    // Of the layers that an explosion reaches.
    static uint32_t ExplosionMask();

    // Nothing, after a line in the log, for what does not explode.
    const ExplosionData* TryFindExplosionData(const PhysicalLevelObjectData& findData) const;
    const ExplosionData* TryFindExplosionData(ProjectileType projectileType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct PhysicalObjectData {
        Engine::Ref<PhysicalLevelObjectData> data;
        std::optional<ExplosionData> explosionData;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct ProjectilesData {
        ProjectileType projectileType = ProjectileType::None;
        std::optional<ExplosionData> explosionData;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<PhysicalObjectData> explosionDataList;
    std::vector<ProjectilesData> explosionProjectileDataList;
};

}  // namespace Trazzle
