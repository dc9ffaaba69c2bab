/*
 * Dresses a projectile: its picture, the trail behind it and an effect when the level returns to
 * its initial state. Pictures and the trail's name are chosen in Initialize from the weapon, the
 * colour or the pet, while the trail itself starts with the shot. ProjectileTrail holds the shared
 * course, and its subclasses only supply the effect key.
 */
#include "levels/shooting/projectiles/ProjectileLook.h"

#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

void ProjectileTrail::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldShot, this, &ProjectileTrail::Projectile_OnShouldShot);
    // Must follow the base call, because the overrides of GetTrailFxKey read mainProjectile and
    // currentWeaponType.
    trailName = GetTrailFxKey();
}

void ProjectileTrail::Deinitialize() {
    // The exchange empties the member, so a handler is given back to the pool only once, even if
    // Deinitialize runs again.
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {}));
    ProjectileComponent::Deinitialize();
}

void ProjectileTrail::Projectile_OnShouldShot(const Projectile::Trajectory&) {
    // An empty name means no trail, as for a rocket without boss settings.
    if (trailName.empty()) return;
    effectHandler = EffectManager::Instance()->CreateSystem(trailName, true, mainProjectile->Owner().Position(), {},
                                                            mainProjectile->Root(), TransformMode::World, false);
    if (effectHandler) effectHandler->Play(true);
}

// A pet's trail goes before the weapon's and depends on the projectile's colour. Without a pet, or
// without pet settings, the weapon's skin decides.
std::string ProjectileShooterTrail::GetTrailFxKey() const {
    const PlayerData& player = Player();
    const auto& pets = IngameData::Settings().pets.skinsSettings;
    if (player.CurrentPetSkin() != PetSkinType::None && pets)
        return pets->GetTrailFxsKey(player.CurrentPetSkin(), mainProjectile->ColorType());
    return IngameData::Settings().projectileSkinsSettings->GetTrailEffectKey(
        WeaponTypeExtension::ToWeaponSkinType(currentWeaponType));
}

std::string ProjectileRocketTrail::GetTrailFxKey() const {
    const auto& settings = IngameData::Settings().bossLevelTargetSettings;
    return settings ? settings->FindTrailFxKey(mainProjectile->ColorType()) : std::string();
}

void ProjectileReturnToInitialFxComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(LevelEvents::OnLevelStateChanged, this,
                 &ProjectileReturnToInitialFxComponent::Level_OnLevelStateChanged);
}

void ProjectileReturnToInitialFxComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::ReturnToInitial) return;
    const Engine::Node& place = mainProjectile->Owner();
    EffectManager::Instance()->PlaySystemOnce(FxKey(), place.Position(), place.Rotation());
}

void ProjectileSkinComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    // The colour is read only here, so it must be set on the projectile before Initialize.
    if (mainRenderer)
        mainRenderer->SetPicture(IngameData::Settings().projectileSkinsSettings->GetBulletSprite(
            WeaponTypeExtension::ToWeaponSkinType(weaponType), projectile.ColorType()));
}

void ProjectileBossSkinComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    const auto& settings = IngameData::Settings().bossLevelTargetSettings;
    // Without boss settings the renderer keeps the picture it has.
    if (mainRenderer && settings) mainRenderer->SetPicture(settings->FindVisualSprite(projectile.ColorType()));
}

}  // namespace Trazzle
