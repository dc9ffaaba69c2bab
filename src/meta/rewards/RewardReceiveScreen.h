#pragma once

#include "screens/core/AnimatorScreen.h"
#include "screens/level/UiHudTop.h"

namespace Trazzle {

class RewardData;

// Base of the screens that hand the player a reward.
// PROVISIONAL: it has its top bar, and gives nothing yet.
class RewardReceiveScreen : public AnimatorScreen {
public:
    // Where the flight of a reward begins.
    virtual Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const = 0;

    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Ref<Ui::UiHudTop> uiHudTop;  // may be missing
};

}  // namespace Trazzle
