#pragma once

#include "apphost/serialization/Serializers.h"
#include "apphost/storage/DataSource.h"
#include "apphost/storage/KeyValueStorage.h"

namespace Modules::Vantor::Storage {

// The entry of one data source in a key-value storage.
class DataSourceEntry {
public:
    DataSourceEntry(std::string key, std::shared_ptr<IKeyValueStorage> storage,
                    std::shared_ptr<Serialization::ISerializer> serializer);

    const std::string Key;
    const std::shared_ptr<Serialization::ISerializer> Serializer;
    const std::shared_ptr<IKeyValueStorage> Storage;

    // Both are false, with a line in the log, when it cannot be done.
    bool Read(const Serialization::ValueView& value) const;
    bool Write(const Serialization::ValueView& value) const;
};

// Keeps its model under a key.
template <class T>
class KeyValueDataSource final : public DataSource<T> {
public:
    KeyValueDataSource(std::string identifier, std::string key, std::shared_ptr<IKeyValueStorage> storage,
                       std::shared_ptr<Serialization::ISerializer> serializer)
        : DataSource<T>(std::move(identifier)), entry(std::move(key), std::move(storage), std::move(serializer)) {}

    const DataSourceEntry& Entry() const { return entry; }
    bool IsExists() const override { return entry.Storage->ContainsKey(entry.Key); }
    void Delete() override { entry.Storage->Remove(entry.Key); }
    // A model of its own; nothing when none is stored.
    std::shared_ptr<T> Peek() const {
        const std::shared_ptr<T> model = Read();
        if (model) model->OnAfterLoad();
        return model;
    }

protected:
    std::shared_ptr<T> LoadDataModel() override { return Read(); }
    bool SaveDataModel(const T& dataModel) override { return entry.Write(Serialization::ValueView(dataModel)); }

private:
    std::shared_ptr<T> Read() const {
        const auto model = std::make_shared<T>();
        return entry.Read(Serialization::ValueView(*model)) ? model : nullptr;
    }

    DataSourceEntry entry;
};

}  // namespace Modules::Vantor::Storage
