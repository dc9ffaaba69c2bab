#pragma once

#include "game/types/LeagueType.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

class LeagueProposeController;

// Tells the player of a new league.
// PROVISIONAL: there is no such screen yet.
class UiLeagueChangeScreen : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueChange; }
    void SetupController(LeagueProposeController&, LeagueType) {}
};

}  // namespace Trazzle
