#pragma once

#include "meta/strength/ForcemeterLevelObject.h"

namespace Trazzle {

// Puts on the slots what the screen has to give.
class ForcemeterRewardComponent final : public ForcemeterComponent {
public:
    using Elements = ForcemeterLevelObject::RewardElements;

    static inline Engine::Event<const Elements&> OnRewardApplied;

    explicit ForcemeterRewardComponent(Elements elements) : elements(std::move(elements)) {}

    void Enable() override;
    void Disable() override;

private:
    void ForceMeterScreen_OnRewardSetted(const Rewards& rewards);

    Elements elements;
};

}  // namespace Trazzle
