#pragma once

#include "meta/rewards/MultipleRewardBehaviours.h"

namespace Trazzle {

enum class MultipleRewardScreenBehaviourType { None = 0, ChestBehaviour = 1, SingleRewardBehaviour = 2 };
ENUM_NAMES(MultipleRewardScreenBehaviourType, None, ChestBehaviour, SingleRewardBehaviour)

// Hands out several rewards together, from a chest or at once.
class MultipleRewardScreen final : public AnimatorScreen {
public:
    using Data = MultipleRewardScreenData;

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MultipleReward; }

    // They are the player's from now on, whatever he sees of it.
    void SetupReward(ChestType chestType, const Rewards& rewards);
    // Only the view of it.
    void ShowReward(ChestType chestType, const Rewards& rewards);

    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void DropBehaviours();

    Data commonData;
    ChestRewardBehaviour::Data chestData;
    SingleRewardBehaviour::Data singleRewardData;
    std::vector<UiRewardLayout::Data> rewardItemsLayoutData;
    Engine::OrderedMap<MultipleRewardScreenBehaviourType, std::shared_ptr<Ui::IUiBehaviour>> behaviours;
};

}  // namespace Trazzle
