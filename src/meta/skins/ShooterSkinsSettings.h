#pragma once

#include "meta/skins/SkinTypes.h"
#include "meta/skins/SkinsColorsData.h"

namespace Trazzle {

// What every look of the shooter is made of.
// PROVISIONAL: only the names of the skins, by colour.
class ShooterSkinsSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        ShooterSkinType type = ShooterSkinType::None;
        std::vector<SkinsColorsData> skinsData;

        void Fields(Engine::FieldVisitor& visit) {
            visit("type", type);
            visit("skinsData", skinsData);
        }
    };

    // Empty for an unknown look or colour.
    std::string GetAssetSkin(ShooterSkinType type, ShooterColorType colorType) const {
        for (const Data& data : skinsData) {
            if (data.type == type) return SkinsColorsData::FindColorSkin(data.skinsData, colorType);
        }
        return {};
    }
    void Fields(Engine::FieldVisitor& visit) override { visit("skinsData", skinsData); }

private:
    std::vector<Data> skinsData;
};

}  // namespace Trazzle
