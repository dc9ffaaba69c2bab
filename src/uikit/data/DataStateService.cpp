#include "uikit/data/DataStateService.h"

#include "core/ioc/Services.h"

namespace Modules::UiKit {

using General::Services;

IDataStateService& DataStateService::Instance() {
    static Services::ServiceRef<IDataStateService> instance;
    if (!instance) instance = Services::GetService<IDataStateService>();
    if (!instance) {
        instance = std::make_shared<DataStateService>();
        Services::CreateServiceSingleton<IDataStateService, DataStateService>(instance);
    }
    return *instance;
}

void DataStateService::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                                Engine::Action<IRegisterable&, General::InitializationStatus>) {
    if (!container.GetService<IDataStateService>()) {
        Foundation::Ioc::CreateService<DataStateService>(container, Foundation::Ioc::ServiceRef(this))
            .BindTo<IDataStateService>()
            .AsSingleton();
    }
    onCompleteCallback();
}

void DataStateService::Remove(std::string_view path) {
    Engine::PreferenceStore::Delete(path);
    state.Remove(path);
}

}  // namespace Modules::UiKit
