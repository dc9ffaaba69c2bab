#pragma once

#include "meta/rewards/RewardReceiveScreen.h"

namespace Trazzle {

// The map of the aiming event.
// PROVISIONAL: there is no such screen yet.
class UiBoltwingMapScreen : public RewardReceiveScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::BoltwingMap; }
    // The way from this point of the map to the next.
    void PlayLevelCompleteAnimation(int) {}
};

}  // namespace Trazzle
