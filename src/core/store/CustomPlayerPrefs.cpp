#include "core/store/CustomPlayerPrefs.h"

#include <fmt/format.h>

#include <charconv>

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

double CustomPlayerPrefs::GetDouble(Key key, double defaultValue) {
    double value = 0;
    return Parse(GetString(key), value) ? value : defaultValue;
}

Engine::DateTime CustomPlayerPrefs::GetDateTime(Key key, DateTime defaultValue) {
    const std::string* text = Engine::PreferenceStore::FindString(key);  // timers ask every frame
    if (!text || text->empty()) return defaultValue;
    int64_t packed = 0;
    if (!Parse(*text, packed)) throw std::invalid_argument("The key " + std::string(key) + " holds no date: " + *text);
    return DateTime::FromBinary(packed);
}

Engine::DateTime CustomPlayerPrefs::FindDateTime(Key key, DateTime defaultValue) {
    try {
        return GetDateTime(key, defaultValue);
    } catch (const std::logic_error&) {  // no number, or one that is no date
        Engine::PreferenceStore::KeepUnreadable(key);
        Engine::PreferenceStore::Delete(key);
        return defaultValue;
    }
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
