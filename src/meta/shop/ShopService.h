#pragma once

#include <memory>

#include "game/IShopService.h"

namespace Trazzle {

class IPlayerStatisticService;

// One shop for each kind of looks.
class ShopService final : public IShopService {
public:
    explicit ShopService(IPlayerStatisticService& playerStatisticService);

    ShooterSkinsShop& ShooterSkins() const override { return *shooterSkins; }
    WeaponSkinsShop& WeaponSkins() const override { return *weaponSkins; }
    PetSkinsShop& PetSkins() const override { return *petSkins; }

private:
    std::shared_ptr<ShooterSkinsShop> shooterSkins;
    std::shared_ptr<WeaponSkinsShop> weaponSkins;
    std::shared_ptr<PetSkinsShop> petSkins;
};

}  // namespace Trazzle
