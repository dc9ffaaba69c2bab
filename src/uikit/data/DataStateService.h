#pragma once

#include "core/ioc/IRegisterable.h"
#include "engine/storage/JsonReader.h"
#include "engine/storage/JsonWriter.h"
#include "engine/storage/PreferenceStore.h"
#include "uikit/data/DataState.h"

namespace Modules::UiKit {

// Values by path, in memory. Those that are written through are found again in the next run.
class IDataStateService {
public:
    virtual ~IDataStateService() = default;

    // Looks for the path in the preference store when it is not in memory yet. Numbers and texts fall back to the given
    // value, everything else to an empty one.
    template <class T>
    T Get(std::string_view path, T defaultValue = T()) {
        T value{};
        if (State().TryGet(path, value)) return value;
        State().Set(path, Load(path, std::move(defaultValue)));
        return State().Get<T>(path);
    }
    // In memory only.
    template <class T>
    bool TryGet(std::string_view path, T& value) {
        return State().TryGet(path, value);
    }
    template <class T>
    void Set(std::string_view path, T value, bool writeToPrefs) {
        if (writeToPrefs) Save(path, value);
        State().Set(path, std::move(value));
    }
    virtual void Remove(std::string_view path) = 0;

    virtual DataState& State() = 0;

private:
    using Store = Engine::PreferenceStore;

    template <class T>
    static void Save(std::string_view path, const T& value) {
        if constexpr (std::is_same_v<T, int>) {
            Store::SetInt(path, value);
        } else if constexpr (std::is_same_v<T, float>) {
            Store::SetFloat(path, value);
        } else if constexpr (std::is_same_v<T, std::string>) {
            Store::SetString(path, value);
        } else {
            Store::SetString(path, Engine::JsonWriter::Write(value));
        }
    }
    template <class T>
    static T Load(std::string_view path, T defaultValue) {
        if constexpr (std::is_same_v<T, int>) {
            return Store::GetInt(path, defaultValue);
        } else if constexpr (std::is_same_v<T, float>) {
            return Store::GetFloat(path, defaultValue);
        } else if constexpr (std::is_same_v<T, std::string>) {
            return Store::GetString(path, defaultValue);
        } else {
            T value{};
            const std::string json = Store::GetString(path);
            if (!json.empty() && !Engine::JsonReader::Read(json, value)) Store::KeepUnreadable(path);
            return value;
        }
    }
};

class DataStateService final : public Engine::Tracked, public IDataStateService, public General::IRegisterable {
public:
    // The registered one, or a new one.
    static IDataStateService& Instance();

    int Order() const override { return 667; }
    int ServiceId() const override { return 667; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, General::InitializationStatus> onErrorCallback) override;

    void Remove(std::string_view path) override;
    DataState& State() override { return state; }

private:
    DataState state;
};

}  // namespace Modules::UiKit
