#pragma once

#include <memory>
#include <vector>

#include "game/types/LevelState.h"
#include "game/types/SkinTypes.h"
#include "levels/objects/hazards/PortalObject.h"
#include "levels/targets/shooters/ShooterComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// The flash and the sound of a shot.
class ShotVfx : public ShooterComponent {
public:
    void Initialize(Shooter& value) override;
    void StartGame() override;
    void Deinitialize() override;
    void ChangeSfx(std::string value) { shotSoundEffectName = std::move(value); }

protected:
    virtual Effects::EffectLoan PlayFx(Engine::Vector2 direction);
    Engine::Vector3 EffectPosition() const;
    // Along the weapon; turned round for one who looks to the left.
    Engine::Quaternion EffectRotation() const;

    std::string shotEffectName;

private:
    void Weapon_OnShot(Engine::Vector2 direction) { PlayFx(direction); }
    void Level_OnLevelStateChanged(LevelState state);

    std::string shotSoundEffectName;
    Effects::EffectLoan effectHandler;
    WeaponSkinType weaponSkinType = WeaponSkinType::None;
};

// That of the weapon in the present level.
class WeaponShotVfx final : public ShooterComponent {
public:
    void Initialize(Shooter& value) override;
    void StartGame() override { shotVfx->StartGame(); }
    void Deinitialize() override;

private:
    std::shared_ptr<ShotVfx> shotVfx;
};

// Its flashes stay at the muzzle when the shooter turns, and no two shots sound the same.
class MiniGunShotVfx final : public ShotVfx {
public:
    void Initialize(Shooter& value) override;
    void StartGame() override;

private:
    Effects::EffectLoan PlayFx(Engine::Vector2 direction) override;
    void Shooter_OnLookSideChanged();

    std::vector<Effects::EffectLoan> handlers;
};

// Flashes in the colour of the portal that the shot will open.
class PortalShotVfx final : public ShotVfx {
public:
    void Initialize(Shooter& value) override;
    void ChangeShotVfx(PortalObject::Type type);

private:
    Effects::EffectLoan PlayFx(Engine::Vector2 direction) override;

    bool allowPlayFx = false;
};

}  // namespace Trazzle
