#pragma once

#include "meta/shop/IngameItemsShop.h"

namespace Trazzle {

// The only looks that have a price.
class WeaponSkinsShop final : public IngameItemsShop<WeaponSkinType> {
public:
    WeaponSkinsShop(std::string savedKey, IPlayerStatisticService& playerStatistic)
        : IngameItemsShop(std::move(savedKey), playerStatistic, {WeaponSkinType::BowDefault}) {}

private:
    float GetItemPrice(WeaponSkinType item) const override;
};

}  // namespace Trazzle
