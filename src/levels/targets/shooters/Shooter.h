#pragma once

#include <memory>

#include "levels/objects/base/LevelTarget.h"
#include "levels/shooting/aiming/ShooterAimingDrawer.h"
#include "levels/shooting/weapons/Weapon.h"
#include "levels/targets/shooters/ShooterSkinLink.h"

namespace Trazzle {

class IShotModule;
class Pet;
class ShooterComponent;
class ShooterInput;
class ShooterTapZone;

// Who the player shoots with. Brings together the finger, the path that it draws, the weapon, the figure and the pet.
class Shooter final : public LevelTarget, public AimingEvents {
public:
    // Where the aim starts, and its direction.
    Engine::Event<Engine::Vector3, Engine::Vector2> OnAiming;
    Engine::Event<> OnLookSideChanged;

    Shooter();
    ~Shooter() override;

    // Called right after its data are set.
    void Initialize(Trazzle::WeaponType weaponType, int projectilesCount);
    void SetInputModule(std::shared_ptr<ShooterInput> value) { input = std::move(value); }
    void RefreshSkin(ShooterSkinType type);
    void AllowShoot();
    void ForbidShoot();
    void Shot();

    int ProjectilesCount() const;
    void SetWeaponProjectiles(int value);
    void AddOnShootCallback(const Engine::Action<Engine::Vector2>& callback);
    void RemoveOnShootCallback(const Engine::Action<Engine::Vector2>& callback);

    ShooterLookSide LookingSide() const { return currentLookSide; }
    void SetLookingSide(ShooterLookSide value);
    Engine::Vector2 CurrentDirection() const {
        return aimingDrawer ? aimingDrawer->CurrentDirection() : Engine::Vector2();
    }
    // There it stands still, and so does its pet: the player cannot play the scene's mode yet.
    bool IsInClosedScene() const;
    // The ink of its path.
    float DrawingPathDistance() const { return aimingDrawer ? aimingDrawer->PathDistance() : 0; }

    ShooterAimingAnimation* AimingAnimation() const {
        return currentSkinLink ? currentSkinLink->AimingAnimation() : nullptr;
    }
    Engine::Node* ProjectileSpawnTransform() const;
    Engine::Node* ProjectileEffectSpawnTransform() const;
    CustomBoneFollower* ProjectileEffectBoneFollowewr() const;
    Engine::Node* ForcemeterFxRoot() const { return currentSkinLink->ForcemeterFxRoot(); }
    Engine::Node* ForcemeterHammerFxRoot() const { return currentSkinLink->ForcemeterHammerFxRoot(); }
    Trazzle::SkinSkeletonType SkinSkeletonType() const { return currentSkinLink->SkinSkeletonType(); }
    // Nothing when the figure can only be drawn whole.
    Engine::SkeletonAnimation* SkeletonRenderSeparator() const {
        return currentSkinLink ? currentSkinLink->SkeletonRenderSeparator() : nullptr;
    }
    CollisionNotifier* ProjectileLeftCollisionNotifier() const { return projectileLeftCollisionNotifier.Get(); }

    LevelTargetType Type() const override { return LevelTargetType::Shooter; }
    bool AllowPerfects() const override { return true; }
    bool AllowVisualizeDamage() const override { return true; }
    Engine::Renderer* Renderer() const override { return SkeletonAnimation(); }
    Engine::SkeletonAnimation* SkeletonAnimation() const override {
        return currentSkinLink ? currentSkinLink->SkeletonAnimation() : nullptr;
    }
    Engine::Ragdoll* Ragdoll2D() const override { return currentSkinLink ? currentSkinLink->Ragdoll2D() : nullptr; }
    ShooterColorType ColorType() const override;
    bool ShouldLoadColorData() const override;
    bool IsHardReturnToInitialState() const override { return false; }

    void PreSetData() override;
    void SetData(const DataRef& data) override;
    void StartGame(GameMode mode, Trazzle::WeaponType weaponType, Engine::Node* levelTransform) override;
    void FinishGame() override;
    void FinishStageChange(int stage) override;
    void ApplyRagdoll() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;
    void InitializeComponents() override;
    void EnableComponents() override;
    void DisableComponents() override;
    void RefreshVisualColor() override;
    void FinishReturnToInitialState() override;

private:
    ComponentList<ShooterComponent> CreateShooterComponents() const;
    void RefreshSkinLink(ShooterSkinType type);
    void ListenToAimingAnimation();
    void AimingAnimation_OnRootsChanged();
    void Aim(Engine::Vector2 direction);
    Engine::Vector2 AimStart() const;

    void Input_OnStartDraw(Engine::Vector2 position);
    void Input_OnDraw(Engine::Vector2 position, bool wasRectLeft);
    void Input_OnDrawFinish(bool success, Engine::Vector2 position);
    void Input_OnResetDraw() { aimingDrawer->ClearDraw(true); }
    void Level_OnLevelStateChanged(LevelState state);
    void BonusLevelController_OnUnstopObjects(int);
    void WeaponReload_OnWeaponReloadBegin();
    void WeaponReload_OnWeaponReloadEnd();

    Engine::Ref<CollisionNotifier> projectileLeftCollisionNotifier;
    std::string greetingSound;
    float greetingSoundDelay = 0;
    Engine::Ref<ShooterTapZone> shooterTapZone;

    ComponentList<ShooterComponent> shootersComponents;
    Engine::Ref<ShooterSkinLink> currentSkinLink;
    std::shared_ptr<Pet> pet;
    std::shared_ptr<ShooterAimingDrawer> aimingDrawer;
    std::shared_ptr<Weapon> weapon;
    std::shared_ptr<IShotModule> shotModule;
    std::shared_ptr<ShooterInput> input;
    Engine::Ref<Engine::Node> aimStartTransform;
    ShooterLookSide currentLookSide = ShooterLookSide::None;
    Engine::Listening aimingAnimation;  // of the present figure
    Engine::Listening drawing;          // while it may shoot
    bool allowShoot = false;
    bool isDisabledAiming = false;
    bool isSceneMode = false;
};

}  // namespace Trazzle
