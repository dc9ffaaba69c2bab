#pragma once

#include "levels/objects/base/ShooterColorType.h"
#include "levels/order/SettingsAssetData.h"

namespace Trazzle {

// The skin to wear in one colour.
struct SkinsColorsData : Levels::SettingsAssetBaseData<ShooterColorType> {
    std::string skinName;

    void Fields(Engine::FieldVisitor& visit) {
        SettingsAssetBaseData::Fields(visit);
        visit("skinName", skinName);
    }
    // Empty for a colour without an entry.
    static std::string FindColorSkin(const std::vector<SkinsColorsData>& skins, ShooterColorType colorType) {
        for (const SkinsColorsData& skin : skins) {
            if (skin.key == colorType) return skin.skinName;
        }
        return {};
    }
};

}  // namespace Trazzle
