/*
 * Puts data sources together from a name, a place, a storage and a serializer. The short overloads
 * fill in names and paths and hand over to the full ones, which call the protected makers for the
 * parts. A derived factory thus changes storages and forms without touching the templates, which
 * could not be virtual. Nothing is loaded here; that waits for Load.
 */
#pragma once

#include "apphost/storage/FileSystemDataSource.h"
#include "apphost/storage/KeyValueDataSource.h"

namespace Modules::Vantor::Storage {

// Makes data sources for whoever does not care where and how. Another factory may choose other storages and forms.
class IDataSourceFactory {
public:
    virtual ~IDataSourceFactory() = default;

    // In a file that is named like the source. All sources are named like their models when no name is given.
    template <class T>
    std::shared_ptr<IDataSource<T>> CreateDefaultDataSource(std::string identifier = {}) const {
        // The identifier is settled before the path is made from it: "Profile" gives
        // "Profile.dat". Left empty, it would give ".dat" for all classes.
        if (identifier.empty()) identifier = DataSourceUtilities::GetIdentifierFromType<T>();
        return CreateDefaultFileSystemDataSource<T>(identifier, DataSourceUtilities::GetPathFromIdentifier(identifier));
    }
    template <class T>
    std::shared_ptr<IDataSource<T>> CreateDefaultKeyValueDataSource(std::string identifier, std::string key) const {
        return std::make_shared<KeyValueDataSource<T>>(std::move(identifier), std::move(key), MakeKeyValueStorage(),
                                                       MakeKeyValueSerializer());
    }
    template <class T>
    std::shared_ptr<IDataSource<T>> CreateDefaultKeyValueDataSource(std::string key) const {
        // Two arguments lead to the overload above, not back to this one.
        return CreateDefaultKeyValueDataSource<T>({}, std::move(key));
    }
    template <class T>
    std::shared_ptr<IDataSource<T>> CreateDefaultFileSystemDataSource(
        std::string path, StorageScope scope = StorageScope::Roaming) const {
        // The empty identifier is replaced by the model's name in the constructor of DataSource.
        return CreateDefaultFileSystemDataSource<T>({}, std::move(path), scope);
    }
    template <class T>
    std::shared_ptr<IDataSource<T>> CreateDefaultFileSystemDataSource(
        std::string identifier, std::string path, StorageScope scope = StorageScope::Roaming) const {
        // No backup mode is passed, so the default KeepPreviousCopy applies. With an absolute path
        // the scope is dropped and becomes Undefined.
        return std::make_shared<FileSystemDataSource<T>>(std::move(identifier), std::move(path),
                                                         MakeFileSystemStorage(), MakeFileSerializer(), scope);
    }

protected:
    // The makers are asked anew for a new source; an override that returns one shared object makes
    // the sources share it.
    virtual std::shared_ptr<IFileSystemStorage> MakeFileSystemStorage() const = 0;
    virtual std::shared_ptr<Serialization::ISerializer> MakeFileSerializer() const = 0;
    virtual std::shared_ptr<IKeyValueStorage> MakeKeyValueStorage() const = 0;
    virtual std::shared_ptr<Serialization::ISerializer> MakeKeyValueSerializer() const = 0;
};

// BSON files with a backup; JSON in the preferences.
class DataSourceFactory final : public IDataSourceFactory {
protected:
    std::shared_ptr<IFileSystemStorage> MakeFileSystemStorage() const override {
        return std::make_shared<CommonFileSystemStorage>();
    }
    std::shared_ptr<Serialization::ISerializer> MakeFileSerializer() const override {
        return std::make_shared<Serialization::JsonkitBsonSerializer>();
    }
    std::shared_ptr<IKeyValueStorage> MakeKeyValueStorage() const override {
        return std::make_shared<PlayerPrefsStorage>();
    }
    std::shared_ptr<Serialization::ISerializer> MakeKeyValueSerializer() const override {
        return std::make_shared<Serialization::JsonkitJsonSerializer>();
    }
};

}  // namespace Modules::Vantor::Storage
