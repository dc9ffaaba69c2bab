#pragma once

#include "game/player/LegacyHolders.h"

namespace Trazzle {

// Which modes the player may play.
class PlayerModesData final : public Engine::Tracked {
public:
    PlayerModesData();

    const std::vector<GameMode>& AllModes() const;
    // Without those that stand in no level order.
    std::vector<GameMode> Modes() const;
    bool IsModeOpen(GameMode mode) const;
    bool IsWeaponOpen(WeaponType weapon) const;
    void OpenMode(GameMode openMode);
    void OpenAll();

    // None when all are open.
    GameMode NextLockedMode() const;
    GameMode FirstModeToPlay() const;
    bool IsAllModesOpened() const { return NextLockedMode() == GameMode::None; }

private:
    Prefs::InfoHolder<Prefs::OpenModeInfo> openModeHolder;
};

}  // namespace Trazzle
