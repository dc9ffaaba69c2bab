#pragma once

#include "meta/rewards/RewardReceiveScreen.h"

namespace Trazzle {

// The rewards of the season event.
// PROVISIONAL: there is no such screen yet.
class UiSeasonEventScreen : public RewardReceiveScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::SeasonEventScreen; }
    // In place of the menu, to which it leads when it is closed.
    Engine::Action<> onCloseScreen;
};

}  // namespace Trazzle
