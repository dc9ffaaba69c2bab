#pragma once

#include <string>

namespace Modules::Vantor {

class IAppHostBuilder;

namespace Storage {

class IDataSourceFactory;
class IDataSourceHub;
enum class StorageScope;

// Where an application keeps its data.
class IStorageService {
public:
    virtual ~IStorageService() = default;
    // Both are there once the plugins have run.
    virtual IDataSourceHub* DataSources() const = 0;
    virtual IDataSourceFactory* DataSourceFactory() const = 0;
    // A whole path.
    virtual std::string GetScopeLocation(StorageScope scope) = 0;
};

}  // namespace Storage

IAppHostBuilder& AddStorageService(IAppHostBuilder& appHostBuilder);

}  // namespace Modules::Vantor
