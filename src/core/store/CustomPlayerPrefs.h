#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Enum.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/storage/RecordText.h"

namespace Modules::General {

// The typed front of the preference store. Writes stay in memory until the store is saved; a write can ask for that.
//
// What a reader can make no sense of, such as a member that a newer version knew, is put aside and logged, and the
// default holds: nothing that is saved may keep the game from starting.
class CustomPlayerPrefs {
public:
    using Key = std::string_view;
    using DateTime = Engine::DateTime;

    static void SetBool(Key key, bool value, bool isSaveImmediately = false) {
        SetInt(key, value ? 1 : 0, isSaveImmediately);
    }
    static void SetInt(Key key, int value, bool isSaveImmediately = false) {
        Engine::PreferenceStore::SetInt(key, value);
        SaveIf(isSaveImmediately);
    }
    static void SetFloat(Key key, float value, bool isSaveImmediately = false) {
        Engine::PreferenceStore::SetFloat(key, value);
        SaveIf(isSaveImmediately);
    }
    static void SetDouble(Key key, double value, bool isSaveImmediately = false);
    static void SetDateTime(Key key, DateTime value, bool isSaveImmediately = false) {
        SetString(key, std::to_string(value.ToBinary()), isSaveImmediately);
    }
    static void SetString(Key key, std::string_view value, bool isSaveImmediately = false) {
        Engine::PreferenceStore::SetString(key, value);
        SaveIf(isSaveImmediately);
    }
    // By name, so that members may get other numbers.
    template <Engine::NamedEnum E>
    static void SetEnumValue(Key key, E value, bool isSaveImmediately = false) {
        SetString(key, Engine::NameOf(value), isSaveImmediately);
    }
    // Records, lists and maps, in the form of saved records; an empty text for a null.
    template <class T>
    static void SetObjectValue(Key key, const T& value, bool saveImmediately = false) {
        const std::string text = Engine::RecordText::Write(value);
        SetString(key, text == "null" ? "" : text, saveImmediately);
    }

    static bool GetBool(Key key, bool defaultValue = false) { return GetInt(key, defaultValue ? 1 : 0) == 1; }
    static int GetInt(Key key, int defaultValue = 0) { return Engine::PreferenceStore::GetInt(key, defaultValue); }
    // Endless ones and those that are no number do not count.
    static float GetFloat(Key key, float defaultValue = 0);
    static double GetDouble(Key key, double defaultValue = 0);
    static DateTime GetDateTime(Key key, DateTime defaultValue = DateTime::MinValue());
    static std::string GetString(Key key, std::string_view defaultValue = {}) {
        return Engine::PreferenceStore::GetString(key, defaultValue);
    }
    template <Engine::NamedEnum E>
    static E GetEnumValue(Key key, E defaultValue = E()) {
        const std::string text = GetString(key);
        if (text.empty()) return defaultValue;
        const std::optional<E> value = Engine::ParseEnum<E>(text);
        if (!value) Engine::PreferenceStore::KeepUnreadable(key);
        return value.value_or(defaultValue);
    }
    // Nothing for an absent key or an empty text.
    template <class T>
    static std::optional<T> GetObjectValue(Key key) {
        const std::string text = GetString(key);
        if (text.empty()) return std::nullopt;
        std::optional<T> value(std::in_place);
        if (Engine::RecordText::Read(text, *value)) return value;
        Engine::PreferenceStore::KeepUnreadable(key);
        return std::nullopt;
    }
    template <class T>
    static T GetObjectValue(Key key, T defaultValue) {
        std::optional<T> value = GetObjectValue<T>(key);
        return value ? std::move(*value) : std::move(defaultValue);
    }

    static bool HasKey(Key key) { return Engine::PreferenceStore::Has(key); }
    // These two also save.
    static void DeleteKey(Key key);
    static void DeleteAll();
    static void Save() { Engine::PreferenceStore::Save(); }

private:
    static void SaveIf(bool isWanted) {
        if (isWanted) Save();
    }
};

// Texts under keys, for modules that choose where they are kept.
class IStorage {
public:
    virtual ~IStorage() = default;
    virtual void Initialize() {}
    virtual std::string Load(const std::string& key) = 0;
    virtual void Save(const std::string& key, const std::string& value) = 0;
    virtual void Remove(const std::string& key) = 0;
};

class StorageUtility {
public:
    static IStorage& Instance();
};

}  // namespace Modules::General
