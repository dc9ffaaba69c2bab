#pragma once

#include <string>
#include <vector>

#include "core/store/CustomDebug.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle::Levels {

// A record that is found by its key. Derived ones visit the key first, then their own fields.
template <class K>
struct SettingsAssetBaseData {
    using KeyType = K;
    K key{};

    void Fields(Engine::FieldVisitor& visit) { FIELDS(key); }
};

// Base of the settings that hold a list of keyed records.
template <class D, class K = typename D::KeyType>
class SettingsAssetData : public Engine::SettingsAsset {
public:
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(data); }

protected:
    // The first record of the key; nothing, after a warning, when there is none.
    const D* FindData(const K& key) const {
        for (const D& record : data) {
            if (record.key == key) return &record;
        }
        Modules::General::CustomDebug::LogWarningFormat("No data found for {0} in {1}", TextOf(key), Name());
        return nullptr;
    }
    static void AssertLog(bool assertCondition, const std::string& log) {
        if (assertCondition) Modules::General::CustomDebug::Log(log);
    }

    std::vector<D> data;

private:
    static std::string TextOf(const K& key) {
        if constexpr (Engine::NamedEnum<K>) {
            return Engine::NameOf(key);
        } else {
            return key ? key->Name() : std::string("None");
        }
    }
};

}  // namespace Trazzle::Levels
