#include "levels/targets/shooters/ShotVfx.h"

#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ShotVfx::Initialize(Shooter& value) {
    ShooterComponent::Initialize(value);
    const LevelContext* context = Context();
    const auto& settings = IngameData::Settings().projectileSkinsSettings;
    if (!context || !settings) return;
    weaponSkinType = WeaponTypeExtension::ToWeaponSkinType(context->WeaponType());
    shotEffectName = settings->GetShotEffectKey(weaponSkinType);
    shotSoundEffectName = settings->GetShotSoundEffectKey(weaponSkinType);
}

void ShotVfx::StartGame() {
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShotVfx::Level_OnLevelStateChanged);
    shooter->AddOnShootCallback({this, &ShotVfx::Weapon_OnShot});
}

void ShotVfx::Deinitialize() {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {}));
    shooter->RemoveOnShootCallback({this, &ShotVfx::Weapon_OnShot});
}

void ShotVfx::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::OutOfAmmo) EffectManager::Instance()->ReturnHandlerToPool(effectHandler);
}

Engine::Vector3 ShotVfx::EffectPosition() const {
    return IngameData::Settings().projectileSkinsSettings->GetShotVfxPosition(*shooter->SkeletonAnimation(),
                                                                              weaponSkinType);
}

Engine::Quaternion ShotVfx::EffectRotation() const {
    const Engine::Node* root = shooter->ProjectileEffectSpawnTransform();
    Engine::Vector3 euler = root ? root->Euler() : Engine::Vector3();
    if (shooter->LookingSide() == ShooterLookSide::Left) euler.z += 180;
    return Engine::Quaternion::Euler(euler);
}

Effects::EffectLoan ShotVfx::PlayFx(Engine::Vector2) {
    if (!shotEffectName.empty()) {
        effectHandler = EffectManager::Instance()->CreateSystem(
            shotEffectName, false, EffectPosition(), EffectRotation(), shooter->ProjectileEffectSpawnTransform(),
            TransformMode::World, false);
        if (effectHandler) effectHandler->Play(true);
    }
    SoundManager::Instance()->PlayOneShot(shotSoundEffectName);
    return effectHandler;
}

void WeaponShotVfx::Initialize(Shooter& value) {
    Deinitialize();
    const LevelContext* context = Context();
    shotVfx = Content::Management().CreateShooterVfxComponent(context ? context->WeaponType() : WeaponType::Sniper);
    shotVfx->Initialize(value);
}

void WeaponShotVfx::Deinitialize() {
    if (!shotVfx) return;
    shotVfx->StopListening();
    shotVfx->Deinitialize();
}

void MiniGunShotVfx::Initialize(Shooter& value) {
    ShotVfx::Initialize(value);
    handlers.clear();
}

void MiniGunShotVfx::StartGame() {
    ShotVfx::StartGame();
    listening.To(shooter->OnLookSideChanged, this, &MiniGunShotVfx::Shooter_OnLookSideChanged);
}

Effects::EffectLoan MiniGunShotVfx::PlayFx(Engine::Vector2 direction) {
    const Effects::EffectLoan effect = ShotVfx::PlayFx(direction);
    ChangeSfx(SoundGroupKeys::RandomMinigunShotKey());
    VibrationManager::Play(IngameVibrationType::MinigunShot);
    if (effect) handlers.push_back(effect);
    return effect;
}

void MiniGunShotVfx::Shooter_OnLookSideChanged() {
    if (CustomBoneFollower* follower = shooter->ProjectileEffectBoneFollowewr()) follower->OnLateUpdate();
    const Engine::Vector3 euler = EffectRotation().EulerAngles();
    for (const Effects::EffectLoan& effect : handlers) {
        if (!effect) continue;
        effect->Owner().SetPosition(EffectPosition());
        effect->Owner().SetEuler({euler.x, 0, euler.z});
    }
}

void PortalShotVfx::Initialize(Shooter& value) {
    ShotVfx::Initialize(value);
    ChangeShotVfx(PortalObject::Type::First);
    listening.To(PortalController::OnTypeChanged, this, &PortalShotVfx::ChangeShotVfx);
    allowPlayFx = true;
}

void PortalShotVfx::ChangeShotVfx(PortalObject::Type type) {
    const bool isFirst = type == PortalObject::Type::First;
    shotEffectName = isFirst ? EffectKeys::FxWeaponPortalGunShotGreen : EffectKeys::FxWeaponPortalGunShotOrange;
    ChangeSfx(isFirst ? AudioKeys::Ingame::WEAPON_PORTALGUN_01 : AudioKeys::Ingame::WEAPON_PORTALGUN_02);
}

Effects::EffectLoan PortalShotVfx::PlayFx(Engine::Vector2 direction) {
    return allowPlayFx ? ShotVfx::PlayFx(direction) : Effects::EffectLoan();
}

}  // namespace Trazzle
