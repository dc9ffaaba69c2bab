#pragma once

#include "engine/base/Curve.h"
#include "engine/base/Random.h"
#include "engine/storage/SettingsAsset.h"
#include "presentation/ui/WheelSectors.h"
#include "uikit/core/ScreenSettings.h"
#include "uikit/rewards/RewardsPool.h"

namespace Modules::UiKit {

// A place on the wheel, and what lies there.
struct RouletteRewardContainer {
    int weight = 0;  // how easily the wheel halts there
    std::shared_ptr<UiKit::Reward> reward;
    bool isActive = true;  // not for content that was won

    explicit RouletteRewardContainer(int weight, std::shared_ptr<UiKit::Reward> reward = nullptr, bool isActive = true)
        : weight(weight), reward(std::move(reward)), isActive(isActive) {}
};
using RouletteRewards = std::vector<std::shared_ptr<RouletteRewardContainer>>;

// How the wheel looks and turns.
class RouletteData final : public Engine::SettingsAsset, public Trazzle::WheelSectors {
public:
    float rotateDuration = 5;
    Engine::Curve spinCurve;

    // By weight; a first place without any can still be met. Throws std::logic_error when there is nothing to win.
    const std::shared_ptr<RouletteRewardContainer>& GetRandomSpinReward(const RouletteRewards& data);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Random randomizer{Engine::Key::Fresh().Hash()};
};

// What lies on the wheel, and whom it tells.
struct RouletteSettings final : IAdvertisedScreenSettings {
    static constexpr int FixedRewardsCount = 4;

    // One for each sector, of which only the weights count. The first four hold fixed prizes, the others content from
    // the pool, each from lists of its own.
    std::vector<RouletteRewardContainer> RouletteRewardContainers;
    Engine::TimeSpan RouletteUpdateInterval;  // between two free turns
    std::function<std::vector<std::string>(int)> GetRewardPoolListsSlot;
    // Also for a sector for which the pool has nothing.
    std::function<std::shared_ptr<Reward>(int)> GetRewardForSlot;
    std::function<int()> GetCurrency;
    std::function<Engine::Sprite*(const Reward&)> GetInactiveIcon;  // the kit's own wheel shows none
    // Gives a prize, at the moment in which the wheel begins to turn.
    Engine::Action<const Reward&> OnRewardClaimed;
    Engine::Action<> OnScreenHide;

    REQUIRED_FUNCTIONS(GetRewardPoolListsSlot, GetRewardForSlot, GetCurrency, OnRewardClaimed)
    std::string Placement() const override { return "RouletteReward"; }
};

}  // namespace Modules::UiKit
