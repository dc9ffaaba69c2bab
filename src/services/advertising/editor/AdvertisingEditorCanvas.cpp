/*
 * Shows simulated advertisements and tells how they were closed. The Show methods fill the views
 * and store the hot keys of their module, and `currentModule` decides what the close button and
 * the hot keys act on. A full-screen advertisement does not close itself when its countdown ends;
 * the time left only decides the result of the close button. Every way of closing goes through
 * HideAdView. Show answers and hide events pass through the Scheduler, so callers get them after
 * their own call has returned.
 */
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

#include <cmath>

#include "core/init/Scheduler.h"
#include "engine/base/Clock.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/ui/EventSystem.h"

namespace Modules::Advertising {

static const Engine::ComponentClass<AdvertisingEditorCanvas> advertisingEditorCanvas("AdvertisingEditorCanvas");

ResourceSceneNode<AdvertisingEditorCanvas>& AdvertisingEditorCanvas::Blueprint() {
    static ResourceSceneNode<AdvertisingEditorCanvas> blueprint("AdvertisingEditorCanvas");
    return blueprint;
}

void AdvertisingEditorCanvas::OnCreated() {
    fullScreenAdView->SetActive(false);
    bannerView->Hide();
    // One that is locked just now counts, too: a second one would let every touch past the lock.
    if (Engine::Scene::FindAll<Engine::EventSystem>(true).empty()) Engine::Instantiate(*eventSystemBlueprint, &Owner());
    canvasScaler->SetReferenceSize(
        {static_cast<float>(Engine::Screen::Width()), static_cast<float>(Engine::Screen::Height())});
}

void AdvertisingEditorCanvas::OnEnabled() {
    // Runs at each enabling and so brings back the listener that CheckHotKeys takes away.
    listening.To(closeButton->OnClick, this, &AdvertisingEditorCanvas::CloseButton_OnClick);
}

void AdvertisingEditorCanvas::OnUpdate() {
    // Scaled time stands still when the time scale is zero, and with it both the countdown and the
    // delay of the close button.
    const float deltaTime =
        shouldTimersUseUnscaledDeltaTime ? Engine::Clock::UnscaledDeltaTime() : Engine::Clock::DeltaTime();
    interstitialCloseButtonTimer.CustomUpdate(deltaTime);
    timer.CustomUpdate(deltaTime);
    // Rounded up, so that 0 appears only when the time is really over: 4.2 seconds left read 5,
    // and 0.3 read 1.
    timerText->SetText(std::to_string(static_cast<int>(std::ceil(timer.RemainingTime()))));
    CheckHotKeys();
}

void AdvertisingEditorCanvas::ShowBanner(Text placementName, const CustomBannerSettings& bannerSettings,
                                         const ShowCallback& showCallback) {
    // The close button belongs to what covers the screen.
    if (!fullScreenAdView->IsActiveSelf()) currentModule = AdModule::Banner;
    moduleHotKeys.Set(AdModule::Banner, bannerSettings.hotKeys);
    bannerView->Show(bannerSettings, placementName);
    TellShown(showCallback);
}

void AdvertisingEditorCanvas::ShowInterstitial(Text placementName, const VideoSettings& videoSettings,
                                               const InterstitialSettings& moduleSettings,
                                               const ShowCallback& showCallback) {
    ChangeCloseButtonActivity(false);
    // Runs beside the countdown. With a delay of 5 and a duration of 30 seconds, the button comes
    // after 5, and a click before 30 still counts as a skip.
    interstitialCloseButtonTimer.ResetTimer(videoSettings.interstitialCloseButtonDelay,
                                            {this, [this] { ChangeCloseButtonActivity(true); }});
    ShowFullScreen(moduleSettings, placementName, videoSettings, showCallback);
}

void AdvertisingEditorCanvas::ShowRewardedVideo(Text placementName, const VideoSettings& videoSettings,
                                                const RewardedVideoSettings& moduleSettings,
                                                const ShowCallback& showCallback) {
    // An interstitial closed by a hot key before its delay was over has left the button hidden.
    ChangeCloseButtonActivity(true);
    ShowFullScreen(moduleSettings, placementName, videoSettings, showCallback);
}

void AdvertisingEditorCanvas::ShowFullScreen(const AdModuleSettings& moduleSettings, Text placementName,
                                             const VideoSettings& videoSettings, const ShowCallback& showCallback) {
    // From here on only this module's hot keys are looked at; those of a banner below it stay
    // stored but have no effect.
    currentModule = moduleSettings.ModuleType();
    moduleHotKeys.Set(currentModule, moduleSettings.hotKeys);
    shouldTimersUseUnscaledDeltaTime = videoSettings.shouldUseUnscaledDeltaTime;
    timer.ResetTimer(videoSettings.fullScreenAdDuration);
    fullScreenAdView->SetActive(true);
    fullScreenAdText->SetText(Engine::NameOf(currentModule));
    placementText->SetText(placementName);
    TellShown(showCallback);
}

void AdvertisingEditorCanvas::TellShown(const ShowCallback& showCallback) {
    // The lambda holds its own copy of the callback, because the caller's reference may be gone
    // when it runs.
    General::Scheduler::Instance().CallMethodWithDelay(
        this, {this, [showCallback] { showCallback(AdActionResultType::Success, 0, "", "adIdentifier"); }}, 0);
}

void AdvertisingEditorCanvas::HideAdView(AdModule module, AdActionResultType resultStatus) {
    switch (module) {
        case AdModule::RewardedVideo:
        case AdModule::Interstitial:
            fullScreenAdView->SetActive(false);
            break;
        case AdModule::Banner:
            bannerView->Hide();
            break;
        default:
            // Leaves before the event is scheduled, so listeners hear nothing of an unknown
            // module.
            General::CustomDebug::LogError("Try to hide advertising with unknown type!");
            return;
    }
    // Module and result are captured by value, since another advertisement may have changed
    // `currentModule` by the time the event is raised.
    General::Scheduler::Instance().CallMethodWithDelay(
        this, {this, [module, resultStatus] { OnEditorAdHide.Raise(module, resultStatus); }}, 0);
}

void AdvertisingEditorCanvas::ChangeCloseButtonActivity(bool isActive) { closeButton->Owner().SetActive(isActive); }

void AdvertisingEditorCanvas::CloseButton_OnClick() {
    HideAdView(currentModule, timer.RemainingTime() <= 0 ? AdActionResultType::Success : AdActionResultType::Skip);
    // Must follow the line above, which still reads the remaining time: with 3 seconds left the
    // result is Skip, with none it is Success.
    timer.ResetTimer(0);
}

void AdvertisingEditorCanvas::CheckHotKeys() {
    const auto* hotKeys = moduleHotKeys.Find(currentModule);
    // Before anything was shown the module is None, for which no keys are stored.
    if (!hotKeys) return;
    for (const AdCloseStatusHotKey& hotKey : *hotKeys) {
        if (!Engine::Input::IsDown(hotKey.hotkey)) continue;
        // Keeps a click from reporting a second result for the same advertisement.
        listening.NoMoreTo(closeButton->OnClick);
        // The key brings its own result, whatever the countdown says, so each outcome can be tried
        // without waiting.
        HideAdView(currentModule, hotKey.closeResultType);
        timer.ResetTimer(0);
    }
}

void AdvertisingEditorCanvas::Fields(Engine::FieldVisitor& visit) {
    FIELDS(closeButton, bannerView, fullScreenAdView, fullScreenAdText, timerText, placementText, eventSystemBlueprint,
           canvasScaler);
}

}  // namespace Modules::Advertising
