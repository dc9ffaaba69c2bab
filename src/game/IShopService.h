#pragma once

namespace Trazzle {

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

}  // namespace Trazzle
