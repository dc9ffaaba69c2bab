#pragma once

#include <algorithm>

#include "meta/skins/SkinTypes.h"
#include "meta/skins/SkinsColorsData.h"

namespace Trazzle {

// How the shots of every weapon look and sound.
// PROVISIONAL: only the names of the skins, by colour.
class ProjectileSkinsSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        std::vector<WeaponSkinType> types;
        std::vector<SkinsColorsData> skinsData;

        void Fields(Engine::FieldVisitor& visit) {
            visit("types", types);
            visit("skinsData", skinsData);
        }
    };

    // Empty for an unknown weapon or colour.
    std::string GetAssetSkin(WeaponSkinType type, ShooterColorType colorType) const {
        for (const Data& record : data) {
            if (std::find(record.types.begin(), record.types.end(), type) != record.types.end())
                return SkinsColorsData::FindColorSkin(record.skinsData, colorType);
        }
        return {};
    }
    void Fields(Engine::FieldVisitor& visit) override { visit("data", data); }

private:
    std::vector<Data> data;
};

}  // namespace Trazzle
