#pragma once

#include "meta/shop/IngameItemsShop.h"

namespace Trazzle {

// Going without a pet is always a choice.
class PetSkinsShop final : public IngameItemsShop<PetSkinType> {
public:
    PetSkinsShop(std::string savedKey, IPlayerStatisticService& playerStatistic)
        : IngameItemsShop(std::move(savedKey), playerStatistic, {PetSkinType::None}) {}

private:
    float GetItemPrice(PetSkinType) const override {
        Modules::General::CustomDebug::LogError("No logic implemented for pets prices");
        return 0;
    }
};

}  // namespace Trazzle
