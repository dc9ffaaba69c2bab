/*
 * Fills the slots when the screen announces its rewards, then raises OnRewardApplied with them;
 * disabling stops the tweens of the slots.
 */
#include "meta/strength/ForcemeterRewardComponent.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "meta/strength/ForceMeterScreen.h"

namespace Trazzle {

void ForcemeterRewardComponent::Enable() {
    listening.To(ForceMeterScreen::OnRewardSetted, this, &ForcemeterRewardComponent::ForceMeterScreen_OnRewardSetted);
}

void ForcemeterRewardComponent::Disable() {
    for (const auto& element : elements) {
        if (element) element->Deinitialize();
    }
}

void ForcemeterRewardComponent::ForceMeterScreen_OnRewardSetted(const Rewards& rewards) {
    if (rewards.size() != elements.size()) Modules::General::CustomDebug::Log("Wrong data length");
    // Paired by index up to the shorter list: with three rewards and five slots, the last two
    // slots keep what they had.
    for (size_t i = 0; i < std::min(rewards.size(), elements.size()); ++i) elements[i]->Initialize(rewards[i]);
    OnRewardApplied.Raise(elements);
}

}  // namespace Trazzle
