/*
 * Simulates banners, interstitials and rewarded videos with delays and a canvas in place of a
 * network. Initialize schedules a first load, which sets isAvailable; a successful show clears it,
 * and a hide reported by the canvas schedules the next load. The template holds this cycle, while
 * the class for each kind supplies its settings, its availability accessors and the canvas call
 * that shows it. Results of a show come back through ShowCallback, hides through the canvas event
 * OnEditorAdHide, which all kinds share.
 */
#pragma once

#include "core/init/Scheduler.h"
#include "services/advertising/AdvertisingService.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

namespace Modules::Advertising {

// The life of a simulated advertisement of one kind: loaded after a while, shown, hidden, loaded anew.
template <class Base>
class AdvertisingEditorModule : public Base, public IAdsInitializer {
public:
    using Text = const std::string&;

    AdvertisingEditorModule(IAdvertisingService& service, const AdvertisingEditorSettings& settings)
        : Base(service), settings(settings) {
        // The event is static, so each module hears the hides of every kind and picks out its own
        // in the handler.
        AdvertisingEditorCanvas::OnEditorAdHide.Add(this, &AdvertisingEditorModule::Canvas_OnEditorAdHide);
    }

    void Initialize() override { RespondLater(ModuleSettings().firstLoadDelay); }

    void Invoke_OnAdRespond(int delay, AdActionResultType result, Text error, Text id) override {
        // Set before Base is told, so that whatever Base calls in turn already finds the
        // advertisement available.
        if (result == AdActionResultType::Success) isAvailable = true;
        Base::Invoke_OnAdRespond(delay, result, error, id);
    }
    void Invoke_OnAdShow(AdActionResultType result, int delay, Text error, Text id) override {
        // A show that failed leaves the flag alone, so the loaded advertisement can still be
        // shown.
        if (result == AdActionResultType::Success) isAvailable = false;
        Base::Invoke_OnAdShow(result, delay, error, id);
    }

protected:
    virtual const AdModuleSettings& ModuleSettings() const = 0;
    AdvertisingEditorCanvas::ShowCallback ShowCallback() { return {this, &AdvertisingEditorModule::Invoke_OnAdShow}; }

    // Held by reference, so the settings must outlive the module. Delays are read when a load is
    // scheduled, so a changed one counts from the next load on.
    const AdvertisingEditorSettings& settings;
    bool isAvailable = false;

private:
    void RespondLater(int delay) {
        auto& scheduler = General::Scheduler::Instance();
        // The delay serves twice, as the wait and as the figure reported with the response. A
        // simulated load has no failing case: the result is Success, without error or id.
        scheduler.CallMethodWithDelay(
            dynamic_cast<General::Scheduler*>(&scheduler),
            {this, [this, delay] { Invoke_OnAdRespond(delay, AdActionResultType::Success, "", ""); }},
            static_cast<float>(delay));
    }
    void Canvas_OnEditorAdHide(AdModule module, AdActionResultType resultStatus) {
        if (module != this->Module()) return;
        this->Invoke_OnAdHide(resultStatus, "", "adIdentifier");
        // Loads anew whatever the result of the hide was. With the default reloadDelay of 2, the
        // next response comes two seconds after it.
        RespondLater(ModuleSettings().reloadDelay);
    }
};

class AdvertisingEditorBannerModuleImplementor final : public AdvertisingEditorModule<BannerModuleImplementor> {
public:
    using AdvertisingEditorModule::AdvertisingEditorModule;
    bool IsBannerAvailable() const override { return isAvailable; }
    // Writes the flag directly, past the cycle of loading and showing; no load is scheduled.
    void SetBannerAvailable(bool value) override { isAvailable = value; }
    void ShowBanner(Text placementName) override {
        AdvertisingEditorCanvas::Blueprint().Instance()->ShowBanner(placementName, settings.customBannerSettings,
                                                                    ShowCallback());
    }
    void HideBanner() override {
        // Changes no state of the module. The next load is scheduled only once OnEditorAdHide
        // reports a hidden banner.
        AdvertisingEditorCanvas::Blueprint().Instance()->HideAdView(AdModule::Banner, AdActionResultType::Success);
    }

private:
    const AdModuleSettings& ModuleSettings() const override { return settings.customBannerSettings; }
};

class AdvertisingEditorInterstitialModuleImplementor final
    : public AdvertisingEditorModule<InterstitialModuleImplementor> {
public:
    using AdvertisingEditorModule::AdvertisingEditorModule;
    bool IsInterstitialAvailable() const override { return isAvailable; }
    void SetInterstitialAvailable(bool value) override { isAvailable = value; }
    void ShowInterstitial(Text placementName) override {
        // The video settings are shared with rewarded videos; delays and hot keys are the
        // interstitial's own.
        AdvertisingEditorCanvas::Blueprint().Instance()->ShowInterstitial(
            placementName, settings.videoSettings, settings.interstitialModuleSettings, ShowCallback());
    }

private:
    const AdModuleSettings& ModuleSettings() const override { return settings.interstitialModuleSettings; }
};

class AdvertisingEditorRewardedVideoModuleImplementor final
    : public AdvertisingEditorModule<RewardedVideoModuleImplementor> {
public:
    using AdvertisingEditorModule::AdvertisingEditorModule;
    bool IsVideoAvailable() const override { return isAvailable; }
    void SetVideoAvailable(bool value) override { isAvailable = value; }
    void ShowVideo(Text placementName) override {
        AdvertisingEditorCanvas::Blueprint().Instance()->ShowRewardedVideo(
            placementName, settings.videoSettings, settings.rewardedVideoModuleSettings, ShowCallback());
    }

private:
    const AdModuleSettings& ModuleSettings() const override { return settings.rewardedVideoModuleSettings; }
};

}  // namespace Modules::Advertising
