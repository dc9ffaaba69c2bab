#include "levels/targets/shooters/ShooterFxs.h"

#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/looks/SubscriptionRewardSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/shooting/weapons/WeaponReload.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ShooterFxsComponent::StartGame() {
    projectileController = &Controllers().Projectile();
    if (const auto& skins = IngameData::Settings().shooterSkinsSettings)
        idleFxKey = skins->FindIdleFxsKey(shooter->ColorType());
    const LevelContext* context = Context();
    if (!context || GameModeExtension::IsSceneMode(context->SceneMode()) ||
        GameModeExtension::IsBoltwingLiveOps(context->Mode()))
        return;
    listening.To(ShootersInputLevelController::OnDraw, this, &ShooterFxsComponent::ShootersInputLevelController_OnDraw);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterFxsComponent::Level_OnLevelStateChanged);
    StartMonitorProjectiles();
}

void ShooterFxsComponent::Deinitialize() {
    StopFx();
    StopMonitorProjectiles();
}

void ShooterFxsComponent::StartMonitorProjectiles() {
    listening.To(projectileController->OnProjectileLeftGameZone, this, &ShooterFxsComponent::AttemptToStopFx);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this, &ShooterFxsComponent::AnyProjectile_OnStopped);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this, &ShooterFxsComponent::AnyProjectile_OnStopped);
}

void ShooterFxsComponent::StopMonitorProjectiles() {
    if (!projectileController) return;
    listening.NoMoreTo(projectileController->OnProjectileLeftGameZone);
    listening.NoMoreTo(ProjectileSmashApplyComponent::OnSmashProjectile);
    listening.NoMoreTo(ProjectileStayApplyComponent::OnStopProjectile);
}

void ShooterFxsComponent::Level_OnLevelStateChanged(LevelState state) {
    switch (state) {
        case LevelState::Initialized:
            StopFx();
            PlayFx();
            return;
        case LevelState::AllTargetsHitted:
        case LevelState::FriendlyDeath:
            StopMonitorProjectiles();
            StopFx();
            return;
        case LevelState::ReturnToInitial:
            StopMonitorProjectiles();
            StartMonitorProjectiles();
            return;
        default:
            return;
    }
}

// The glow comes back once nothing flies any more.
void ShooterFxsComponent::AttemptToStopFx() {
    if (!projectileController->IsAllProjectilesStopped()) return;
    StopMonitorProjectiles();
    StopFx();
    PlayFx();
}

void ShooterFxsComponent::PlayFx() {
    effectHandler = EffectManager::Instance()->CreateSystem(idleFxKey, true, shooter->Owner().Position(), {}, nullptr,
                                                            TransformMode::World, false);
    if (effectHandler) effectHandler->Play(true);
}

void ShooterFxsComponent::StopFx() { EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {})); }

void ShooterIdleFxsAbstractComponent::StartGame() {
    if (ShouldEnable()) {
        FillData();
        if (shouldPlayOnStart) PlayFxs();
    }
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterIdleFxsAbstractComponent::Level_OnLevelStateChanged);
    listening.To(Player().OnShooterSkinSetted, this, &ShooterIdleFxsAbstractComponent::PlayerData_OnShooterSkinSetted);
}

void ShooterIdleFxsAbstractComponent::Deinitialize() {
    StopFxs();
    if (!shouldPlayOnStart) ClearFxRoots();
}

void ShooterIdleFxsAbstractComponent::FillData() {
    fxKeyAndBoneName = GetFxKeyAndBoneNames();
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    if (!skeleton || !skeleton->Pose()) return;
    for (const KeyAndBone& pair : fxKeyAndBoneName) {
        if (!pair.boneName.empty() && skeleton->Pose()->FindBone(pair.boneName) && !FindRoot(pair.boneName))
            effectRoots.emplace_back(
                &SkelanimUtility::InstantiateBoneFollower(*skeleton, pair.boneName, &skeleton->Owner()));
    }
}

Engine::Node* ShooterIdleFxsAbstractComponent::FindRoot(const std::string& boneName) const {
    for (const auto& root : effectRoots) {
        if (root && root->Name() == boneName + "Fx") return root.Get();
    }
    return nullptr;
}

void ShooterIdleFxsAbstractComponent::PlayFxs() {
    if (!ShouldEnable()) return;
    for (const KeyAndBone& pair : fxKeyAndBoneName) {
        Engine::Node* root = FindRoot(pair.boneName);
        Engine::Node* parent = root ? root : &shooter->Owner();
        const Effects::EffectLoan effect =
            EffectManager::Instance()->CreateSystem(pair.fxKey, true, {}, {}, parent, TransformMode::Local, false);
        if (!effect) continue;
        effect->Play(true);
        effectHandlers.push_back(effect);
    }
}

void ShooterIdleFxsAbstractComponent::StopFxs() {
    for (const Effects::EffectLoan& effect : effectHandlers) EffectManager::Instance()->ReturnHandlerToPool(effect);
    effectHandlers.clear();
}

void ShooterIdleFxsAbstractComponent::ClearFxRoots() {
    for (const auto& root : effectRoots) {
        if (root) root->Destroy();
    }
    effectRoots.clear();
}

void ShooterIdleFxsAbstractComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::ReturnToInitial) shouldPlayOnStart = true;
    if (state != LevelState::Initialized) return;
    StopFxs();
    PlayFxs();
}

void ShooterIdleFxsAbstractComponent::PlayerData_OnShooterSkinSetted() {
    if (ShouldEnable()) {
        FillData();
        StopFxs();
        PlayFxs();
    } else {
        ClearFxRoots();
        StopFxs();
    }
}

bool ShooterIdleFxsComponent::ShouldEnable() const {
    const auto& settings = IngameData::Settings().shooterSkinsFxsSettings;
    return settings && settings->IsAnyDataExists(Player().CurrentSkin(), shooter->ColorType());
}

std::vector<ShooterIdleFxsAbstractComponent::KeyAndBone> ShooterIdleFxsComponent::GetFxKeyAndBoneNames() const {
    return IngameData::Settings().shooterSkinsFxsSettings->FindFxsKeyAndBoneName(Player().CurrentSkin(),
                                                                                 shooter->ColorType());
}

bool ShooterSubscriptionIdleFxsComponent::ShouldEnable() const {
    const LevelContext* context = Context();
    return context && !GameModeExtension::IsSceneMode(context->SceneMode()) &&
           SubscriptionRewardSettings::Instance().IsSkinForSubscription(Player().CurrentSkin());
}

std::vector<ShooterIdleFxsAbstractComponent::KeyAndBone> ShooterSubscriptionIdleFxsComponent::GetFxKeyAndBoneNames()
    const {
    return {SubscriptionRewardSettings::Instance().FindFxsKeyAndBoneName(shooter->ColorType())};
}

void ReloadVfxComponent::StartGame() {
    const LevelContext* context = Context();
    const auto& skins = IngameData::Settings().projectileSkinsSettings;
    if (context && skins)
        reloadSfxKey = skins->GetReloadSfxKey(WeaponTypeExtension::ToWeaponSkinType(context->WeaponType()));
    listening.To(WeaponReload::OnWeaponReloadBegin, this, &ReloadVfxComponent::WeaponReload_OnWeaponReloadBegin);
}

void ReloadVfxComponent::WeaponReload_OnWeaponReloadBegin() { SoundManager::Instance()->PlayOneShot(reloadSfxKey); }

}  // namespace Trazzle
