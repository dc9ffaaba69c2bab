#pragma once

#include <string>
#include <vector>

#include "engine/animation/skeleton/SkeletonData.h"
#include "engine/storage/SettingsAsset.h"
#include "game/types/ShooterAimingType.h"

namespace Trazzle {

// The animations and bones of each way to hold a weapon.
class ShooterAimingSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        ShooterAimingType aimingType = ShooterAimingType::None;
        std::string projectileSpawnBone;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct AnimationData {
        WeaponAnimationType weaponAimingType = WeaponAnimationType::None;
        std::string aimAnimation;  // from straight up to straight down
        std::string shotAnimation;
        std::string idleAnimation;
        std::vector<std::string> greetingAnimations;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::string attachmentsEnableEvent;

    // Nothing, after a line in the log, for a type without a record.
    const AnimationData* FindAnimationData(WeaponAnimationType type) const;
    const Data* FindData(ShooterAimingType type) const;
    std::string GetAimAnimation(WeaponAnimationType type) const;
    std::string GetShotAnimation(WeaponAnimationType type) const;
    std::string GetIdleAnimation(WeaponAnimationType type) const;
    std::string GetProjectileSpawnBone(ShooterAimingType type) const;
    const std::string& GetAnimationWithoutWeapon() const { return animationWithoutWeapon; }
    // Any of them; empty for a type without a record.
    std::string GetRandomGreetingAnimation(WeaponAnimationType type) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonData> asset;
    std::vector<Data> data;
    std::vector<AnimationData> animationData;
    std::string animationWithoutWeapon;
};

}  // namespace Trazzle
