#include "core/store/CustomPlayerPrefs.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

namespace Modules::General {

namespace {

template <class T>
bool Parse(const std::string& text, T& value) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size();
}

class PlayerPrefsStorage final : public IStorage {
public:
    std::string Load(const std::string& key) override { return CustomPlayerPrefs::GetString(key); }
    void Save(const std::string& key, const std::string& value) override { CustomPlayerPrefs::SetString(key, value); }
    void Remove(const std::string& key) override { CustomPlayerPrefs::DeleteKey(key); }
};

}  // namespace

void CustomPlayerPrefs::SetDouble(Key key, double value, bool isSaveImmediately) {
    SetString(key, fmt::format("{:.17G}", value), isSaveImmediately);
}

float CustomPlayerPrefs::GetFloat(Key key, float defaultValue) {
    const float value = Engine::PreferenceStore::GetFloat(key, defaultValue);
    if (std::isfinite(value)) return value;
    Engine::PreferenceStore::KeepUnreadable(key);
    return defaultValue;
}

double CustomPlayerPrefs::GetDouble(Key key, double defaultValue) {
    const std::string text = GetString(key);
    double value = 0;
    if (text.empty()) return defaultValue;
    if (Parse(text, value) && std::isfinite(value)) return value;
    Engine::PreferenceStore::KeepUnreadable(key);
    return defaultValue;
}

Engine::DateTime CustomPlayerPrefs::GetDateTime(Key key, DateTime defaultValue) {
    const std::string* text = Engine::PreferenceStore::FindString(key);  // timers ask every frame
    if (!text || text->empty()) return defaultValue;
    int64_t packed = 0;
    if (Parse(*text, packed)) {
        try {
            return DateTime::FromBinary(packed);
        } catch (const std::out_of_range&) {  // a number, but no date
        }
    }
    Engine::PreferenceStore::KeepUnreadable(key);
    return defaultValue;
}

void CustomPlayerPrefs::DeleteKey(Key key) {
    Engine::PreferenceStore::Delete(key);
    Save();
}

void CustomPlayerPrefs::DeleteAll() {
    Engine::PreferenceStore::DeleteAll();
    Save();
}

IStorage& StorageUtility::Instance() {
    static PlayerPrefsStorage storage;
    return storage;
}

}  // namespace Modules::General
