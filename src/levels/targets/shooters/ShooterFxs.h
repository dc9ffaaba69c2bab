#pragma once

#include <vector>

#include "game/types/LevelState.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/targets/shooters/ShooterComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

class LevelProjectileController;
class Projectile;

// A glow in the shooter's colour while it waits to be drawn from.
class ShooterFxsComponent final : public ShooterComponent {
public:
    void StartGame() override;
    void Deinitialize() override;

private:
    void PlayFx();
    void StopFx();
    void StartMonitorProjectiles();
    void StopMonitorProjectiles();
    void AttemptToStopFx();
    void AnyProjectile_OnStopped(Projectile*) { AttemptToStopFx(); }
    void ShootersInputLevelController_OnDraw(Shooter*, Engine::Vector2) { StopFx(); }
    void Level_OnLevelStateChanged(LevelState state);

    std::string idleFxKey;
    Effects::EffectLoan effectHandler;
    LevelProjectileController* projectileController = nullptr;
};

// Effects on the bones of some looks.
class ShooterIdleFxsAbstractComponent : public ShooterComponent {
public:
    void StartGame() override;
    void Deinitialize() override;

protected:
    using KeyAndBone = ShooterSkinsFxsSettings::KeyAndBone;

    virtual bool ShouldEnable() const = 0;
    virtual std::vector<KeyAndBone> GetFxKeyAndBoneNames() const = 0;

private:
    void FillData();
    // Follows the bone; there is one for each, however often the effects begin.
    Engine::Node* FindRoot(const std::string& boneName) const;
    void PlayFxs();
    void StopFxs();
    void ClearFxRoots();
    void Level_OnLevelStateChanged(LevelState state);
    void PlayerData_OnShooterSkinSetted();

    std::vector<Effects::EffectLoan> effectHandlers;
    std::vector<Engine::Ref<Engine::Node>> effectRoots;
    std::vector<KeyAndBone> fxKeyAndBoneName;
    bool shouldPlayOnStart = false;
};

class ShooterIdleFxsComponent final : public ShooterIdleFxsAbstractComponent {
    bool ShouldEnable() const override;
    std::vector<KeyAndBone> GetFxKeyAndBoneNames() const override;
};

// The same for the looks that come with the subscription.
class ShooterSubscriptionIdleFxsComponent final : public ShooterIdleFxsAbstractComponent {
    bool ShouldEnable() const override;
    std::vector<KeyAndBone> GetFxKeyAndBoneNames() const override;
};

// The sound of a reload, as the weapon's look has it.
class ReloadVfxComponent final : public ShooterComponent {
public:
    void StartGame() override;

private:
    void WeaponReload_OnWeaponReloadBegin();

    std::string reloadSfxKey;
};

}  // namespace Trazzle
