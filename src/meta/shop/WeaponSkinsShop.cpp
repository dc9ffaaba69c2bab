#include "meta/shop/WeaponSkinsShop.h"

#include "game/IngameData.h"
#include "levels/looks/WeaponSkinSettings.h"

namespace Trazzle {

float WeaponSkinsShop::GetItemPrice(WeaponSkinType item) const {
    const auto& settings = IngameData::Settings().weaponSkinSettings;
    return settings ? settings->FindPrice(item) : 0;
}

}  // namespace Trazzle
