#pragma once

#include <vector>

#include "apphost/Errors.h"
#include "apphost/storage/DataSource.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "engine/base/OrderedMap.h"

namespace Modules::Vantor::Storage {

using DataSourcePointer = std::shared_ptr<IDataSource<>>;

// The data sources of an application, by their identifiers, in the order in which they came.
class IDataSourceHub {
public:
    virtual ~IDataSourceHub() = default;
    virtual bool Contains(const std::string& identifier) const = 0;
    virtual bool Remove(const std::string& identifier) = 0;
    // Nothing for an unknown one.
    virtual DataSourcePointer GetDataSource(const std::string& identifier) const = 0;
    // Each goes through all, and tells at the end what went wrong.
    virtual void SaveAll() = 0;
    virtual void CloseAll(bool save = true) = 0;
    virtual void DeleteAll() = 0;

    virtual int Count() const = 0;
    virtual void Add(const DataSourcePointer& dataSource) = 0;
    virtual void Clear() = 0;
    // Both mean this very object.
    virtual bool Contains(const IDataSource<>& dataSource) const = 0;
    virtual bool Remove(const IDataSource<>& dataSource) = 0;
    virtual std::vector<DataSourcePointer> All() const = 0;

    // Throws for an unknown one.
    IDataSource<>& operator[](const std::string& identifier) const;
    // By the name of its model when none is given. Throws when it keeps another class of models.
    template <class T>
    std::shared_ptr<IDataSource<T>> GetDataSource(const std::string& identifier = {}) const {
        const DataSourcePointer found =
            GetDataSource(identifier.empty() ? DataSourceUtilities::GetIdentifierFromType<T>() : identifier);
        const auto typed = std::dynamic_pointer_cast<IDataSource<T>>(found);
        if (found && !typed)
            throw InvalidCast("Unable to reinterpret a data source of type " +
                              TypeNameHelper::GetTypeDisplayName(found.get()) + " as data source of type " +
                              TypeNameHelper::GetTypeDisplayName<IDataSource<T>>());
        return typed;
    }
};

class DataSourceHub final : public IDataSourceHub {
public:
    using IDataSourceHub::GetDataSource;
    bool Contains(const std::string& identifier) const override { return dataSources.Contains(identifier); }
    bool Remove(const std::string& identifier) override { return dataSources.Remove(identifier); }
    DataSourcePointer GetDataSource(const std::string& identifier) const override;
    void SaveAll() override;
    void CloseAll(bool save = true) override;
    void DeleteAll() override;
    int Count() const override { return static_cast<int>(dataSources.Count()); }
    void Add(const DataSourcePointer& dataSource) override;
    void Clear() override { dataSources.Clear(); }
    bool Contains(const IDataSource<>& dataSource) const override;
    bool Remove(const IDataSource<>& dataSource) override;
    std::vector<DataSourcePointer> All() const override;

private:
    template <class Work>
    void ForAll(const char* method, Work work) const;

    Engine::OrderedMap<std::string, DataSourcePointer> dataSources;
};

}  // namespace Modules::Vantor::Storage
