#pragma once

#include <algorithm>

#include "game/content/SettingsAssetData.h"
#include "game/types/ShooterColorType.h"

namespace Trazzle {

// Base of everything that looks different in each colour.
using BaseColorsData = Levels::SettingsAssetBaseData<ShooterColorType>;

// The skin to wear in one colour.
struct SkinsColorsData : BaseColorsData {
    std::string skinName;

    void Fields(Engine::FieldVisitor& visit) {
        BaseColorsData::Fields(visit);
        FIELDS(skinName);
    }
    // Empty for a colour without an entry.
    static std::string FindColorSkin(const std::vector<SkinsColorsData>& skins, ShooterColorType colorType);
};

// The first record of a table whose field has the value; nothing when there is none.
template <class D, class K>
const D* FindRecord(const std::vector<D>& records, K D::*field, const std::type_identity_t<K>& value) {
    const auto found = std::ranges::find(records, value, field);
    return found == records.end() ? nullptr : &*found;
}

}  // namespace Trazzle
