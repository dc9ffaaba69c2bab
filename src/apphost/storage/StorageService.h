#pragma once

#include "apphost/host/IAppHost.h"
#include "apphost/host/IStorageService.h"
#include "apphost/storage/DataSourceFactory.h"
#include "apphost/storage/DataSourceHub.h"

namespace Modules::Vantor::Storage {

// What an application may choose before it starts.
struct StorageServiceConfig {
    const std::shared_ptr<IDataSourceHub> DataSources = std::make_shared<DataSourceHub>();
    std::shared_ptr<IDataSourceFactory> DataSourceFactory = std::make_shared<Storage::DataSourceFactory>();
};

// Saves all data sources when the application pauses.
class StorageServiceBase : public Engine::Tracked, public IStorageService, public IAppLifecycleHandler {
public:
    static constexpr const char* RoamingDirectory = "Roaming";
    static constexpr const char* LocalDirectory = "Local";
    static constexpr const char* CacheDirectory = "Cache";

    IDataSourceHub* DataSources() const override { return dataSources.get(); }
    IDataSourceFactory* DataSourceFactory() const override { return dataSourceFactory.get(); }
    void OnAppLaunch() override {}
    void OnAppResume() override {}
    void OnAppPause() override;
    // Others may have changed their data when they heard of the end.
    void OnAppQuit() override { StorageServiceBase::OnAppPause(); }
    virtual Foundation::Task<> RunAsync(const StorageServiceConfig& config);

protected:
    static std::string GetScopeDefaultLocation(const std::string& rootPath, StorageScope scope);

private:
    std::shared_ptr<IDataSourceHub> dataSources;
    std::shared_ptr<IDataSourceFactory> dataSourceFactory;
};

// In the folders that the Java side names.
class StorageServiceAndroid final : public StorageServiceBase {
public:
    std::string GetScopeLocation(StorageScope scope) override;

private:
    const std::string& InternalStoragePath();
    const std::string& CacheStoragePath();

    std::string internalStoragePath;
    std::string cacheStoragePath;
};

// In the engine's data folder, the cache included.
class StorageServiceGeneric final : public StorageServiceBase {
public:
    std::string GetScopeLocation(StorageScope scope) override;
};

class StorageServicePlugin final : public IAppHostPlugin {
public:
    explicit StorageServicePlugin(std::shared_ptr<StorageServiceConfig> config) : Config(std::move(config)) {}

    const std::shared_ptr<StorageServiceConfig> Config;

    AppHostLayer Layer() const override { return AppHostLayer::PostInternal; }
    void Setup(IAppHostBuilder&) override {}
    Foundation::Task<> ConfigureAsync(IAppHost& appHost) override;
    Foundation::Task<> RunAsync(IAppHost& appHost) override;
};

}  // namespace Modules::Vantor::Storage

namespace Modules::Vantor {

// Calls the action at once. Only for a builder that has the storage service.
IAppHostBuilder& ConfigureStorageService(IAppHostBuilder& appHostBuilder,
                                         const std::function<void(Storage::StorageServiceConfig&)>& action);

}  // namespace Modules::Vantor
