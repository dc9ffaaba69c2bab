#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Fields.h"

namespace Trazzle::Prefs {

// A record that is found by its key. Derived ones visit theirs first, then their own fields.
template <class K>
struct HoldInfo {
    using KeyType = K;
    K key{};

    void Fields(Engine::FieldVisitor& visit) { FIELDS(key); }
};

// A list of keyed records, saved whole under one preference key. Opening it makes the key.
template <class T, class V = typename T::KeyType>
class InfoHolder {
public:
    explicit InfoHolder(std::string key) : prefsKey(std::move(key)) {
        if (auto stored = Modules::General::CustomPlayerPrefs::GetObjectValue<std::vector<T>>(prefsKey)) {
            holdingInfo = std::move(*stored);
        } else {
            SaveData();
        }
    }

    // Replaces the first record of the key, or adds one at the end. The record carries the key itself.
    void SetData(V key, T info) {
        if (T* present = Find(key)) {
            *present = std::move(info);
        } else {
            holdingInfo.push_back(std::move(info));
        }
        SaveData();
    }
    // Nothing when there is no record of the key.
    const T* GetData(V key) const { return const_cast<InfoHolder*>(this)->Find(key); }

private:
    T* Find(V key) {
        const auto found =
            std::find_if(holdingInfo.begin(), holdingInfo.end(), [&](T& info) { return info.key == key; });
        return found == holdingInfo.end() ? nullptr : &*found;
    }
    void SaveData() const { Modules::General::CustomPlayerPrefs::SetObjectValue(prefsKey, holdingInfo); }

    std::vector<T> holdingInfo;
    std::string prefsKey;
};

}  // namespace Trazzle::Prefs
