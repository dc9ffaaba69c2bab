#pragma once

#include "meta/proposals/ProposalResultScreen.h"

namespace Trazzle {

// The merchant's shelf: looks for coins, and a little for a video.
class ShopResultScreen final : public ProposalResultScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::ShopResult; }
};

// The precious shelf: mostly for gems.
class PremiumShopResultScreen final : public ProposalResultScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::PremiumShopResult; }
};

}  // namespace Trazzle
