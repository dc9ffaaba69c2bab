#pragma once

#include "game/types/LevelState.h"
#include "levels/targets/shooters/ShooterComponent.h"

namespace Trazzle {

// Shooters are immortal from the start of every play.
class ShooterImmortalityConstComponent final : public ShooterComponent {
public:
    void StartGame() override;
};

// The same, but only once the level is won.
class ShooterImmortalityOnWinComponent final : public ShooterComponent {
public:
    void StartGame() override;

private:
    void Level_OnLevelStateChanged(LevelState state);
};

}  // namespace Trazzle
