#pragma once

#include "meta/shop/IngameItemsShop.h"

namespace Trazzle {

// Never sold, only won.
class ShooterSkinsShop final : public IngameItemsShop<ShooterSkinType> {
public:
    ShooterSkinsShop(std::string savedKey, IPlayerStatisticService& playerStatistic)
        : IngameItemsShop(std::move(savedKey), playerStatistic, {ShooterSkinType::Archer}) {}

private:
    float GetItemPrice(ShooterSkinType) const override { throw std::logic_error("No logic for price"); }
};

}  // namespace Trazzle
