#pragma once

#include "liveops/season_league/LeagueType.h"
#include "screens/core/AnimatorScreen.h"

namespace Trazzle {

class LeagueProposeController;

// Tells the player of a new league.
// PROVISIONAL: there is no such screen yet.
class UiLeagueChangeScreen : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueChange; }
    void SetupController(LeagueProposeController&, LeagueType) {}
    void InitializeButtons() override {}
    void DeinitializeButtons() override {}
};

}  // namespace Trazzle
