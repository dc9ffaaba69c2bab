#include "levels/looks/SkinsColorsData.h"

namespace Trazzle {

std::string SkinsColorsData::FindColorSkin(const std::vector<SkinsColorsData>& skins, ShooterColorType colorType) {
    for (const SkinsColorsData& skin : skins) {
        if (skin.key == colorType) return skin.skinName;
    }
    return {};
}

}  // namespace Trazzle
