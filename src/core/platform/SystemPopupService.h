#pragma once

#include <string>

#include "core/ioc/IRegisterable.h"

namespace Modules::General {

class ILocalizationManager {
public:
    virtual ~ILocalizationManager() = default;
    virtual std::string LocalizedStringOrSource(const std::string& text) const = 0;
};

// The device's own popups. A desktop has none: every call keeps its checks and shows nothing.
class LLSystemPopupManager {
public:
    // The first call counts.
    static void Initialize(Engine::Ref<ILocalizationManager> manager);
    static void ShowPopupWithoutButtons(const std::string& title, const std::string& message);
    static void HidePopupWithoutButtons();
    static void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                          Engine::Action<> callback = nullptr);
    static void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message,
                                        const std::string& firstButtonTitle, const std::string& secondButtonTitle,
                                        Engine::Action<> firstButtonCallback = nullptr,
                                        Engine::Action<> secondButtonCallback = nullptr, bool isVerticalLayout = true);

    // For the native layer: keeps a button's callback under a name, which is empty for none, until the button is
    // reported.
    static std::string RegisterCallback(const Engine::Action<>& callback);
    static void PopUpManagerCallback(const std::string& callbackName);
};

class ISystemPopupService {
public:
    virtual ~ISystemPopupService() = default;
    virtual void ShowPopupWithoutButtons(const std::string& title, const std::string& message) = 0;
    virtual void HidePopupWithoutButtons() = 0;
    virtual void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                           Engine::Action<> callback = nullptr) = 0;
    virtual void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message,
                                         const std::string& firstButtonTitle, const std::string& secondButtonTitle,
                                         Engine::Action<> firstButtonCallback = nullptr,
                                         Engine::Action<> secondButtonCallback = nullptr,
                                         bool isVerticalLayout = true) = 0;
};

class SystemPopupService final : public Engine::Tracked, public ISystemPopupService, public IRegisterable {
public:
    int Order() const override { return -300; }
    int ServiceId() const override { return 300; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) override;

    void ShowPopupWithoutButtons(const std::string& title, const std::string& message) override;
    void HidePopupWithoutButtons() override;
    void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                   Engine::Action<> callback) override;
    void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message,
                                 const std::string& firstButtonTitle, const std::string& secondButtonTitle,
                                 Engine::Action<> firstButtonCallback, Engine::Action<> secondButtonCallback,
                                 bool isVerticalLayout) override;
};

}  // namespace Modules::General
