/*
 * Two components that set the shooter's immortality at the start of a game: one switches it on at
 * once, the other waits for the level state in which all targets are hit.
 */
#include "levels/shooting/input/ShooterImmortalityComponents.h"

#include "levels/flow/Level.h"
#include "levels/shooting/input/Shooter.h"

namespace Trazzle {

void ShooterImmortalityConstComponent::StartGame() { shooter->SetImmortal(true); }

void ShooterImmortalityOnWinComponent::StartGame() {
    // The flag may still be set from an earlier win, so it is cleared before listening starts.
    shooter->SetImmortal(false);
    listening.To(Level::OnLevelStateChanged, this, &ShooterImmortalityOnWinComponent::Level_OnLevelStateChanged);
}

void ShooterImmortalityOnWinComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::AllTargetsHitted) shooter->SetImmortal(true);
}

}  // namespace Trazzle
