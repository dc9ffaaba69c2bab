#pragma once

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Tracked.h"

namespace Trazzle {

// Base of every record that a holder keeps. Its field initialisers are the defaults of a new player.
struct BaseDataSaveHolderData {};

// Keeps one record as one text under one key. It is written at once when the holder is made, and whenever the owner
// asks after a change; the disk gets it at the store's next save.
template <class T>
requires std::is_base_of_v<BaseDataSaveHolderData, T>
class BaseDataSaveHolder : public Engine::Tracked {
public:
    const std::string& SaveKey() const { return saveKey; }

protected:
    explicit BaseDataSaveHolder(std::string key)
        : saveKey(std::move(key)), data(Modules::General::CustomPlayerPrefs::GetObjectValue<T>(saveKey, T())) {
        SaveData();
    }
    void SaveData() const { Modules::General::CustomPlayerPrefs::SetObjectValue(saveKey, data); }

private:
    std::string saveKey;

protected:
    T data;
};

}  // namespace Trazzle
