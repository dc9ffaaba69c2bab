#include "app/ProposalService.h"

#include "game/IngameData.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/happyhours/HappyHoursLeagueProposeController.h"
#include "liveops/happyhours/HappyHoursSeasonEventProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/offers/GoldenTicketOffer.h"
#include "meta/offers/LevelSkip.h"
#include "meta/offers/ResultRewardController.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "meta/strength/ForceMeterController.h"

namespace Trazzle {

ProposalService::ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistics,
                                 ServiceUtil::Interfaces::IAbTestService& abTestService,
                                 ILevelEnvironment& levelEnvironment, IRateUsService&, IShopService& shopService,
                                 IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator)
    : rouletteRewardController(std::make_shared<Trazzle::RouletteRewardController>(
          IngameData::Settings().rouletteRewardSettings.Get(), abTestService, levelEnvironment)),
      shopResultController(std::make_shared<Trazzle::ShopResultController>(
          IngameData::Settings().shopResultSettings.Get(), abTestService, levelEnvironment)),
      premiumShopResultController(std::make_shared<Trazzle::PremiumShopResultController>(
          IngameData::Settings().premiumShopResultSettings.Get(), abTestService, levelEnvironment)),
      ingameCurrencyMultiplier(std::make_shared<ResultRewardController>(abTestService, levelEnvironment)),
      forceMeterController(std::make_shared<Trazzle::ForceMeterController>(abTestService, levelEnvironment)),
      monopolyProposeController(std::make_shared<Trazzle::MonopolyProposeController>()),
      boltwingProposeController(std::make_shared<Trazzle::BoltwingProposeController>(playerStatisticService)),
      mansionProposeController(std::make_shared<Trazzle::MansionProposeController>()),
      seasonEventProposeController(std::make_shared<Trazzle::SeasonEventProposeController>()),
      leagueProposeController(std::make_shared<Trazzle::LeagueProposeController>()),
      happyHoursLeagueProposeController(std::make_shared<Trazzle::HappyHoursLeagueProposeController>()),
      happyHoursSeasonEventProposeController(std::make_shared<Trazzle::HappyHoursSeasonEventProposeController>()),
      goldenTicketOffer(std::make_shared<Trazzle::GoldenTicketOffer>()),
      levelSkip(std::make_shared<LevelSkip>()),
      skinProposal(std::make_shared<SkinProposalStatistic>(levelEnvironment, abTestService, shopService)),
      spinRouletteController(std::make_shared<Trazzle::SpinRouletteController>(
          IngameData::Settings().spinRouletteSettings.Get(), musicService, abTestService, commonStatistics,
          timeValidator)) {}

IProposable& ProposalService::LevelSkipProposal() const { return *levelSkip; }

std::vector<LiveOpsEventController*> ProposalService::AllLiveOpsProposeControllers() const {
    return {happyHoursLeagueProposeController.get(), happyHoursSeasonEventProposeController.get()};
}

}  // namespace Trazzle
