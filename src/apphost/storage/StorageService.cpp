#include "apphost/storage/StorageService.h"

#include <filesystem>

#include "apphost/Errors.h"
#include "apphost/interop/Java.h"
#include "engine/base/Format.h"
#include "engine/storage/DataFolder.h"

namespace Modules::Vantor::Storage {

using Foundation::Task;

namespace {

const InteropServices::JavaClass StorageServiceClass("org.vantor.foundation.storage.StorageService");

std::string Below(const std::string& folder, const char* name) {
    return (std::filesystem::path(folder) / name).string();
}

}  // namespace

void StorageServiceBase::OnAppPause() {
    if (dataSources) dataSources->SaveAll();
}

Task<> StorageServiceBase::RunAsync(const StorageServiceConfig& config) {
    dataSources = config.DataSources;
    dataSourceFactory = config.DataSourceFactory;
    return Task<>::FromResult();
}

std::string StorageServiceBase::GetScopeDefaultLocation(const std::string& rootPath, StorageScope scope) {
    switch (scope) {
        case StorageScope::Roaming:
            return Below(rootPath, RoamingDirectory);
        case StorageScope::Local:
            return Below(rootPath, LocalDirectory);
        case StorageScope::Cache:
            return Below(rootPath, CacheDirectory);
        case StorageScope::Undefined:
            break;
    }
    throw NotImplemented(Engine::Format("Unable to determine a root path for storage scope '${0}'", scope));
}

const std::string& StorageServiceAndroid::InternalStoragePath() {
    if (internalStoragePath.empty())
        internalStoragePath = StorageServiceClass.CallStaticString("getInternalStoragePath");
    return internalStoragePath;
}

const std::string& StorageServiceAndroid::CacheStoragePath() {
    if (cacheStoragePath.empty()) cacheStoragePath = StorageServiceClass.CallStaticString("getCacheStoragePath");
    return cacheStoragePath;
}

std::string StorageServiceAndroid::GetScopeLocation(StorageScope scope) {
    if (scope == StorageScope::Cache) return CacheStoragePath();
    const bool isKnown = scope == StorageScope::Roaming || scope == StorageScope::Local;
    return GetScopeDefaultLocation(isKnown ? InternalStoragePath() : std::string(), scope);
}

std::string StorageServiceGeneric::GetScopeLocation(StorageScope scope) {
    return GetScopeDefaultLocation(Engine::DataFolder::Path(), scope);
}

Task<> StorageServicePlugin::ConfigureAsync(IAppHost& appHost) {
    Ioc::IServiceContainer& container = appHost.ServiceContainer();
    if (InteropServices::JavaClass::IsThere()) {
        Ioc::AddSingletonService<StorageServiceAndroid, IStorageService>(container, Ioc::ServiceFactory(),
                                                                         Ioc::ServiceBindingOptions::Exclusive);
    } else {
        Ioc::AddSingletonService<StorageServiceGeneric, IStorageService>(container, Ioc::ServiceFactory(),
                                                                         Ioc::ServiceBindingOptions::Exclusive);
    }
    return Task<>::FromResult();
}

Task<> StorageServicePlugin::RunAsync(IAppHost& appHost) {
    const auto service = appHost.ServiceContainer().GetRequiredService<IStorageService>().As<StorageServiceBase>();
    if (!service) throw InvalidCast("The storage service is no StorageServiceBase.");
    appHost.AppLifecycleDispatcher().Add(service, Layer(), -1000);
    return service->RunAsync(*Config);
}

}  // namespace Modules::Vantor::Storage

namespace Modules::Vantor {

IAppHostBuilder& AddStorageService(IAppHostBuilder& appHostBuilder) {
    return appHostBuilder.AddPlugin(
        std::make_shared<Storage::StorageServicePlugin>(std::make_shared<Storage::StorageServiceConfig>()));
}

IAppHostBuilder& ConfigureStorageService(IAppHostBuilder& appHostBuilder,
                                         const std::function<void(Storage::StorageServiceConfig&)>& action) {
    const auto* plugin = appHostBuilder.GetPlugin<Storage::StorageServicePlugin>();
    if (!plugin) throw InvalidOperation("The application has no storage service to configure.");
    action(*plugin->Config);
    return appHostBuilder;
}

}  // namespace Modules::Vantor
