#include "core/platform/RemoteAvailabilityService.h"

#include "core/ioc/Services.h"
#include "core/platform/SystemPopupService.h"
#include "core/store/CustomDebug.h"

namespace Modules::General {

void RemoteAvailabilityService::Register(Foundation::Ioc::IServiceContainer& container,
                                         Engine::Action<> onCompleteCallback,
                                         Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) {
    const auto availability = container.GetService<IRemoteAvailability>();
    if (!availability || availability->IsApplicationEnabled()) {
        CustomDebug::Log("Application is allowed to run");
        return onCompleteCallback();
    }
    if (const auto popups = Services::SystemPopupService()) {
        popups->ShowPopupWithoutButtons("Error", "Sorry, this game is unavailable in your country");
    }
    CustomDebug::LogError("Application is not allowed to run");
    onErrorCallback(*this, InitializationStatus::Failed);
}

}  // namespace Modules::General
