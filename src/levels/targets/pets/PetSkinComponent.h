#pragma once

#include "game/types/LevelState.h"
#include "levels/targets/pets/PetComponent.h"

namespace Trazzle {

// Brings the pet that the player has chosen.
class PetSkinComponent final : public PetComponent {
public:
    void Initialize(Pet& pet) override;

private:
    void Level_OnLevelStateChanged(LevelState state);
    void RefreshSkin();
};

}  // namespace Trazzle
