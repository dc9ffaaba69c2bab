#include "levels/targets/shooters/ShooterImmortalityComponents.h"

#include "game/LevelEvents.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

void ShooterImmortalityConstComponent::StartGame() { shooter->SetImmortal(true); }

void ShooterImmortalityOnWinComponent::StartGame() {
    shooter->SetImmortal(false);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterImmortalityOnWinComponent::Level_OnLevelStateChanged);
}

void ShooterImmortalityOnWinComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::AllTargetsHitted) shooter->SetImmortal(true);
}

}  // namespace Trazzle
