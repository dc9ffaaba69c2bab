#include "meta/shop/ShopService.h"

#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"

namespace Trazzle {

ShopService::ShopService(IPlayerStatisticService& playerStatistic)
    : shooterSkins(std::make_shared<ShooterSkinsShop>("bought_shooter_skins_update", playerStatistic)),
      weaponSkins(std::make_shared<WeaponSkinsShop>("bought_weapons_skins_update", playerStatistic)),
      petSkins(std::make_shared<PetSkinsShop>("bought_pet_skins_update", playerStatistic)) {}

}  // namespace Trazzle
