#include "uikit/chests/UiScreenChestRoom.h"

#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::Scheduler;

static const Engine::ComponentClass<UiScreenChestRoom> component("UiScreenChestRoom");

void UiScreenChestRoom::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(noThanksGroup, rewardVideoAdvertisingButton, buttonsRoot, bestPrizeIcon, keysPanel, chestItem,
           chestTransform, moneyWidget, screenAutomaticHideDuration, chestsAppearanceOffset, noThanksDelay,
           noThanksFadeDuration, openChestSoundSettings, keysShowSoundSettings);
}

void UiScreenChestRoom::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(rewardVideoAdvertisingButton->OnSkipButtonClick, this, &UiScreenChestRoom::HideScreen);
    listening.To(rewardVideoAdvertisingButton->OnRewardedVideoButtonShow, this,
                 &UiScreenChestRoom::RewardVideoButton_OnRewardedVideoButtonShow);
}

// A new visit

void UiScreenChestRoom::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<ChestRoomSettings>(screenSettings);
    openedChests = 0;
    inInterstitialProgress = false;
    alreadyClosing = false;
    isOpen = true;
    moneyWidget->Initialize(settings->GetMoney());
    AddChests();
    DecidePrizes();
    bestPrizeIcon->SetPicture(bestPrize->Icon.Get());
    keysPanel->Owner().SetActive(false);
    buttonsRoot->SetActive(false);
    LetChestsAppear();
}

void UiScreenChestRoom::AddChests() {
    DropChests();
    for (int i = 0; i < ChestsCount; ++i) {
        ChestItem& chest = Engine::Instantiate(*chestItem, chestTransform.Get());
        chest.Initialize();
        chest.ChestAnimator().Owner().SetActive(false);
        chest.Button().OnClick.Add(this, [this, &chest] { Chest_OnClick(chest); });
        chests.push_back(&chest);
    }
}

void UiScreenChestRoom::DecidePrizes() {
    chestScreenItems = settings->CurrencyRewards;
    const auto hasPicture = [](const auto& reward) { return reward && reward->Icon; };
    if (chestScreenItems.size() != ChestsCount - 1 || !std::ranges::all_of(chestScreenItems, hasPicture))
        General::CustomDebug::LogError(
            "Settings are empty or have incorrect setup! Check UiScreenChestRoom chestPrizes list!");
    bestPrize = Reward::CreateFromPool(RewardsPoolSlot, settings->RewardsPoolLists);
    if (!bestPrize) bestPrize = Reward::Require(settings->GetCurrencyForBestReward());
    Engine::Random::Shared().Shuffle(chestScreenItems);
    const int place = std::clamp(settings->BestPrizeOpenIndex, 0, static_cast<int>(chestScreenItems.size()));
    chestScreenItems.insert(chestScreenItems.begin() + place, bestPrize);
}

void UiScreenChestRoom::LetChestsAppear() {
    Engine::Sequence appearance = Tweens::Sequence().Id(this).Unscaled();
    for (size_t i = 0; i < chests.size(); ++i) {
        chests[i]->TurnOffButtonUntilAnimationEvent();
        const auto appear = [&animator = chests[i]->ChestAnimator()] {
            animator.Owner().SetActive(true);
            animator.Initialize();  // while it was away it went on to where it rests
        };
        appearance.CallAt(chestsAppearanceOffset * static_cast<float>(i), chests[i].Get(), appear);
    }
    appearance.OnComplete(this, &UiScreenChestRoom::UpdatePanels);
}

// Opening a chest

bool UiScreenChestRoom::IsAnyOpening() const {
    return std::ranges::any_of(chests, [](const auto& chest) { return chest->IsOpening(); });
}

void UiScreenChestRoom::Chest_OnClick(ChestItem& chest) {
    if (IsAnyOpening() || chest.State() != ChestItemState::Closed) return;
    if (settings->GetKeys() < 1) return TryToShowInterstitialForKeys(chest);
    // The key and its prize are saved together.
    const Engine::PreferenceStore::Together together;
    OpenChest(chest);
    settings->AddKeys(-1);
    keysPanel->TrySpendKey();
}

void UiScreenChestRoom::TryToShowInterstitialForKeys(ChestItem& chest) {
    const auto controller = General::Services::GetService<IUiAdsController>();
    if (!controller || std::exchange(inInterstitialProgress, true)) return;
    const auto open = [this, &chest](AdActionResultType result) {
        inInterstitialProgress = false;
        if (result != AdActionResultType::Success || IsAnyOpening() || chest.State() != ChestItemState::Closed) return;
        OpenChest(chest);
        UpdatePanels();
    };
    controller->TryShowNineChestInterstitial({&chest, open});
}

// The prize is the player's before anything of it is seen.
void UiScreenChestRoom::OpenChest(ChestItem& chest) {
    const std::shared_ptr<Reward> prize = chestScreenItems.at(static_cast<size_t>(openedChests));
    ++openedChests;
    prize->Give(settings->OnClaimedCallback);
    openChestSoundSettings.Play();
    for (const auto& each : chests) each->Button().SetInteractable(false);
    chest.Open(prize->Icon.Get(), {this, [this, prize, &chest] { HandleOpened(chest, prize); }}, prize->Amount);
}

void UiScreenChestRoom::HandleOpened(const ChestItem& opened, const std::shared_ptr<Reward>& prize) {
    for (const auto& chest : chests) chest->Button().SetInteractable(chest->State() == ChestItemState::Closed);
    moneyWidget->Initialize(settings->GetMoney());
    if (prize->Amount > 0) moneyWidget->CreateVisualMoney(opened.Owner());
    if (prize == bestPrize) {
        ShowBestPrize();
    } else if (!IsAnyOpening()) {
        UpdatePanels();
    }
}

void UiScreenChestRoom::ShowBestPrize() {
    const auto unlock = PopupUnlockSettings::Of(*bestPrize, {this, &UiScreenChestRoom::UpdatePanels});
    if (!UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr)) UpdatePanels();
}

// Keys, and what there is without them

void UiScreenChestRoom::UpdatePanels() {
    UpdateKeys();
    UpdateButtons();
    if (openedChests < ChestsCount || IsAnyOpening() || std::exchange(alreadyClosing, true)) return;
    Scheduler::Instance().CallMethodWithDelay(this, {this, &UiScreenChestRoom::HideScreen}, screenAutomaticHideDuration,
                                              true);
}

void UiScreenChestRoom::UpdateKeys() {
    Engine::Node& panel = keysPanel->Owner();
    const int keys = settings->GetKeys();
    const bool isShown = panel.IsActiveSelf();
    const auto rest = [this] {
        keysPanel->Owner().SetActive(false);
        UpdateKeys();  // there may be new ones by now
    };
    if (keys < 1) return isShown ? keysPanel->Hide({this, rest}) : void();
    // Those for which there was no place come when the others are spent.
    if (isShown && !keysPanel->IsEmpty()) return;
    panel.SetActive(true);
    keysPanel->Show(keys);
    keysShowSoundSettings.Play();
}

void UiScreenChestRoom::UpdateButtons() {
    const bool isShown = openedChests < ChestsCount && settings->GetKeys() < 1;
    const bool wasShown = buttonsRoot->IsActiveSelf();
    buttonsRoot->SetActive(isShown);
    if (isShown) rewardVideoAdvertisingButton->Initialize(VideoPlacement);
    if (isShown && !wasShown) NoThanksButtonAppearance();
}

void UiScreenChestRoom::NoThanksButtonAppearance() {
    Tweens::Kill(noThanksGroup.Get());
    noThanksGroup->SetAlpha(0);
    noThanksGroup->SetInteractable(false);
    Tweens::Fade(*noThanksGroup, 1, noThanksFadeDuration)
        .Id(this)
        .Delay(noThanksDelay)
        .Unscaled()
        .OnStart(this, [this] { noThanksGroup->SetInteractable(true); });
}

void UiScreenChestRoom::RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType type) {
    if (type != AdActionResultType::Success) return;
    General::CommonEvents::SendAdVideoReward(VideoPlacement);
    settings->AddKeys(MaxKeysValue);
    Engine::PreferenceStore::SaveSoon();
    UpdatePanels();
}

// Leaving. The chests stay as long as they can be seen.

void UiScreenChestRoom::HideScreen() {
    if (!std::exchange(isOpen, false)) return;
    rewardVideoAdvertisingButton->StopRewardRequest();
    UiManager()->ScreenManager().HideCurrent(nullptr, {this, &UiScreenChestRoom::DropChests});
    settings->OnScreenHide();
}

void UiScreenChestRoom::DropChests() {
    for (const auto& chest : std::exchange(chests, {})) {
        chest->Owner().SetActive(false);
        chest->Owner().Destroy();
    }
}

}  // namespace Modules::UiKit
