#include "uikit/core/UiAdsController.h"

#include "core/ioc/Services.h"
#include "engine/base/Log.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Modules::UiKit {

void UiAdsController::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                               Engine::Action<General::IRegisterable&, General::InitializationStatus> onErrorCallback) {
    advertisingManager = General::Services::GetService<General::IAdvertisingManager>();
    if (!advertisingManager) {
        Engine::Log::Error(
            "The kit's UiAdsController needs an IAdvertisingManager. A game without videos registers a "
            "FakeUiAdsController as IUiAdsController in its place");
        return onErrorCallback(*this, General::InitializationStatus::Failed);
    }
    Foundation::Ioc::CreateService<UiAdsController>(container, Foundation::Ioc::ServiceRef<UiAdsController>(this))
        .BindTo<IUiAdsController>()
        .AsSingleton();
    onCompleteCallback();
}

}  // namespace Modules::UiKit
