#include "core/platform/SystemPopupService.h"

#include <unordered_map>

#include "core/ioc/FluentDescriptor.h"
#include "engine/base/Guid.h"

namespace Modules::General {

namespace {

bool isInitialized = false;
Engine::Ref<ILocalizationManager> localizationManager;
std::unordered_map<std::string, Engine::Action<>> sendersCallback;

void CheckInitialized() {
    if (!isInitialized) throw Foundation::InvalidOperation("LLSystemPopupManager: You need to Initialize() it first!");
}

// As the player reads it.
std::string CheckText(const std::string& text) {
    return text.empty() || !localizationManager ? text : localizationManager->LocalizedStringOrSource(text);
}

}  // namespace

void LLSystemPopupManager::Initialize(Engine::Ref<ILocalizationManager> manager) {
    if (isInitialized) return;
    localizationManager = manager;
    isInitialized = true;
}

void LLSystemPopupManager::ShowPopupWithoutButtons(const std::string& title, const std::string& message) {
    CheckInitialized();
    CheckText(title);
    CheckText(message);
}
void LLSystemPopupManager::HidePopupWithoutButtons() { CheckInitialized(); }
void LLSystemPopupManager::ShowPopUp(const std::string&, const std::string&, const std::string&, Engine::Action<>) {
    CheckInitialized();
}
void LLSystemPopupManager::ShowPopUpWithTwoButtons(const std::string&, const std::string&, const std::string&,
                                                   const std::string&, Engine::Action<>, Engine::Action<>, bool) {
    CheckInitialized();
}

std::string LLSystemPopupManager::RegisterCallback(const Engine::Action<>& callback) {
    if (!callback) return {};
    const std::string name = Engine::Guid::New().Text();
    sendersCallback[name] = callback;
    return name;
}

void LLSystemPopupManager::PopUpManagerCallback(const std::string& callbackName) {
    const auto entry = sendersCallback.extract(callbackName);
    if (entry) entry.mapped()();
}

void SystemPopupService::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                                  Engine::Action<IRegisterable&, InitializationStatus>) {
    LLSystemPopupManager::Initialize(nullptr);
    Foundation::Ioc::CreateService<SystemPopupService>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<ISystemPopupService>()
        .AsSingleton();
    onCompleteCallback();
}

void SystemPopupService::ShowPopupWithoutButtons(const std::string& title, const std::string& message) {
    LLSystemPopupManager::ShowPopupWithoutButtons(title, message);
}
void SystemPopupService::HidePopupWithoutButtons() { LLSystemPopupManager::HidePopupWithoutButtons(); }
void SystemPopupService::ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                                   Engine::Action<> callback) {
    LLSystemPopupManager::ShowPopUp(title, message, buttonTitle, callback);
}
void SystemPopupService::ShowPopUpWithTwoButtons(const std::string& title, const std::string& message,
                                                 const std::string& firstButtonTitle,
                                                 const std::string& secondButtonTitle,
                                                 Engine::Action<> firstButtonCallback,
                                                 Engine::Action<> secondButtonCallback, bool isVerticalLayout) {
    LLSystemPopupManager::ShowPopUpWithTwoButtons(title, message, firstButtonTitle, secondButtonTitle,
                                                  firstButtonCallback, secondButtonCallback, isVerticalLayout);
}

}  // namespace Modules::General
