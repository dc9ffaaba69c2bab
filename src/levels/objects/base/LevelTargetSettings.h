#pragma once

#include <limits>
#include <string>
#include <vector>

#include "engine/storage/SettingsAsset.h"
#include "game/types/WeaponType.h"
#include "levels/objects/base/PerfectsManager.h"

namespace Trazzle {

enum class LevelTargetLimbType { None = 0, Limb = 1, Body = 2 };
ENUM_NAMES(LevelTargetLimbType, None, Limb, Body)

// A turn that a bone gets when its figure falls.
struct BoneTorque {
    std::string boneName;
    float force = 0;  // for a figure that looks to the right

    void Fields(Engine::FieldVisitor& visit);
};

// What hurts a target, by limb, by part of a limb and by projectile.
class LevelTargetSettings final : public Engine::SettingsAsset {
public:
    struct ProjectileData {
        Trazzle::ProjectileType projectileType = Trazzle::ProjectileType::None;
        float baseDamageForLimb = 0;
        float projectileCollisionImpuls = 0;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct LimbData {
        LevelTargetLimbType limbType = LevelTargetLimbType::None;
        std::string rootBone;
        float damageToChopOffAllLimbs = 0;
        float damageToChopOff = 0;
        float damageToExplode = 0;
        float damageMultiplier = 1;
        PerfectType perfectTypeOnProjectileCollision = PerfectType::None;  // for the shot that kills
        std::string chopOffEffectOnBodyKey;
        std::string chopOffEffectOnLimbKey;
        std::string explodeLimbKey;
        std::string acidDropEffectKey = "FxAcidDestroedCharacterLimb";
        std::string laserDestroyedEffectKey;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct LimbPartData {
        std::string rootBone;
        float impulsMultiplier = 1;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<ProjectileData> projectilesData;
    std::vector<LimbData> limbData;
    std::vector<LimbPartData> limbPartsData;
    float minDamageToDie = std::numeric_limits<float>::max();
    std::vector<BoneTorque> bonesTorque;
    float hittedMinDamageForSkyFallPerfect = 0;
    float minDamageForSkyFallPerfect = 0;
    float hittedMinDamageForObjectDropPerfect = 0;
    std::vector<std::string> hittedBonesNamesForPerfects;

    // Nothing, after a line in the log, for what is not listed.
    const ProjectileData* FindProjectileData(Trazzle::ProjectileType type) const;
    const LimbData* FindLimbData(const std::string& bone) const;
    const LimbPartData* FindLimbPartData(const std::string& bone) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
