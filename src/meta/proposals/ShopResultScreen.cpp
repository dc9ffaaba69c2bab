#include "meta/proposals/ShopResultScreen.h"

namespace Trazzle {

static const Engine::ComponentClass<ShopResultScreen> shopResultScreen("ShopResultScreen");
static const Engine::ComponentClass<PremiumShopResultScreen> premiumShopResultScreen("PremiumShopResultScreen");

}  // namespace Trazzle
