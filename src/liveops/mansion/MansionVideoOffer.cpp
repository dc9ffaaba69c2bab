#include "liveops/mansion/MansionVideoOffer.h"

#include "engine/storage/PreferenceStore.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "liveops/mansion/MansionRewardController.h"
#include "meta/proposals/CurrencyProposal.h"
#include "meta/proposals/PriceLook.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/time/TimerTextConverters.h"
#include "presentation/utility/TextExtensions.h"
#include "publisher/AD.h"
#include "services/advertising/AdsVideoPlaceKeys.h"

namespace Trazzle {

using Engine::Vector3;
using Modules::General::Abstraction::AdActionResultType;
using Ui::RewardedVideoButton;

static const Engine::ComponentClass<UiMansionHammerPropose> hammerPropose("UiMansionHammerPropose");
static const Engine::ComponentClass<UiMansionKeysPropose> keysPropose("UiMansionKeysPropose");

void MansionVideoOffer::Fields(Engine::FieldVisitor& visit) {
    FIELDS(root, adsButton, disabledRewardedVideoRoot, timerText);
}

MansionRewardPackSettings& MansionVideoOffer::Settings() { return *IngameData::Settings().mansionRewardPackSettings; }

std::string MansionVideoOffer::PlusText(const Reward& reward) {
    return "+" + FloatExtension::ToShortFormat(reward->value);
}

void MansionVideoOffer::PlayClick(const char* fxKey, const Engine::Component& button) {
    EffectManager::Instance()->PlaySystemOnce(fxKey, {}, {}, &button.Owner(), TransformMode::Local);
}

void MansionVideoOffer::Initialize() {
    const Video& video = VideoData();
    adsButton->Initialize(video.placement, RewardedVideoButton::AdModule::RewardedVideo, false, nullptr,
                          video.checksAtOnce);
    videos.To(adsButton->OnVideoShowEnded, this, &MansionVideoOffer::AdsButton_OnVideoShowEnded);
    refreshTimer = std::make_unique<RealtimeTimer>(video.timerKey, GameServices::Instance()->TimeValidator(), true);
    refreshTimer->SetTimeOverCallback({this, &MansionVideoOffer::RefreshVisual});
    if (refreshTimer->IsTimerActive()) refreshTimer->Initialize();
    RefreshVisual();
}

void MansionVideoOffer::Deinitialize() {
    videos.End();
    adsButton->Deinitialize();
    refreshTimer = nullptr;
}

void MansionVideoOffer::DeinitializeButtons() {
    IButtonsHolder::DeinitializeButtons();
    adsButton->DeinitializeButtons();
}

void MansionVideoOffer::OnUpdate() {
    if (refreshTimer) timerText->SetText(refreshTimer->ConvertTime(UsualUiTimerTimeConverter()));
}

void MansionVideoOffer::AdsButton_OnVideoShowEnded(AdActionResultType result) {
    PlayClick(VideoData().clickFx, *adsButton);
    if (result != AdActionResultType::Success) return;
    refreshTimer->Start(TimerCooldown());
    OnShouldReceiveReward.Raise(VideoReward());
    RefreshVisual();
}

// Hammers

void UiMansionHammerPropose::Fields(Engine::FieldVisitor& visit) {
    MansionVideoOffer::Fields(visit);
    FIELDS(currencyButton, currencyButtonPriceText, forCurrencyData, forVideoData);
}

const MansionVideoOffer::Video& UiMansionHammerPropose::VideoData() const {
    static const Video video{Qe::AdNames::Video_ExtraHammer, "mansion_hammers_propose_timer",
                             EffectKeys::FxGUICottageGetHammersClick, false};
    return video;
}

float UiMansionHammerPropose::TimerCooldown() const { return RemoteValues().mansionHammersProposeSecondsCooldown; }

void UiMansionHammerPropose::Initialize() {
    const Reward& hammers = Settings().hammersForCurrencyData;
    forCurrencyData.text->SetText(PlusText(hammers));
    currencyButtonPriceText->SetText(FloatExtension::ToShortFormat(hammers->price));
    PriceLook::SetPrice(*currencyButton, hammers->priceType, hammers->price);
    forVideoData.text->SetText(PlusText(Settings().hammersForVideoData));
    MansionVideoOffer::Initialize();
}

void UiMansionHammerPropose::InitializeButtons() {
    MansionVideoOffer::InitializeButtons();
    buttons.To(currencyButton->OnClick, this, &UiMansionHammerPropose::CurrencyButton_OnClick);
}

void UiMansionHammerPropose::RefreshVisual() {
    adsButton->RefreshAdState();
    // Who has just watched one sees when the next one comes.
    disabledRewardedVideoRoot->SetActive(!refreshTimer->IsTimeOver() && !adsButton->Owner().IsActiveSelf());
}

void UiMansionHammerPropose::CurrencyButton_OnClick() {
    DeinitializeButtons();
    EventSystemController::SetSystemEnabled(false, this);
    const Reward& reward = Settings().hammersForCurrencyData;
    const auto give = [this, &reward](bool isPaid) {
        if (isPaid) OnShouldReceiveReward.Raise(reward);
        InitializeButtons();
        EventSystemController::SetSystemEnabled(true, this);
    };
    {
        const Engine::PreferenceStore::Together together;
        CurrencyProposal(reward->price, reward->priceType).Propose({this, give});
    }
    PlayClick(EffectKeys::FxGUICottageGetHammersClick, *currencyButton);
}

bool UiMansionHammerPropose::TryFindReward(const RewardData& reward, Vector3& position) const {
    const bool isBought = &reward == Settings().hammersForCurrencyData.get();
    const bool isFound = isBought || &reward == Settings().hammersForVideoData.get();
    position = isFound ? (isBought ? forCurrencyData : forVideoData).icon->Position() : Vector3();
    return isFound;
}

// Keys

void UiMansionKeysPropose::Fields(Engine::FieldVisitor& visit) {
    MansionVideoOffer::Fields(visit);
    FIELDS(adsButtonReceiveText, freeButton, freeButtonReceiveText, rewardReceiveRoot);
}

const MansionVideoOffer::Video& UiMansionKeysPropose::VideoData() const {
    static const Video video{AdsVideoPlaceKeys::MansionKeys, "mansion_keys_propose_timer",
                             EffectKeys::FxGUIButtonNextClick, true};
    return video;
}

void UiMansionKeysPropose::Initialize() {
    adsButtonReceiveText->SetText(PlusText(Settings().keysForVideoData));
    freeButtonReceiveText->SetText(PlusText(Settings().freeKeysData));
    MansionVideoOffer::Initialize();
}

void UiMansionKeysPropose::InitializeButtons() {
    MansionVideoOffer::InitializeButtons();
    buttons.To(freeButton->OnClick, this, &UiMansionKeysPropose::ReceiveFreeKey);
}

void UiMansionKeysPropose::RefreshVisual() {
    const bool isWaiting = refreshTimer->IsTimerActive();
    adsButton->Owner().SetActive(!isWaiting);
    disabledRewardedVideoRoot->SetActive(isWaiting);
    freeButton->Owner().SetActive(false);
}

void UiMansionKeysPropose::ReceiveFreeKey() {
    Proposals().MansionRewardController().MarkFreeKeyReceived();
    RefreshVisual();
    OnShouldReceiveReward.Raise(Settings().freeKeysData);
}

void UiMansionKeysPropose::MarkFirstShowed() {
    Settings().freeKeysData->Open();
    Proposals().MansionRewardController().MarkFreeKeyReceived();
}

bool UiMansionKeysPropose::TryFindReward(const RewardData& reward, Vector3& position) const {
    const bool isFound = &reward == Settings().keysForVideoData.get() || &reward == Settings().freeKeysData.get();
    position = isFound ? rewardReceiveRoot->Position() : Vector3();
    return isFound;
}

}  // namespace Trazzle
