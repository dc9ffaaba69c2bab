#include "meta/proposals/ProposalResultController.h"

#include "core/store/CustomPlayerPrefs.h"
#include "game/Feature.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/types/ScreenType.h"
#include "levels/progress/LevelContext.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;
using Ui::UiScreenManager;

ProposalResultController::ProposalResultController(Trazzle::ScreenType screenType, const Description& description,
                                                   SingleRewardPackSettings* settings, IAbTestService& abTestService,
                                                   ILevelEnvironment& levelEnvironment)
    : RecurringRewardController(description, abTestService, levelEnvironment),
      screenType(screenType),
      settings(settings) {}

void ProposalResultController::SetupAvailableWeaponType(WeaponType weaponType) {
    if (settings) settings->SetupWeaponType(weaponType);
}

void ProposalResultController::Propose(GameMode mode, const Engine::Action<>& hidedCallback) {
    if (!IsAvailable(mode)) return hidedCallback();
    InstantPropose(BeginOffer(mode, hidedCallback));
    MarkProposed(mode);
}

void ProposalResultController::InstantPropose(const Engine::Action<>& hidedCallback) {
    const bool isOfAimingEvent = Context() && GameModeExtension::IsBoltwingLiveOps(Context()->Mode());
    const int showIndex = isOfAimingEvent ? -1 : ShowsCount();
    if (!isOfAimingEvent) SetShowsCount(showIndex + 1);
    AnimatorScreen* screen = UiScreenManager::Instance()->ShowScreen(
        screenType, {}, {this, [hidedCallback](AnimatorView&) { hidedCallback(); }});
    // The level behind it would wait for ever.
    if (!screen) return hidedCallback();
    if (auto* rewardScreen = dynamic_cast<IProposalRewardScreen*>(screen); rewardScreen && settings)
        rewardScreen->SetReward(settings->GetRewardPack(showIndex));
}

static const IngameData::Field boxesSettings("rouletteRewardSettings",
                                             &IngameData::SettingsGroup::rouletteRewardSettings);
static const IngameData::Field shelfSettings("shopResultSettings", &IngameData::SettingsGroup::shopResultSettings);
static const IngameData::Field premiumShelfSettings("premiumShopResultSettings",
                                                    &IngameData::SettingsGroup::premiumShopResultSettings);

static const Feature<RouletteRewardController> boxes(10, [](const FeatureServices& services) {
    return std::make_shared<RouletteRewardController>(IngameData::Settings().rouletteRewardSettings.Get(),
                                                      services.abTests, services.levelEnvironment);
});
static const Feature<ShopResultController> shelf(20, [](const FeatureServices& services) {
    return std::make_shared<ShopResultController>(IngameData::Settings().shopResultSettings.Get(), services.abTests,
                                                  services.levelEnvironment);
});
static const Feature<PremiumShopResultController> premiumShelf(30, [](const FeatureServices& services) {
    return std::make_shared<PremiumShopResultController>(IngameData::Settings().premiumShopResultSettings.Get(),
                                                         services.abTests, services.levelEnvironment);
});

RouletteRewardController::RouletteRewardController(SingleRewardPackSettings* settings, IAbTestService& abTestService,
                                                   ILevelEnvironment& levelEnvironment)
    : ProposalResultController(
          ScreenType::Roulette,
          {"roulette_levels_counter", "ua_roulette_min_level", "roulette_levels_counter", "ua_roulette_allow",
           "ua_roulette_delta_count", &AbTestData::isRouletteResultProposalEnabled,
           &AbTestData::finishedLevelsCountForRoulettePropose, &AbTestData::minFinishedLevelsForRoulettePropose},
          settings, abTestService, levelEnvironment) {}

ShopResultController::ShopResultController(SingleRewardPackSettings* settings, IAbTestService& abTestService,
                                           ILevelEnvironment& levelEnvironment)
    : ProposalResultController(
          ScreenType::ShopResult,
          {"shop_show_counter", "ua_shop_result_min_level", "shop_result_levels_counter", "ua_shop_result_allow",
           "ua_shop_result_delta_count", &AbTestData::isShopResultProposalEnabled,
           &AbTestData::finishedLevelsCountForShopResultPropose, &AbTestData::minFinishedLevelsForShopResultPropose},
          settings, abTestService, levelEnvironment) {}

PremiumShopResultController::PremiumShopResultController(SingleRewardPackSettings* settings,
                                                         IAbTestService& abTestService,
                                                         ILevelEnvironment& levelEnvironment)
    : ProposalResultController(
          ScreenType::PremiumShopResult,
          {"premiumshop_show_counter", "ua_premium_shop_result_min_level", "premium_shop_result_levels_counter",
           "ua_premium_shop_result_allow", "ua_premium_shop_result_delta_count",
           &AbTestData::isPremiumShopResultProposalEnabled, &AbTestData::finishedLevelsCountForPremiumShopResultPropose,
           &AbTestData::minFinishedLevelsForPremiumShopResultPropose},
          settings, abTestService, levelEnvironment) {}

}  // namespace Trazzle
