#include "apphost/storage/KeyValueStorage.h"

#include "apphost/Errors.h"
#include "engine/storage/PreferenceStore.h"

namespace Modules::Vantor::Storage {

using Engine::PreferenceStore;

bool PlayerPrefsStorage::ContainsKey(const std::string& key) const { return PreferenceStore::Has(key); }

bool PlayerPrefsStorage::Remove(const std::string& key) {
    if (!ContainsKey(key)) return false;
    PreferenceStore::Delete(key);
    return true;
}

bool PlayerPrefsStorage::TryGetValue(const std::string& key, std::string& value) const {
    if (!ContainsKey(key)) return false;
    value = Get(key);
    return true;
}

void PlayerPrefsStorage::Save() { PreferenceStore::Save(); }
std::string PlayerPrefsStorage::Get(const std::string& key) const { return PreferenceStore::GetString(key); }
void PlayerPrefsStorage::Set(const std::string& key, const std::string& value) {
    PreferenceStore::SetString(key, value);
}

bool InMemoryKeyValueStorage::TryGetValue(const std::string& key, std::string& value) const {
    const auto found = values.find(key);
    if (found == values.end()) return false;
    value = found->second;
    return true;
}

std::string InMemoryKeyValueStorage::Get(const std::string& key) const {
    std::string value;
    if (!TryGetValue(key, value)) throw KeyNotFound("There is no key '" + key + "'.");
    return value;
}

}  // namespace Modules::Vantor::Storage
