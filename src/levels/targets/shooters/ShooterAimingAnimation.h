#pragma once

#include <string>

#include "engine/animation/skeleton/AnimationState.h"
#include "engine/animation/skeleton/BoneFollower.h"
#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"
#include "game/types/ShooterAimingType.h"
#include "presentation/skeletons/CustomBoneFollower.h"

namespace Trazzle {

class Shooter;
enum class WeaponSkinType;
enum class WeaponType;

// Turns a shooter's figure to where the player aims, and holds the places that shots start from. One on each figure.
class ShooterAimingAnimation final : public Engine::Component, public IDeinitializable {
public:
    Engine::Event<ShooterLookSide> OnShouldTryFlip;
    Engine::Event<> OnRootsChanged;  // another weapon

    void SetupShooter(Shooter& shooter);
    void Initialize();
    void Deinitialize() override;

    // Into the pose of aiming, which stands still until Aim moves it, and out of it.
    void SetAnimation();
    void ResetAnimation();
    // Whatever he has cheered or grieved about is over.
    void SetIdleAnimation();
    void Aim(Engine::Vector2 aimDirection);
    void SetShotAnimation();

    // Where drawn and aimed directions start; nothing, after a line in the log, for weapons of others.
    Engine::Node* GetAimStartPosition(WeaponType type) const;
    Engine::Node* ProjectileSpawnTransform() const {
        return projectileSpawnRoot ? &projectileSpawnRoot->Owner() : nullptr;
    }
    CustomBoneFollower* ProjectileEffectBoneFollower() const { return projectileEffectBoneFollower.Get(); }
    Engine::Node* ProjectileEffectSpawnTransform() const { return projectileEffectSpawnRoot.Get(); }
    Engine::Node* WeaponRoot() const { return weaponRoot.Get(); }
    Engine::Node* ProjectilesSpawnThrow() const { return projectilesSpawnThrow.Get(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr int AnimationIndex = 0;
    static constexpr int ShotIndex = 1;

    void RefreshAimingData(WeaponSkinType weaponSkinType);
    void Level_OnLevelStateChanged(LevelState state);
    Engine::AnimationState* State() const;

    Engine::Ref<Engine::BoneFollower> projectileSpawnRoot;
    Engine::Ref<Engine::Node> projectileEffectSpawnRoot;
    Engine::Ref<CustomBoneFollower> projectileEffectBoneFollower;
    Engine::Ref<Engine::Node> weaponRoot;
    Engine::Ref<Engine::Node> projectilesSpawnThrow;

    std::string idleAnimation;
    std::string aimAnimation;
    std::string shotAnimation;
    Engine::Ref<Engine::TrackEntry> tracker;
    float totalAnimationDuration = 0;
    Engine::Ref<Shooter> shooter;
};

}  // namespace Trazzle
