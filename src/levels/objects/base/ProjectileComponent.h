#pragma once

#include "game/IngameData.h"
#include "game/modes/GameModesInfo.h"
#include "game/modes/WeaponSettings.h"
#include "levels/objects/base/Projectile.h"

namespace Trazzle {

// One thing that a projectile does. Lives from its initialization to the end of one flight; overrides call the base.
class ProjectileComponent : public Engine::Listener {
public:
    virtual void Initialize(Projectile& projectile, WeaponType weaponType) {
        mainProjectile = &projectile;
        currentWeaponType = weaponType;
    }
    virtual void Deinitialize() {}

protected:
    Projectile* mainProjectile = nullptr;
    WeaponType currentWeaponType = WeaponType::None;
};

// One that reads the settings of the weapon.
class ProjectileSettingsComponent : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override {
        ProjectileComponent::Initialize(projectile, weaponType);
        if (const WeaponSettings* settings = IngameData::Settings().modesInfo->GetSettings(weaponType))
            ApplySettings(*settings);
    }

protected:
    virtual void ApplySettings(const WeaponSettings& settings) = 0;
    // What the settings offer; nothing, after a line in the log, when they do not.
    template <class T>
    static const T* Ask(const WeaponSettings& settings, const char* interfaceName) {
        const T* offered = dynamic_cast<const T*>(&settings);
        if (!offered) LogError(settings.Name(), interfaceName);
        return offered;
    }
    static void LogError(const std::string& actualTypeName, const std::string& missingTypeName) {
        Modules::General::CustomDebug::Log(actualTypeName + " doesn't implement " + missingTypeName + ".");
    }
};

// One that sets the projectile in motion.
class ProjectileShotComponent : public ProjectileSettingsComponent {
public:
    static inline Engine::Event<Projectile*> OnShotProduced;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    virtual void OnTrajectoryShot(const Projectile::Trajectory& trajectory) = 0;

private:
    void Projectile_OnShouldShot(const Projectile::Trajectory& trajectory);
};

}  // namespace Trazzle
