/*
 * Hands a set of rewards to a chest behaviour or to a plain one. SetupReward opens the rewards and
 * then shows them, while ShowReward only rebuilds both behaviours from the screen's data and
 * enables the one that fits the chest type.
 */
#include "meta/rewards/MultipleRewardScreen.h"

namespace Trazzle {

static const Engine::ComponentClass<MultipleRewardScreen> component("MultipleRewardScreen");

void MultipleRewardScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(commonData, chestData, singleRewardData, rewardItemsLayoutData);
}

void MultipleRewardScreen::SetupReward(ChestType chestType, const Rewards& rewards) {
    RewardDataUtility::OpenRewards(rewards);
    ShowReward(chestType, rewards);
}

void MultipleRewardScreen::ShowReward(ChestType chestType, const Rewards& rewards) {
    using Type = MultipleRewardScreenBehaviourType;
    // The old behaviours go first: their clean-up touches the same chest that the new ones are
    // about to use.
    DropBehaviours();
    behaviours.Set(Type::ChestBehaviour, std::make_shared<ChestRewardBehaviour>(
                                             chestType, rewards, commonData, chestData, rewardItemsLayoutData, *this));
    behaviours.Set(
        Type::SingleRewardBehaviour,
        std::make_shared<SingleRewardBehaviour>(rewards, commonData, singleRewardData, rewardItemsLayoutData, *this));
    const Type chosen = chestType != ChestType::None ? Type::ChestBehaviour : Type::SingleRewardBehaviour;
    // The other one is disabled rather than skipped, which hides the chest when none is wanted.
    for (const auto& [type, behaviour] : behaviours) type == chosen ? behaviour->Enable() : behaviour->Disable();
}

void MultipleRewardScreen::DropBehaviours() {
    for (const auto& [type, behaviour] : behaviours) behaviour->Deinitialize();
    behaviours.Clear();
}

void MultipleRewardScreen::Deinitialize() {
    // The behaviours refer to this screen, so they end before it does.
    DropBehaviours();
    AnimatorScreen::Deinitialize();
}

}  // namespace Trazzle
