#pragma once

#include "meta/rewards/RewardReceiveScreen.h"

namespace Trazzle {

// The rooms of the mansion.
// PROVISIONAL: there is no such screen yet.
class UiMansion : public RewardReceiveScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Mansion; }
    // Turns to the room, where the player has enough of the currency for something.
    void MarkHardEnter(int, CurrencyType) {}
};

}  // namespace Trazzle
