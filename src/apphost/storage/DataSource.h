#pragma once

#include <memory>
#include <string>
#include <typeinfo>

#include "engine/base/Tracked.h"

// An object of an application and the place in which it is kept.
namespace Modules::Vantor::Storage {

class DataModel;
template <class T>
class DataSource;

// Without a type it is the face that all data sources share.
template <class T = void>
class IDataSource;

template <>
class IDataSource<void> {
public:
    virtual ~IDataSource() = default;
    virtual const std::string& Identifier() const = 0;
    // Nothing until it is loaded.
    virtual Storage::DataModel* DataModel() const = 0;
    virtual const std::type_info& DataModelType() const = 0;
    virtual bool IsLoaded() const = 0;
    // Whether something is stored.
    virtual bool IsExists() const = 0;
    // Begins anew when nothing is stored, or nothing that can be read.
    virtual void Load() = 0;
    // False when nothing is loaded, or it could not be stored.
    virtual bool Save() = 0;
    // Removes what is stored; a loaded model stays.
    virtual void Delete() = 0;
    // Lets go of the model.
    virtual void Close(bool save = true) = 0;
};

template <class T>
class IDataSource : public IDataSource<> {
public:
    T* DataModel() const override = 0;
};

// An object that is kept. Classes below it name what is saved in their Fields.
class DataModel : public Engine::Tracked, public std::enable_shared_from_this<DataModel> {
public:
    // Where it came from; nothing for one that was not loaded, or whose source is gone.
    IDataSource<>* DataSource() const { return dataSource.Get(); }
    virtual void OnAfterLoad() {}
    virtual void OnBeforeSave() {}
    // Saves it, too.
    virtual void Close();
    bool Save();

private:
    template <class T>
    friend class Storage::DataSource;
    Engine::Ref<IDataSource<>> dataSource;
};

struct DataSourceUtilities {
    // The name of the class alone.
    static std::string GetIdentifierFromType(const std::type_info& type);
    template <class T>
    static std::string GetIdentifierFromType() {
        return GetIdentifierFromType(typeid(T));
    }
    static std::string GetPathFromIdentifier(const std::string& identifier) { return identifier + ".dat"; }
};

// What all have in common but the place.
template <class T>
class DataSource : public Engine::Tracked, public IDataSource<T> {
public:
    // Named after its model when no name is given.
    explicit DataSource(std::string identifier)
        : identifier(identifier.empty() ? DataSourceUtilities::GetIdentifierFromType<T>() : std::move(identifier)) {}

    const std::string& Identifier() const override { return identifier; }
    T* DataModel() const override { return model.get(); }
    const std::type_info& DataModelType() const override { return typeid(T); }
    bool IsLoaded() const override { return model != nullptr; }

    void Load() override {
        if (model) return;
        std::shared_ptr<T> loaded = LoadDataModel();
        if (!loaded) loaded = std::make_shared<T>();
        loaded->OnAfterLoad();
        loaded->dataSource = this;
        model = std::move(loaded);
    }
    bool Save() override {
        if (!model) return false;
        const std::shared_ptr<T> saved = model;
        saved->OnBeforeSave();
        return SaveDataModel(*saved);
    }
    void Close(bool save = true) override {
        if (!model) return;
        if (save) Save();
        model = nullptr;
    }

protected:
    virtual std::shared_ptr<T> LoadDataModel() = 0;
    virtual bool SaveDataModel(const T& dataModel) = 0;

private:
    std::string identifier;
    std::shared_ptr<T> model;
};

}  // namespace Modules::Vantor::Storage
