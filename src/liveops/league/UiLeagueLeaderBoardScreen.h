#pragma once

#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

class LeagueProposeController;

// The league's board.
// PROVISIONAL: there is no such screen yet.
class UiLeagueLeaderBoardScreen : public AnimatorScreen {
public:
    // Without it the screen leads to the menu when it is closed.
    Engine::Action<> onCloseScreen;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::LeagueLeaderBoard; }
    void SetupController(LeagueProposeController&) {}
    void FillPlayers() {}
    void InitialScroll() {}
};

}  // namespace Trazzle
