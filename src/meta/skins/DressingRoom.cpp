#include "meta/skins/DressingRoom.h"

#include "engine/scene/ComponentMethods.h"
#include "engine/text/Localization.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/ShooterAimingSettings.h"
#include "levels/targets/shooters/ShooterAnimation.h"
#include "meta/rewards/SkinPictures.h"

namespace Trazzle {

static const Engine::ComponentClass<DressingRoom> component("DressingRoom");
static const Engine::ComponentMethods<DressingRoom> methods{{"Dress", &DressingRoom::Dress}};

// That of the level behind.
static WeaponType CurrentWeapon() {
    const LevelContext* context = Context();
    return context && context->WeaponType() != WeaponType::None ? context->WeaponType() : WeaponType::Sniper;
}

void DressingRoom::OnEnabled() {
    listening.To(Player().OnShooterSkinSetted, this, &DressingRoom::Change);
    listening.To(Player().OnWeaponSkinSetted, this, &DressingRoom::Change);
    listening.To(Player().OnPetSkinSetted, this, &DressingRoom::Change);
    listening.To(Engine::Localization::OnLanguageChanged, this, &DressingRoom::ShowName);
    isShowingOff = false;
    Dress();
}

void DressingRoom::SetNamedKind(SkinScreenState value) {
    namedKind = value;
    ShowName();
}

void DressingRoom::Change() {
    isShowingOff = true;
    animator->SetTrigger("Change");
}

void DressingRoom::Dress() {
    DressFigure(*figure, isShowingOff);
    DressFigure(*reflection, false);
    DressPet();
    ShowName();
}

void DressingRoom::DressFigure(Engine::SkeletonGraphic& dressed, bool isDancing) {
    const WeaponType weapon = CurrentWeapon();
    SkelanimUtility::SetShooterSkins(weapon, dressed, ShooterColorType::Default);
    const WeaponAnimationType hold =
        IngameData::Settings().weaponSkinSettings->GetAnimationType(Player().GetCurrentWeaponSkin(weapon));
    const std::string idle = IngameData::Settings().shooterAimingSettings->GetIdleAnimation(hold);
    if (isDancing) {
        SkelanimUtility::SafeSetAnimation(dressed, ShooterAnimation::RandomDanceAnimation(), 0, false);
        SkelanimUtility::SafeAddAnimation(dressed, idle, 0, true);
    } else {
        SkelanimUtility::SafeSetAnimation(dressed, idle, 0, true);
    }
}

void DressingRoom::DressPet() {
    const PetSkinType type = Player().CurrentPetSkin();
    pet->Owner().SetActive(type != PetSkinType::None);
    if (type == PetSkinType::None) return;
    Engine::SkeletonData* data = IngameData::Settings().pets.uiSettings->FindMainMenuSkeletonData(type);
    if (pet->Data() == data) return;
    pet->SetData(data);
    pet->Initialize(true);
}

std::string DressingRoom::NamedLook() const {
    const PetSkinType petSkin = Player().CurrentPetSkin();
    if (namedKind == SkinScreenState::Pet && petSkin != PetSkinType::None) return Engine::NameOf(petSkin);
    if (namedKind == SkinScreenState::Weapon) return Engine::NameOf(Player().GetCurrentWeaponSkin(CurrentWeapon()));
    return Engine::NameOf(Player().CurrentSkin());
}

void DressingRoom::ShowName() {
    SkinPictures::ShowName(*namePlate, *nameText, NamedLook());
}

}  // namespace Trazzle
