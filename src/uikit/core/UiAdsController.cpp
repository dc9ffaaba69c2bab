#include "uikit/core/UiAdsController.h"

#include "core/ioc/FluentDescriptor.h"

namespace Modules::UiKit {

// PROVISIONAL: registers also without an advertising service.
void UiAdsController::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                               Engine::Action<General::IRegisterable&, General::InitializationStatus>) {
    Foundation::Ioc::CreateService<UiAdsController>(container, Foundation::Ioc::ServiceRef<UiAdsController>(this))
        .BindTo<IUiAdsController>()
        .AsSingleton();
    onCompleteCallback();
}

}  // namespace Modules::UiKit
