#include "levels/targets/shooters/ShooterSkinComponent.h"

#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "game/player/PlayerData.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ShooterSkinComponent::StartGame() {
    listening.To(Player().OnShooterSkinSetted, this, &ShooterSkinComponent::OnSkinChanged);
    listening.To(Player().OnWeaponSkinSetted, this, &ShooterSkinComponent::OnSkinChanged);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterSkinComponent::Level_OnLevelStateChanged);
    allowChangeSkins = true;
}

void ShooterSkinComponent::Deinitialize() { allowChangeSkins = false; }

void ShooterSkinComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Initialized) RefreshSkin();
}

void ShooterSkinComponent::OnSkinChanged() {
    RefreshSkin();
    SoundManager::Instance()->PlayOneShot("WeaponSkinSwipe");
    EffectManager::Instance()->PlaySystemOnce("FxGUISkinsCharacterChange", {}, {}, &shooter->Owner(),
                                              TransformMode::Local);
}

std::shared_ptr<const Engine::SkeletonSkin> ShooterSkinComponent::FindSkin(const std::string& name) const {
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    return name.empty() || !skeleton || !skeleton->Data() ? nullptr : skeleton->Data()->FindSkin(name);
}

void ShooterSkinComponent::RefreshSkin() {
    const LevelContext* context = Context();
    if (!allowChangeSkins || !context) return;
    ShooterColorType colorType = shooter->ColorType();
    WeaponType weaponType = context->WeaponType();
    if (context->SceneMode() != GameMode::MenuScene && GameModeExtension::IsBoltwingLiveOps(context->Mode())) {
        GameModesInfo::TryConvertModeToWeapon(context->Mode(), weaponType);
        colorType = ShooterColorType::Default;
    }
    const ShooterSkinType skinType = Player().CurrentSkin();
    shooter->RefreshSkin(skinType);

    const auto& settings = IngameData::Settings();
    const WeaponSkinType weaponSkin = Player().GetCurrentWeaponSkin(weaponType);
    const std::string shooterName = settings.shooterSkinsSettings->GetAssetSkin(skinType, colorType);
    const std::string weaponName = settings.projectileSkinsSettings->GetAssetSkin(weaponSkin, colorType);
    const auto shooterPart = FindSkin(shooterName);
    const auto weaponPart = FindSkin(weaponName);
    if (!shooterPart || !weaponPart) {
        Modules::General::CustomDebug::Log(
            Engine::Format("Can't set skin type {0} and weapon type {1} ", skinType, weaponSkin) +
            Engine::Format("\nfor {0} string {1}.", shooter->Name(), shooterName) +
            Engine::Format("\n Weapon: {0} // Shooter: {1} // Weapon: {2}", weaponPart != nullptr,
                           shooterPart != nullptr, weaponName));
        return;
    }
    const auto both = std::make_shared<Engine::SkeletonSkin>("shooter_and_weapon_skins");
    both->Add(*shooterPart);
    both->Add(*weaponPart);
    Engine::SkeletonAnimation& skeleton = *shooter->SkeletonAnimation();
    skeleton.Initialize(true);
    skeleton.Pose()->SetSkin(both);
    skeleton.Pose()->SetToSetupPose();
    OnWeaponSkinApplied.Raise(weaponSkin);
}

}  // namespace Trazzle
