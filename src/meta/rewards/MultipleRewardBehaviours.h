/*
 * Declares the shared part of handing out several rewards and its two forms, with a chest and
 * without. The base listens to the claim button and keeps the rewards and their layout, while the
 * derived classes decide when that layout is shown. The buttons, the chest's parts and the screen
 * are borrowed by reference, so their owner must outlive each behaviour.
 */
#pragma once

#include "engine/ui/Button.h"
#include "levels/looks/AnimationActionHandler.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/UiRewardLayout.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

struct MultipleRewardScreenData {
    Engine::Ref<Engine::Button> claimButton;
    Engine::Ref<Engine::Button> openButton;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(claimButton, openButton); }
};

// What both ways to hand out several rewards share: they are put on when the player claims them.
class MultipleRewardBehaviour : public Engine::Tracked, public Ui::IUiBehaviour {
public:
    // The layout helper is declared before the rewards, so it is built from the parameter before
    // that is moved into the field. With the two fields swapped it would get a list already moved
    // from.
    MultipleRewardBehaviour(Rewards rewards, const MultipleRewardScreenData& commonData,
                            const std::vector<UiRewardLayout::Data>& layoutData, AnimatorScreen& screen)
        : commonData(commonData), screen(screen), layoutHelper(layoutData, rewards), rewards(std::move(rewards)) {}

    void Enable() override { buttons.To(commonData.claimButton->OnClick, this, &MultipleRewardBehaviour::Claim); }
    // Ends only this behaviour's own listening: the screen may disable one form right after
    // enabling the other, and both use the same claim button.
    void Disable() override { buttons.End(); }
    void Deinitialize() override;

protected:
    const MultipleRewardScreenData& commonData;
    AnimatorScreen& screen;
    UiRewardLayout layoutHelper;
    // Also carries the chest's open button, so one End cuts both.
    Engine::Listening buttons;

private:
    void Claim();

    Rewards rewards;
};

// From a chest, which the player opens.
class ChestRewardBehaviour final : public MultipleRewardBehaviour {
public:
    struct Data {
        Engine::Ref<Engine::SkeletonGraphic> chestAnimation;
        AnimationEffectPlayer animationEffectPlayer;
        Engine::Ref<Engine::Canvas> chestCanvas;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(chestAnimation, animationEffectPlayer, chestCanvas); }
    };

    ChestRewardBehaviour(ChestType chestType, Rewards rewards, const MultipleRewardScreenData& commonData, Data& data,
                         const std::vector<UiRewardLayout::Data>& layoutData, AnimatorScreen& screen);

    void Enable() override;
    void Disable() override;
    void Deinitialize() override;

private:
    int ChestOrder() const;
    void SetupChest();
    void Open();
    void ShowRewards();
    void StopEffects();
    // Lifts the effects to the same order as the chest's canvas.
    void Player_OnEventHappend(AnimationEffectPlayer& player) { player.SetSortingOrders(ChestOrder()); }

    ChestType chestType;
    // Not const, since opening the chest initializes the effect player inside it.
    Data& data;
    const ChestAnimationSettings& chestAnimationSettigs;
    Engine::Listening effects;
};

// At once.
class SingleRewardBehaviour final : public MultipleRewardBehaviour {
public:
    struct Data {
        void Fields(Engine::FieldVisitor&) {}
    };

    SingleRewardBehaviour(Rewards rewards, const MultipleRewardScreenData& commonData, const Data& data,
                          const std::vector<UiRewardLayout::Data>& layoutData, AnimatorScreen& screen)
        : MultipleRewardBehaviour(std::move(rewards), commonData, layoutData, screen), singleRewardData(data) {}

    void Enable() override;

private:
    [[maybe_unused]] Data singleRewardData;
};

}  // namespace Trazzle
