#pragma once

#include <string>

namespace Trazzle {

class IPlayerStatisticService;

// The looks that the player owns, saved under a key.
// PROVISIONAL: none are sold.
class IngameItemsShop {
public:
    IngameItemsShop(const std::string& /*savedKey*/, IPlayerStatisticService&) {}
};
class ShooterSkinsShop final : public IngameItemsShop {
public:
    using IngameItemsShop::IngameItemsShop;
};
class WeaponSkinsShop final : public IngameItemsShop {
public:
    using IngameItemsShop::IngameItemsShop;
};
class PetSkinsShop final : public IngameItemsShop {
public:
    using IngameItemsShop::IngameItemsShop;
};

}  // namespace Trazzle
