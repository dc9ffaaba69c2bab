#pragma once

#include <memory>

namespace Trazzle {

class IPlayerStatisticService;
class PetSkinsShop;
class ShooterSkinsShop;
class WeaponSkinsShop;

// What the player owns of each kind of look.
class IShopService {
public:
    virtual ~IShopService() = default;
    virtual ShooterSkinsShop& ShooterSkins() const = 0;
    virtual WeaponSkinsShop& WeaponSkins() const = 0;
    virtual PetSkinsShop& PetSkins() const = 0;
};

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
