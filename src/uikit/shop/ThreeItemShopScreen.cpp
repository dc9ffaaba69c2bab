#include "uikit/shop/ThreeItemShopScreen.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/scene/Template.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<ThreeItemShopScreenBase> component("ThreeItemShopScreen");

static constexpr float fadeTime = 0.3f;

void ThreeItemShopScreenBase::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(shopViewBlueprint, buttonClose, moneyWidget, slots, slotsCanvasGroup, continueButton, continueCanvasGroup);
}

void ThreeItemShopScreenBase::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = nullptr;
    isOpen = true;
    // Without settings there is nothing to buy, but a way out.
    if (!screenSettings) return Show(*slotsCanvasGroup, false);
    settings = RequireSettings<ThreeItemShopScreenSettings>(screenSettings);
    moneyWidget->Initialize(settings->GetMoney());
    const Rewards rewards = ChooseRewards();
    for (size_t i = 0; i < SlotsCount; ++i) {
        ThreeItemShopRewardInfo& info = settings->RewardInfos.at(i);
        info.reward = rewards[i];
        info.isAds = info.reward->Type == RewardType::Currency || i == SlotsCount - 1;
        slots.at(i)->Init(info, {this, [this](ThreeItemShopRewardInfo& opened) { RewardSlot_OnOpen(opened); }},
                          settings->GetMoney, settings->SpendMoney, settings->Placement());
    }
    if (!shopView) shopView = &Engine::Instantiate(*shopViewBlueprint, settings->Root.Get());
    Tweens::Kill(this);
    Show(*slotsCanvasGroup, true);
    Show(*continueCanvasGroup, false);
}

// What comes from the pool lies on the last card first, then on the first one, then in the middle.
ThreeItemShopScreenBase::Rewards ThreeItemShopScreenBase::ChooseRewards() const {
    Rewards drawn;
    for (int i = SlotsCount - 1; i >= 0; --i) {
        drawn[static_cast<size_t>(i)] = Reward::CreateFromPool(RewardsPoolMetaPrefix + std::to_string(i + 1),
                                                               settings->GetRewardsPoolListsSlot(i), true);
    }
    const auto other = [this](int slot) { return Reward::Require(settings->GetRewardForSlot(slot)); };
    const auto& [first, second, third] = drawn;
    if (first && second && third) return drawn;
    if (first && second) return {first, other(2), second};
    if (first && third) return {first, other(1), third};
    if (second && third) return {second, other(0), third};
    if (first) return {other(2), other(1), first};
    if (second) return {other(0), other(2), second};
    if (third) return {other(0), other(1), third};
    return {other(0), other(1), other(2)};
}

void ThreeItemShopScreenBase::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(buttonClose->OnClick, this, [this] { ButtonClose_OnClick(); });
    listening.To(continueButton->OnClick, this, [this] { ButtonClose_OnClick(); });
    if (shopView) shopView->Owner().SetActive(true);
}

void ThreeItemShopScreenBase::OnDisabled() {
    if (shopView) shopView->Owner().SetActive(false);
    UiScreen::OnDisabled();
}

void ThreeItemShopScreenBase::OnDestroyed() {
    if (shopView) shopView->Owner().Destroy();
    UiScreen::OnDestroyed();
}

// Buying. The reward is the player's before anything of it is seen.

void ThreeItemShopScreenBase::RewardSlot_OnOpen(ThreeItemShopRewardInfo& info) {
    info.reward->Give(settings->OnOpen);
    for (const auto& slot : slots) slot->RefreshLabels();
    moneyWidget->SetMoneyCount(settings->GetMoney());
    const auto react = [this] { ReactOnUnlock(); };
    const auto unlock = PopupUnlockSettings::Of(*info.reward, {this, react});
    if (!UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr)) react();
}

void ThreeItemShopScreenBase::ReactOnUnlock() {
    shopView->PlayBuyingAnimation();
    const auto isDone = [](const auto& slot) { return slot->IsOpened() || !slot->CanBeOpened(); };
    if (!std::ranges::all_of(slots, isDone)) return;
    slotsCanvasGroup->SetInteractable(false);
    Tweens::Fade(*slotsCanvasGroup, 0, fadeTime).Id(this).Unscaled().OnComplete(this, &ThreeItemShopScreenBase::OfferToContinue);
}

void ThreeItemShopScreenBase::OfferToContinue() {
    Show(*slotsCanvasGroup, false);
    Show(*continueCanvasGroup, true);
    continueCanvasGroup->SetAlpha(0);
    Tweens::Fade(*continueCanvasGroup, 1, fadeTime).Id(this).Unscaled();
}

void ThreeItemShopScreenBase::Show(Engine::CanvasGroup& group, bool isShown) {
    group.SetAlpha(isShown ? 1.0f : 0.0f);
    group.SetInteractable(isShown);
    group.Owner().SetActive(isShown);
}

void ThreeItemShopScreenBase::ButtonClose_OnClick() {
    if (!std::exchange(isOpen, false)) return;
    if (settings) settings->OnClose();
    UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
}

}  // namespace Modules::UiKit
