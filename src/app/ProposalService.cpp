#include "app/ProposalService.h"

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
#include "meta/skins/SkinProposalStatistic.h"

namespace Trazzle {

ProposalService::ProposalService(IMusicService&, ICommonStatisticsService&,
                                 ServiceUtil::Interfaces::IAbTestService& abTestService,
                                 ILevelEnvironment& levelEnvironment, IRateUsService&, IShopService& shopService,
                                 IPlayerStatisticService& playerStatisticService, ITimeValidator&)
    : monopolyProposeController(std::make_shared<Trazzle::MonopolyProposeController>()),
      boltwingProposeController(std::make_shared<Trazzle::BoltwingProposeController>(playerStatisticService)),
      mansionProposeController(std::make_shared<Trazzle::MansionProposeController>()),
      seasonEventProposeController(std::make_shared<Trazzle::SeasonEventProposeController>()),
      leagueProposeController(std::make_shared<Trazzle::LeagueProposeController>()),
      happyHoursLeagueProposeController(std::make_shared<Trazzle::HappyHoursLeagueProposeController>()),
      happyHoursSeasonEventProposeController(std::make_shared<Trazzle::HappyHoursSeasonEventProposeController>()),
      goldenTicketOffer(std::make_shared<Trazzle::GoldenTicketOffer>()),
      ingameCurrencyMultiplier(std::make_shared<ResultRewardController>()),
      levelSkip(std::make_shared<LevelSkip>()),
      skinProposal(std::make_shared<SkinProposalStatistic>(levelEnvironment, abTestService, shopService)),
      premiumShopResultController(std::make_shared<ProposalResultController>()),
      shopResultController(std::make_shared<ProposalResultController>()),
      rouletteRewardController(std::make_shared<ProposalResultController>()),
      forceMeterController(std::make_shared<ProposalResultController>()) {}

IProposable& ProposalService::LevelSkipProposal() const { return *levelSkip; }

std::vector<LiveOpsEventController*> ProposalService::AllLiveOpsProposeControllers() const {
    return {happyHoursLeagueProposeController.get(), happyHoursSeasonEventProposeController.get()};
}

}  // namespace Trazzle
