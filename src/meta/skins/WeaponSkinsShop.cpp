#include "meta/skins/WeaponSkinsShop.h"

#include "app/content/IngameData.h"
#include "meta/skins/WeaponSkinSettings.h"

namespace Trazzle {

float WeaponSkinsShop::GetItemPrice(WeaponSkinType item) const {
    const auto& settings = IngameData::Settings().weaponSkinSettings;
    return settings ? settings->FindPrice(item) : 0;
}

}  // namespace Trazzle
