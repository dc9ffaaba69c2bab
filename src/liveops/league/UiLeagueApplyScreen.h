#pragma once

#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

class LeagueProposeController;

// Asks for the player's name when he opens the league for the first time.
// PROVISIONAL: there is no such screen yet.
class UiLeagueApplyScreen : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueApply; }
    void SetupController(LeagueProposeController&) {}
};

}  // namespace Trazzle
