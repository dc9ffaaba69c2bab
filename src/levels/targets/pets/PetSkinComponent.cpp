#include "levels/targets/pets/PetSkinComponent.h"

#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/targets/pets/Pet.h"

namespace Trazzle {

void PetSkinComponent::Initialize(Pet& pet) {
    PetComponent::Initialize(pet);
    listening.To(LevelEvents::OnLevelStateChanged, this, &PetSkinComponent::Level_OnLevelStateChanged);
    listening.To(pet.OnPetSkinChange, this, &PetSkinComponent::RefreshSkin);
}

void PetSkinComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Initialized) RefreshSkin();
}

void PetSkinComponent::RefreshSkin() {
    const auto dress = [this] {
        PetSkinLink* link = mainPet->CurrentSkinLink();
        if (mainPet->IsPetExists() && link) link->Initialize(mainPet->Type(), mainPet->ColorType());
    };
    const PlayerData& player = Player();
    mainPet->RefreshSkinLink(player.CurrentPetSkin(), {this, dress});
}

}  // namespace Trazzle
