#include "uikit/core/UiManager.h"

#include "core/ioc/Services.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/storage/ContentCheck.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<UiManager> component("UiManager");

namespace {

Engine::Ref<UiManager> instance;

using Problems = Engine::ContentCheck::Problems;

template <class T>
void CheckItem(T& item, Problems& problems) {
    if (!item.HasCanvas()) problems.push_back("nothing of it is seen without its \"canvas\"");
}
const Engine::ContentCheck screenCheck([](UiScreen& screen, Problems& problems) { CheckItem(screen, problems); });
const Engine::ContentCheck popupCheck([](UiPopup& popup, Problems& problems) { CheckItem(popup, problems); });

template <class T>
void CheckNames(const UiBaseManager<T>& manager, Problems& problems) {
    for (const auto& [type, blueprint] : manager.ItemsBlueprints()) {
        if (blueprint && blueprint->ItemType() != type)
            problems.push_back(Engine::Format("\"{0}\" leads to a template with the itemType \"{1}\"", type.name,
                                              blueprint->ItemType().name));
    }
}
const Engine::ContentCheck managerCheck([](UiManager& manager, Problems& problems) {
    CheckNames<UiScreen>(manager.ScreenManager(), problems);
    CheckNames<UiPopup>(manager.PopupManager(), problems);
});

}  // namespace

UiManager* UiManager::Instance() { return instance.Get(); }

void UiManager::Fields(Engine::FieldVisitor& visit) { FIELDS(uiCamera, screenManager, popupManager, fadeComponent); }

void UiManager::OnCreated() {
    instance = this;
    screenManager->Initialize(uiCamera.Get());
    popupManager->Initialize(uiCamera.Get());
}

void UiManager::OnUpdate() {
    if (uiAdsController) uiAdsController->CustomUpdate(Engine::Clock::DeltaTime());
}

void UiManager::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                         Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) {
    uiAdsController = General::Services::GetService<IUiAdsController>();
    if (!uiAdsController) {
        Engine::Log::Error("The kit's UiManager needs an IUiAdsController, such as FakeUiAdsController");
        return onErrorCallback(*this, General::InitializationStatus::Failed);
    }
    Foundation::Ioc::CreateService<UiManager>(container, Foundation::Ioc::ServiceRef<UiManager>(this))
        .BindTo<IUiManager>()
        .AsSingleton();
    onCompleteCallback();
}

void UiManager::Initialize(AdvertisingManagerRef value) {
    uiAdvertisingInfo = std::move(value);
    const auto use = [this]<class T>(std::shared_ptr<T> controller) {
        uiAdsController = controller;
        General::Services::CreateServiceSingleton<IUiAdsController, T>(uiAdsController);
    };
    if (uiAdvertisingInfo) {
        use(std::make_shared<UiKit::UiAdsController>(uiAdvertisingInfo));
    } else {
        use(std::make_shared<FakeUiAdsController>());
    }
}

void UiManager::Show(const std::string& type, std::shared_ptr<IScreenSettings> screenSettings,
                     std::shared_ptr<IScreenStateEvents> screenStateEvents) {
    if (screenManager->ContainsItem(type)) {
        screenManager->Show<UiScreen>(type, std::move(screenSettings), std::move(screenStateEvents));
    } else {
        popupManager->Show<UiPopup>(type, std::move(screenSettings), std::move(screenStateEvents));
    }
}

void UiManager::Hide(const std::string& type, const Engine::Action<>& hideCallback,
                     const Engine::Action<>& hiddenCallback) {
    if (screenManager->ContainsItem(type)) {
        screenManager->HideCurrent(hideCallback, hiddenCallback);
    } else {
        popupManager->HideCurrent(hideCallback, hiddenCallback);
    }
}

void UiManager::FadeInOut(Engine::Action<> inCallback, Engine::Action<> outCallback) {
    FadeIn({this, [this, inCallback = std::move(inCallback), outCallback = std::move(outCallback)] {
                inCallback();
                FadeOut(outCallback);
            }});
}

}  // namespace Modules::UiKit
