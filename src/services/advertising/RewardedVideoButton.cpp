/*
 * Runs a button that asks for an advertisement and reports how it ended. Initialize stores the
 * placement and starts the periodic check, which shows or hides the whole node by availability. It
 * does not connect the clicks: InitializeButtons does, and has to be called before a press counts.
 * A press disconnects them until HandleShown gets the answer, so one press makes one request.
 */
#include "services/advertising/RewardedVideoButton.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentCheck.h"
#include "engine/ui/UiImage.h"
#include "game/SceneActorLifecycle.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Trazzle::Ui {

using Modules::General::Services;

static const Engine::ComponentClass<RewardedVideoButton> component("RewardedVideoButton");

static const Engine::ContentCheck check([](RewardedVideoButton& button, Engine::ContentCheck::Problems& problems) {
    const auto isCamera = [](const Engine::UiImage* image) {
        return image->Picture() && image->Picture()->Name() == "icon_video";
    };
    if (std::ranges::none_of(button.Owner().GetAllBelow<Engine::UiImage>(true), isCamera))
        problems.emplace_back("a button that starts a video shows the camera, art/ui/icon_video");
});

// One that was never shown gets no callbacks, so it cannot leave the event anywhere else.
RewardedVideoButton::~RewardedVideoButton() {
    while (checksCount-- > 0) SceneActorLifecycle::OnFixedUpdate.Remove(periodicCheck);
}

void RewardedVideoButton::Initialize(std::string adPlacement, AdModule module, bool isAutoRefresh,
                                     Engine::Node* companion, bool checkAdReadyNow) {
    placement = std::move(adPlacement);
    adModule = module;
    autoRefresh = isAutoRefresh;
    hideObject = companion;
    if (checkAdReadyNow) RefreshAdState();
    periodicCheck = {this, &RewardedVideoButton::SceneActorLifecycle_OnFixedUpdate};
    SceneActorLifecycle::OnFixedUpdate.Add(periodicCheck);
    // The destructor removes as many subscriptions as are counted here. With two of them each step
    // is added twice, so the 5 seconds are over after about 2.5.
    ++checksCount;
}

void RewardedVideoButton::Deinitialize() {
    isPromiseKept = nullptr;
    CancelAdShowRequest();
    Engine::Tweens::Kill(this);
}

// A request already sent goes on: its answer still reaches HandleShown, and IsWatched stays true
// until then.
void RewardedVideoButton::CancelAdShowRequest() {
    ShowLoading(false);
    InitializeButtons();
}

void RewardedVideoButton::InitializeButtons() {
    clicks.To(button->OnClick, this, &RewardedVideoButton::Button_OnClick);
}

void RewardedVideoButton::OnUpdate() {
    if (isPromiseKept) button->SetInteractable(isPromiseKept());
}

void RewardedVideoButton::SceneActorLifecycle_OnFixedUpdate(float deltaTime) {
    // Driven by a global event and not by OnUpdate, so that a button which RefreshAdState has
    // hidden goes on looking and can come back.
    if (!autoRefresh || (secondsAutoRefresh += deltaTime) <= SecondsBetweenChecks) return;
    RefreshAdState();
    secondsAutoRefresh = 0;
}

bool RewardedVideoButton::CanShowVideo() const {
    return Services::AdvertisingManager()->IsAdModuleByPlacementAvailable(adModule, placement);
}

void RewardedVideoButton::RefreshAdState() {
    const bool isShown = CanShowVideo();
    Owner().SetActive(isShown);
    if (hideObject) hideObject->SetActive(isShown);
}

void RewardedVideoButton::Button_OnClick() {
    // Asked again, because OnUpdate sets the button's state only once a frame and the promise may
    // have lapsed since.
    if (isPromiseKept && !isPromiseKept()) return;
    DeinitializeButtons();
    ShowLoading(true);
    // Set before the request: if the answer came within the call, setting it afterwards would
    // leave it on for good.
    isWatched = true;
    const auto onShown = [self = Engine::Ref<RewardedVideoButton>(this)](AdActionResultType result) {
        // The button may be destroyed before the answer comes, hence the tracked reference instead
        // of a bare `this`.
        if (self) return self->HandleShown(result);
        Modules::General::CustomDebug::Log("Rewarded video button is null on showed callback");
    };
    Services::AdvertisingManager()->TryShowAdByModule(adModule, placement, onShown);
}

void RewardedVideoButton::ShowLoading(bool isLoading) {
    // The old sign goes first, so two never lie on each other. If the template is missing there is
    // no sign, but the request goes on.
    if (loading) loading->Destroy();
    const auto* blueprint = isLoading ? Engine::Assets::Load<Engine::Node>("screens/video_loading") : nullptr;
    loading = blueprint ? &Engine::Instantiate(*blueprint, &Owner()) : nullptr;
}

void RewardedVideoButton::HandleShown(AdActionResultType result) {
    ShowLoading(false);
    isWatched = false;
    if (result == AdActionResultType::NotAvailable) UiScreenManager::Instance()->ShowPopup(OkPopupType::NoVideo);
    if (result == AdActionResultType::Skip) UiScreenManager::Instance()->ShowPopup(OkPopupType::NotCompleteVideo);
    InitializeButtons();
    // Raised last, so that listeners find the clicks connected and IsWatched false, and may ask
    // for the next video.
    OnVideoShowEnded.Raise(result);
}

}  // namespace Trazzle::Ui
