#pragma once

#include "core/ioc/IRegisterable.h"
#include "core/platform/AdvertisingRecords.h"

namespace Modules::General {
class IAdvertisingManager;
}

namespace Modules::UiKit {

// The moments at which the kit's screens may show an advertisement. Each calls back with what became of it.
class IUiAdsController {
public:
    using Callback = Engine::Action<General::Abstraction::AdActionResultType>;

    virtual ~IUiAdsController() = default;
    virtual void TryShowGalleryScreenShowInterstitial(Callback callback) = 0;
    virtual void TryShowGalleryScreenHideInterstitial(Callback callback) = 0;
    virtual void TryShowSettingsScreenShowInterstitial(Callback callback) = 0;
    virtual void TryShowSettingsScreenHideInterstitial(Callback callback) = 0;
    virtual void TryShowBeforeResultInterstitial(Callback callback) = 0;
    virtual void TryShowAfterResultInterstitial(Callback callback) = 0;
    virtual void TryShowInGameRestartInterstitial(Callback callback) = 0;
    virtual void TryShowNineChestInterstitial(Callback callback) = 0;
    virtual void TryShowResultRewardVideo(Callback callback) = 0;
    virtual void CustomUpdate(float deltaTime) = 0;
};

// Never has an advertisement: every screen goes on at once.
class FakeUiAdsController : public Engine::Tracked, public IUiAdsController {
public:
    void TryShowGalleryScreenShowInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowGalleryScreenHideInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowSettingsScreenShowInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowSettingsScreenHideInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowBeforeResultInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowAfterResultInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowInGameRestartInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowNineChestInterstitial(Callback callback) override { Refuse(callback); }
    void TryShowResultRewardVideo(Callback callback) override { Refuse(callback); }
    void CustomUpdate(float) override {}

private:
    static void Refuse(const Callback& callback) { callback(General::Abstraction::AdActionResultType::NotAvailable); }
};

// The one of the kit's start-up: it shows nothing either, but lets a video count as watched.
class UiAdsController : public FakeUiAdsController, public General::IRegisterable {
public:
    UiAdsController() = default;
    explicit UiAdsController(Foundation::Ioc::ServiceRef<General::IAdvertisingManager> advertisingManager)
        : advertisingManager(std::move(advertisingManager)) {}

    void TryShowResultRewardVideo(Callback callback) override {
        callback(General::Abstraction::AdActionResultType::Success);
    }

    int Order() const override { return 5; }
    int ServiceId() const override { return 5; }
    // Fails without an advertising service.
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) override;

private:
    Foundation::Ioc::ServiceRef<General::IAdvertisingManager> advertisingManager;
};

}  // namespace Modules::UiKit
