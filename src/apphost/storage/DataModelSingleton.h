#pragma once

#include "apphost/host/AppHost.h"
#include "apphost/storage/StorageService.h"

namespace Modules::Vantor::Storage {

// A model that loads itself when it is first asked for, and is saved with the active host's other data:
//     struct Profile : DataModelSingleton<Profile> { ... };
//     Profile::Instance().name = "Tom";
template <class T>
class DataModelSingleton : public DataModel {
public:
    static T& Instance() {
        // Another host keeps its data elsewhere, and saves only what it has loaded itself.
        const std::shared_ptr<IAppHost>& active = AppHost::Instance();
        if (!instance || (active && host.lock() != active)) {
            instance = Load();
            host = active;
        }
        return *instance;
    }
    // The next one who asks gets it from its place again.
    void Close() override {
        const std::shared_ptr<DataModel> keep = this->weak_from_this().lock();
        std::shared_ptr<void> source;
        if (DataSource() && AppHost::Instance()) {
            IDataSourceHub& all = Hub();
            source = all.GetDataSource(DataSource()->Identifier());
            all.Remove(*DataSource());
        }
        DataModel::Close();
        instance = nullptr;
    }

private:
    static IStorageService& Service() {
        if (!AppHost::Instance()) throw InvalidOperation("Without an active host nothing can be loaded.");
        return AppHost::Instance()->StorageService();
    }
    static IDataSourceHub& Hub() {
        IDataSourceHub* sources = Service().DataSources();
        if (!sources) throw InvalidOperation("The storage does not run yet. Ask for data from RunAsync on.");
        return *sources;
    }
    static std::shared_ptr<T> Load() {
        std::shared_ptr<IDataSource<T>> source = Hub().template GetDataSource<T>();
        if (!source) {
            source = Service().DataSourceFactory()->template CreateDefaultDataSource<T>();
            Hub().Add(source);
        }
        source->Load();
        return std::static_pointer_cast<T>(source->DataModel()->shared_from_this());
    }

    static inline std::shared_ptr<T> instance;
    static inline std::weak_ptr<IAppHost> host;  // for which it was loaded
};

}  // namespace Modules::Vantor::Storage
