#include "meta/skins/UiSkinPropose.h"

#include "game/SceneActorLifecycle.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/proposals/IProposable.h"

namespace Trazzle {

void UiSkinPropose::Initialize() {
    isModeOpen = true;
    listening.To(SceneActorLifecycle::OnUpdate, this, &UiSkinPropose::Refresh);
}

void UiSkinPropose::SetupAvailableWeaponType(WeaponType weaponType) {
    GameMode mode;
    isModeOpen = GameModesInfo::TryConvertWeaponToMode(weaponType, mode) && GameModeExtension::IsModeOpen(mode);
    if (settings) settings->SetAvailableWeaponType(weaponType);
}

void UiSkinPropose::Refresh(float) {
    if (alertImage) alertImage->SetActive(isModeOpen && proposal->CanPropose());
}

}  // namespace Trazzle
