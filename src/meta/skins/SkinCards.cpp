#include "meta/skins/SkinCards.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterSkinCard> shooterCard("ShooterSkinCard");
static const Engine::ComponentClass<WeaponSkinCard> weaponCard("WeaponSkinCard");
static const Engine::ComponentClass<PetSkinCard> petCard("PetSkinCard");

template <class T>
void ChoosableCard<T>::SetupType(T type) {
    currentType = type;
    RefreshGround();
    RefreshIcons();
}

template <class T>
void ChoosableCard<T>::RefreshGround() {
    if (grounds.empty()) return;
    const auto isGround = [this](const CardGround<T>& ground) { return Engine::Contains(ground.looks, currentType); };
    const auto ground = std::ranges::find_if(grounds, isGround);
    Get<Engine::UiImage>()->SetPicture((ground != grounds.end() ? *ground : grounds.front()).sprite.Get());
}

template <class T>
void ChoosableCard<T>::RefreshIcons() {
    Engine::Sprite* sprite = GetIconSprite(currentType);
    for (const auto& icon : icons) {
        icon->SetEnabled(sprite != nullptr);
        icon->SetPicture(sprite);
        icon->SetNativeSize();
        Engine::RectTransform& rect = Engine::RectTransform::Of(icon->Owner());
        const Engine::Vector2 size = rect.Size();
        const Engine::RectTransform* frame = rect.ParentRect();
        if (!frame || size.x <= 0 || size.y <= 0) continue;
        const float scale = std::min(frame->Width() / size.x, frame->Height() / size.y);
        icon->Owner().SetLocalScale({scale, scale, 1});
    }
}

template <class T>
void ChoosableCard<T>::OnChangeCardState(ChoosableCardState state) {
    currentState = state;
    for (const ChoosableCardVisualStateData& data : visualStatesData) {
        data.mainRoot->SetActive(data.state == currentState);
        if (data.state == currentState && data.commonRoot) data.commonRoot->SetActive(true);
    }
}

template <class T>
void ChoosableCard<T>::PlayShowAnimation() {
    cardAnimator->ResetTrigger("Disabled");
    cardAnimator->SetTrigger("Show");
}

template <class T>
void ChoosableCard<T>::PlayDisabledAnimation() {
    cardAnimator->SetTrigger("Disabled");
    cardAnimator->Advance(0);
}

template class ChoosableCard<ShooterSkinType>;
template class ChoosableCard<WeaponSkinType>;
template class ChoosableCard<PetSkinType>;

bool ShooterSkinCard::IsActive() const { return Player().CurrentSkin() == CurrentType(); }
void ShooterSkinCard::OnChooseCard() { Player().SetCurrentSkin(CurrentType()); }
Engine::Sprite* ShooterSkinCard::GetIconSprite(ShooterSkinType type) const {
    return IngameData::Settings().shooterSkinsSettings->GetSkinUiSprite(type);
}

bool WeaponSkinCard::IsActive() const { return Player().GetCurrentWeaponSkin(weaponType) == CurrentType(); }
void WeaponSkinCard::OnChooseCard() { Player().SetWeaponSkin(weaponType, CurrentType()); }
Engine::Sprite* WeaponSkinCard::GetIconSprite(WeaponSkinType type) const {
    return IngameData::Settings().weaponSkinSettings->GetSkinUiSprite(type);
}

bool PetSkinCard::IsActive() const { return Player().CurrentPetSkin() == CurrentType(); }
void PetSkinCard::OnChooseCard() { Player().SetCurrentPetSkin(CurrentType()); }
Engine::Sprite* PetSkinCard::GetIconSprite(PetSkinType type) const {
    return IngameData::Settings().pets.skinsSettings->GetSkinUiSprite(type);
}

}  // namespace Trazzle
