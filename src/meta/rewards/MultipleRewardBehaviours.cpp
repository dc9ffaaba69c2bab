/*
 * Runs the two ways of handing out several rewards. For a chest, Enable dresses it and waits for
 * the open button, Open plays its motions, and the end of the opening motion brings on
 * ShowRewards; without a chest the rewards are laid out at once. Both ways end in Claim, which
 * applies the rewards and hides the screen. Deinitialize must come before a behaviour is dropped,
 * as it ends the listening, the effects and the tween.
 */
#include "meta/rewards/MultipleRewardBehaviours.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Layers.h"
#include "levels/looks/SkelanimUtility.h"

namespace Trazzle {

namespace {

constexpr int chestOrders = 4;  // above the screen
constexpr float chestHideDuration = 2;

}  // namespace

// Stops listening first, so a second tap while the screen hides cannot apply the rewards twice.
void MultipleRewardBehaviour::Claim() {
    buttons.End();
    RewardDataUtility::ApplyRewards(rewards);
    screen.Hide();
}

void MultipleRewardBehaviour::Deinitialize() {
    buttons.End();
    layoutHelper.StopVfx();
}

// A chest

ChestRewardBehaviour::ChestRewardBehaviour(ChestType chestType, Rewards rewards,
                                           const MultipleRewardScreenData& commonData, Data& data,
                                           const std::vector<UiRewardLayout::Data>& layoutData, AnimatorScreen& screen)
    : MultipleRewardBehaviour(std::move(rewards), commonData, layoutData, screen),
      chestType(chestType),
      data(data),
      chestAnimationSettigs(ChestRewardSettings::Instance().ChestAnimationSettins()) {}

// With the screen at order 10 the chest and its effects stand at 14.
int ChestRewardBehaviour::ChestOrder() const { return screen.SortingOrder() + chestOrders; }

void ChestRewardBehaviour::Enable() {
    SetupChest();
    MultipleRewardBehaviour::Enable();
    buttons.To(commonData.openButton->OnClick, this, &ChestRewardBehaviour::Open);
    commonData.openButton->Owner().SetActive(true);
    commonData.claimButton->Owner().SetActive(false);
    commonData.claimButton->SetCostly(true);  // or whoever taps on would never see what is in it
}

void ChestRewardBehaviour::SetupChest() {
    Engine::SkeletonGraphic& chest = *data.chestAnimation;
    chest.Owner().SetActive(true);
    // Undoes the shrinking to zero that an earlier ShowRewards left on this shared object.
    chest.Owner().SetLocalScale({1, 1, 1});
    chest.SetData(chestAnimationSettigs.asset.Get());
    chest.SetInitialSkin(ChestRewardSettings::Instance().FindChestSkin(chestType));
    // Comes after the data and skin it is to build from, and before the motions are set.
    chest.Initialize(true);
    data.chestCanvas->SetOverridesSorting(true);
    data.chestCanvas->SetSortingLayer(Engine::Layers::FindSorting("UI"));
    data.chestCanvas->SetSortingOrder(ChestOrder());
    SkelanimUtility::SafeSetAnimation(chest, chestAnimationSettigs.appearAnimationName, 0, false);
    SkelanimUtility::SafeAddAnimation(chest, chestAnimationSettigs.idleAnimationName, 0, true);
}

void ChestRewardBehaviour::Open() {
    commonData.openButton->Owner().SetActive(false);
    commonData.claimButton->Owner().SetActive(true);
    data.animationEffectPlayer.Initialize();
    effects.To(data.animationEffectPlayer.OnEventHappend, this, &ChestRewardBehaviour::Player_OnEventHappend);
    Engine::SkeletonGraphic& chest = *data.chestAnimation;
    SkelanimUtility::SafeSetAnimation(chest, chestAnimationSettigs.jumpAnimationName, 0, false);
    // Nobody would tell the end of a motion that is missing.
    if (!chest.HasAnimation(chestAnimationSettigs.openAnimationName)) return ShowRewards();
    // Queued behind the jump; its end is what calls ShowRewards.
    SkelanimUtility::SafeAddAnimation(chest, chestAnimationSettigs.openAnimationName, 0, false,
                                      {this, &ChestRewardBehaviour::ShowRewards});
}

void ChestRewardBehaviour::ShowRewards() {
    layoutHelper.PermormRewardsLayout(screen.SortingOrder(), true);
    // Marked with this behaviour so that Deinitialize can stop it. Left running, it would go on
    // shrinking a chest that the next behaviour has just set up.
    Engine::Tweens::Scale(data.chestAnimation->Owner(), 0, chestHideDuration).Ease(Engine::Ease::InBounce).Id(this);
}

void ChestRewardBehaviour::StopEffects() {
    data.animationEffectPlayer.Deinitialize();
    effects.End();
}

void ChestRewardBehaviour::Disable() {
    MultipleRewardBehaviour::Disable();
    StopEffects();
    data.chestAnimation->Owner().SetActive(false);
}

void ChestRewardBehaviour::Deinitialize() {
    StopEffects();
    MultipleRewardBehaviour::Deinitialize();
    Engine::Tweens::Kill(this);
}

// Without one

void SingleRewardBehaviour::Enable() {
    // The base already listens to the claim button, the only one needed here, so the open button
    // is just hidden.
    MultipleRewardBehaviour::Enable();
    commonData.openButton->Owner().SetActive(false);
    commonData.claimButton->Owner().SetActive(true);
    layoutHelper.PermormRewardsLayout(screen.SortingOrder(), false);
}

}  // namespace Trazzle
