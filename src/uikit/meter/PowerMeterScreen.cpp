#include "uikit/meter/PowerMeterScreen.h"

#include <stdexcept>

#include "core/init/Scheduler.h"
#include "core/ioc/EventDispatcher.h"
#include "engine/scene/Template.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using General::EventDispatcher;

static const Engine::ComponentClass<PowerMeterScreen> flat("PowerMeterScreen");
static const Engine::ComponentClass<PowerMeter3DScreen> inSpace("PowerMeter3DScreen");

void PowerMeterScreenBase::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(moneyCounter, closeButton, freeHitButton, superHitRewardedButton, megaHitRewardedButton, hitSoundSettings,
           hitSoundDelays);
}

void PowerMeterScreenBase::Begin(std::shared_ptr<PowerMeterSettings> settings) {
    powerMeterSettings = std::move(settings);
    powerMeterService = std::make_shared<PowerMeterService>();
    isOpen = true;
    moneyCounter->Initialize(powerMeterSettings->GetMoney());
    for (const auto& button : {superHitRewardedButton, megaHitRewardedButton})
        button->Initialize(powerMeterSettings->Placement());
}

void PowerMeterScreenBase::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(freeHitButton->OnClick, this, [this] { Hit(0); });
    listening.To(closeButton->OnClick, this, &PowerMeterScreenBase::CloseButton_OnClick);
    FollowVideo(*superHitRewardedButton, 1);
    FollowVideo(*megaHitRewardedButton, 2);
    tokens = {EventDispatcher::Subscribe<PowerMeterOnHitStart>(
                  {this, [this](const PowerMeterOnHitStart&) { HideButtons(); }}),
              EventDispatcher::Subscribe<PowerMeterOnHitFinish>(
                  {this, [this](const PowerMeterOnHitFinish& hit) { PowerMeter_OnHitFinish(hit.hitCount); }})};
}

void PowerMeterScreenBase::OnDisabled() {
    for (const auto& token : std::exchange(tokens, {})) EventDispatcher::Unsubscribe(token);
    UiScreen::OnDisabled();
}

// A hit

void PowerMeterScreenBase::FollowVideo(RewardedVideoAdvertisingButton& button, int hitsBefore) {
    listening.To(button.OnSkipButtonClick, this, &PowerMeterScreenBase::CloseButton_OnClick);
    listening.To(button.OnSingleRewardedVideoButtonShow, this, [this, hitsBefore](AdActionResultType result) {
        if (result == AdActionResultType::Success) Hit(hitsBefore);
    });
}

// The reward is the player's before anything of it is seen. Each button hits once, however fast it is pressed.
void PowerMeterScreenBase::Hit(int hitsBefore) {
    if (powerMeterService->Hits() != hitsBefore) return;
    if (!powerMeterService->TryHit()) throw std::logic_error("There are no hits left");
    GetRewardItem(hitsBefore)->Give(powerMeterSettings->OnRewardGet);
    PlayHitSound(hitsBefore);
    EventDispatcher::Dispatch(PowerMeterOnHitStart(powerMeterService->Hits()));
}

void PowerMeterScreenBase::PlayHitSound(int hit) const {
    const auto index = static_cast<size_t>(hit);
    const SoundSettings& sound = hitSoundSettings.at(index);
    if (index >= hitSoundDelays.size()) return sound.Play();
    General::Scheduler::Instance().CallMethodWithDelay(this, {this, [&sound] { sound.Play(); }}, hitSoundDelays[index],
                                                       true);
}

void PowerMeterScreenBase::PowerMeter_OnHitFinish(int hits) {
    if (!isOpen) return;
    const std::shared_ptr<Reward> reward = GetRewardItem(hits - 1);
    const bool isSimple = reward->Type == RewardType::Currency || !reward->PreviewObject;
    const auto unlock =
        PopupUnlockSettings::Of(*reward, {this, &PowerMeterScreenBase::RewardTicketsPanel_OnPrepareClose});
    if (!UiManager()->PopupManager().Show<UiPopup>(isSimple ? UiPopupType::RewardTickets : UiPopupType::NewItemUnlock,
                                                   unlock, nullptr))
        RewardTicketsPanel_OnPrepareClose();
}

void PowerMeterScreenBase::RewardTicketsPanel_OnPrepareClose() {
    moneyCounter->SetValueWithBounce(powerMeterSettings->GetMoney());
    UpdateUi(powerMeterService->Hits());
}

// Buttons

void PowerMeterScreenBase::UpdateUi(int hits) {
    ShowButtons(hits);
    if (hits == powerMeterService->MaxHits()) Hide();
}

void PowerMeterScreenBase::ShowButtons(int hits) const {
    freeHitButton->Owner().SetActive(hits == 0);
    superHitRewardedButton->Owner().SetActive(hits == 1);
    megaHitRewardedButton->Owner().SetActive(hits == 2);
}

void PowerMeterScreenBase::CloseButton_OnClick() {
    superHitRewardedButton->StopRewardRequest();
    megaHitRewardedButton->StopRewardRequest();
    Hide();
}

void PowerMeterScreenBase::Hide() {
    if (!std::exchange(isOpen, false)) return;
    UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
    powerMeterSettings->OnScreenHide();
}

// In the canvas

void PowerMeterScreen::Fields(Engine::FieldVisitor& visit) {
    PowerMeterScreenBase::Fields(visit);
    FIELDS(powerMeterController);
}

void PowerMeterScreen::Initialize(Settings screenSettings, StateEvents stateEvents) {
    PowerMeterScreenBase::Initialize(screenSettings, std::move(stateEvents));
    const auto settings = RequireSettings<PowerMeterSettings>(screenSettings);
    Begin(settings);
    powerMeterController->Initialize(*settings, Service());
    UpdateUi(0);
}

std::shared_ptr<Reward> PowerMeterScreen::GetRewardItem(int rewardIndex) const {
    return powerMeterController->Rewards().at(static_cast<size_t>(rewardIndex));
}

// In space

void PowerMeter3DScreen::Fields(Engine::FieldVisitor& visit) {
    PowerMeterScreenBase::Fields(visit);
    FIELDS(powerMeterRoomBlueprint);
}

void PowerMeter3DScreen::Initialize(Settings screenSettings, StateEvents stateEvents) {
    PowerMeterScreenBase::Initialize(screenSettings, std::move(stateEvents));
    const auto settings = RequireSettings<PowerMeter3DSettings>(screenSettings);
    Begin(settings);
    if (powerMeterController) powerMeterController->Owner().Destroy();
    powerMeterController = &Engine::Instantiate(*powerMeterRoomBlueprint, settings->PowerMeterRoot.Get());
    powerMeterController->Initialize(*settings, Service(), PowerMeterType::Outline);
    UpdateUi(0);
}

void PowerMeter3DScreen::OnDisabled() {
    PowerMeterScreenBase::OnDisabled();
    if (powerMeterController) powerMeterController->Owner().Destroy();
    powerMeterController = nullptr;
}

std::shared_ptr<Reward> PowerMeter3DScreen::GetRewardItem(int rewardIndex) const {
    return powerMeterController->Rewards().at(static_cast<size_t>(rewardIndex));
}

}  // namespace Modules::UiKit
