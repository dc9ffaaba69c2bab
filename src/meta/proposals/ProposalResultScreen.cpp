#include "meta/proposals/ProposalResultScreen.h"

#include "core/store/CustomDebug.h"
#include "engine/storage/PreferenceStore.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "meta/proposals/CurrencyProposal.h"
#include "meta/proposals/ShopResultElement.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

static CommonRewardSettings& Settings() { return *IngameData::Settings().commonRewardSettings; }

void ProposalResultScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(nextButton, resultShopElements, skipText, skipRoot);
}

void ProposalResultScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    uiHudTop->ShowBalances({CurrencyType::RollBones});
}

void ProposalResultScreen::Deinitialize() {
    RewardReceiveScreen::Deinitialize();
    for (const auto& element : resultShopElements) element->Deinitialize();
    currentReward.clear();
    uiHudTop->DeinitializeCurrencyRefresh();
}

void ProposalResultScreen::InitializeButtons() {
    buttons.To(nextButton->OnClick, this, [this] {
        DeinitializeButtons();
        Hide();
    });
}

void ProposalResultScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    for (const auto& element : resultShopElements) element->DeinitializeButtons();
}

void ProposalResultScreen::Show() {
    RewardReceiveScreen::Show();
    nextButton->SetInteractable(false);
    SetSkipAlpha(0);
    Settings().SkipRootAlphaAnimation().Play({this, &ProposalResultScreen::SetSkipAlpha}, this,
                                             {this, [this] { nextButton->SetInteractable(true); }});
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SHOPENTER);
    Qe::AD::OpenBanner();
}

void ProposalResultScreen::Hide() {
    Qe::AD::CloseBanner();
    RewardReceiveScreen::Hide();
}

void ProposalResultScreen::HideImmediately() {
    Qe::AD::CloseBanner();
    RewardReceiveScreen::HideImmediately();
}

void ProposalResultScreen::SetSkipAlpha(float value) { skipRoot->SetAlpha(value); }

void ProposalResultScreen::SetReward(const Rewards& pack) {
    currentReward = pack;
    if (pack.size() != resultShopElements.size()) {
        Modules::General::CustomDebug::LogFormat("Reward pack and UI cells length not equal in {0}", Owner().Name());
        return Hide();
    }
    for (size_t i = 0; i < pack.size(); ++i) {
        if (!pack[i]) continue;
        ShopResultElement& element = *resultShopElements[i];
        element.Initialize(pack[i]);
        element.InitializeVideoButton();
        element.InitializeButtons();
        buttons.To(element.OnShouldReceive, this, &ProposalResultScreen::Element_OnShouldReceive);
    }
    ShowWayOut(*nextButton, *skipText, false);
}

Engine::Vector3 ProposalResultScreen::GetCurrencyStartPosition(const RewardData& reward) const {
    for (const auto& element : resultShopElements) {
        if (element->RewardData().get() == &reward) return element->RewardIconPosition();
    }
    return {};
}

// Taking

void ProposalResultScreen::Element_OnShouldReceive(UiRewardElement& element,
                                                   UiRewardElement::RecievePlacement placement) {
    const Engine::PreferenceStore::Together together;
    const RewardRef reward = element.RewardData();
    if (element.IsForCurrency()) {
        bool isPaid = false;
        CurrencyProposal(reward->price, reward->priceType).Propose([&isPaid](bool result) { isPaid = result; });
        if (!isPaid) return;
    }
    if (placement == UiRewardElement::RecievePlacement::ForVideo)
        Modules::General::CommonEvents::SendAdVideoReward(element.AdsPlacement());
    RecurringRewardController::AnswerOffer();
    Give(element);
}

// It is the player's before anything of it is seen, and can't be taken again while it flies.
void ProposalResultScreen::Give(UiRewardElement& element) {
    element.DeinitializeButtons();
    const RewardRef reward = element.RewardData();
    const Engine::Action<> claim(this, [this, reward, place = Engine::Ref<UiRewardElement>(&element)] {
        place->SetState(UiRewardElement::State::Received);
        ShowWayOut(*nextButton, *skipText, true);
        OnShouldRewardReceive.Raise(reward);
    });
    if (reward->Type() == RewardType::Currency) return OnShouldApplyReward(reward, claim);
    reward->Open();
    reward->Apply();
    claim();
}

}  // namespace Trazzle
