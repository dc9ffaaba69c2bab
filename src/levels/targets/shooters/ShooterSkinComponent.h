#pragma once

#include <memory>
#include <string>

#include "game/types/LevelState.h"
#include "levels/targets/shooters/ShooterComponent.h"

namespace Engine {
class SkeletonSkin;
}

namespace Trazzle {

enum class WeaponSkinType;

// Dresses the shooter in what the player has chosen, together with the weapon of the level.
class ShooterSkinComponent final : public ShooterComponent {
public:
    // Of any shooter, once it is dressed.
    static inline Engine::Event<WeaponSkinType> OnWeaponSkinApplied;

    void StartGame() override;
    void Deinitialize() override;

private:
    void Level_OnLevelStateChanged(LevelState state);
    void OnSkinChanged();
    void RefreshSkin();
    std::shared_ptr<const Engine::SkeletonSkin> FindSkin(const std::string& name) const;

    bool allowChangeSkins = false;
};

}  // namespace Trazzle
