#pragma once

#include "uikit/core/FadeComponent.h"
#include "uikit/core/UiAdsController.h"
#include "uikit/core/UiPopupManager.h"
#include "uikit/core/UiScreenManager.h"

namespace Modules::UiKit {

// The kit's screens and popups, by name.
class IUiManager {
public:
    using AdvertisingManagerRef = Foundation::Ioc::ServiceRef<General::IAdvertisingManager>;
    using AdsControllerRef = Foundation::Ioc::ServiceRef<IUiAdsController>;

    virtual ~IUiManager() = default;
    virtual AdvertisingManagerRef UiAdvertisingInfo() const = 0;
    virtual void SetUiAdvertisingInfo(AdvertisingManagerRef value) = 0;
    virtual UiScreenManager& ScreenManager() const = 0;
    virtual UiPopupManager& PopupManager() const = 0;
    virtual AdsControllerRef UiAdsController() const = 0;
    virtual void SetUiAdsController(AdsControllerRef value) = 0;
    virtual Engine::Camera* UiCamera() const = 0;

    // Makes the advertisement hooks anew: those that show nothing at all without an advertising service.
    virtual void Initialize(AdvertisingManagerRef uiAdvertisingInfo) = 0;
    // A popup, unless there is a screen of that name.
    virtual void Show(const std::string& type, std::shared_ptr<IScreenSettings> screenSettings,
                      std::shared_ptr<IScreenStateEvents> screenStateEvents) = 0;
    // The name only tells whether it is the screen or the topmost popup that goes.
    virtual void Hide(const std::string& type, const Engine::Action<>& hideCallback,
                      const Engine::Action<>& hiddenCallback) = 0;
    virtual void FadeIn(Engine::Action<> callback) = 0;
    virtual void FadeOut(Engine::Action<> callback) = 0;
    // Covers everything, calls back, and uncovers it.
    virtual void FadeInOut(Engine::Action<> inCallback, Engine::Action<> outCallback) = 0;
};

// The root of the kit, made once at the start.
class UiManager : public Engine::Component, public IUiManager, public General::IRegisterable {
public:
    // Nothing before it was made.
    static UiManager* Instance();

    AdvertisingManagerRef UiAdvertisingInfo() const override { return uiAdvertisingInfo; }
    void SetUiAdvertisingInfo(AdvertisingManagerRef value) override { uiAdvertisingInfo = std::move(value); }
    UiScreenManager& ScreenManager() const override { return *screenManager; }
    UiPopupManager& PopupManager() const override { return *popupManager; }
    AdsControllerRef UiAdsController() const override { return uiAdsController; }
    void SetUiAdsController(AdsControllerRef value) override { uiAdsController = std::move(value); }
    Engine::Camera* UiCamera() const override { return uiCamera.Get(); }

    void Initialize(AdvertisingManagerRef uiAdvertisingInfo) override;
    void Show(const std::string& type, std::shared_ptr<IScreenSettings> screenSettings,
              std::shared_ptr<IScreenStateEvents> screenStateEvents) override;
    void Hide(const std::string& type, const Engine::Action<>& hideCallback,
              const Engine::Action<>& hiddenCallback) override;
    void FadeIn(Engine::Action<> callback) override { fadeComponent->FadeIn(std::move(callback)); }
    void FadeOut(Engine::Action<> callback) override { fadeComponent->FadeOut(std::move(callback)); }
    void FadeInOut(Engine::Action<> inCallback, Engine::Action<> outCallback) override;

    int Order() const override { return 23; }
    int ServiceId() const override { return 23; }
    // Fails without advertisement hooks.
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) override;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<Engine::Camera> uiCamera;
    Engine::Ref<UiScreenManager> screenManager;
    Engine::Ref<UiPopupManager> popupManager;
    Engine::Ref<FadeComponent> fadeComponent;
    AdvertisingManagerRef uiAdvertisingInfo;
    AdsControllerRef uiAdsController;
};

}  // namespace Modules::UiKit
