#pragma once

#include <memory>
#include <vector>

#include "engine/base/Tracked.h"
#include "game/IProposalService.h"

namespace Trazzle::ServiceUtil::Interfaces {
class IAbTestService;
}

namespace Trazzle {

class BoltwingProposeController;
class GoldenTicketOffer;
class HappyHoursLeagueProposeController;
class HappyHoursSeasonEventProposeController;
class ICommonStatisticsService;
class ILevelEnvironment;
class IMusicService;
class IPlayerStatisticService;
class IProposable;
class IRateUsService;
class IShopService;
class ITimeValidator;
class LeagueProposeController;
class LevelSkip;
class LiveOpsEventController;
class MansionProposeController;
class MonopolyProposeController;
class ProposalResultController;
class ResultRewardController;
class SeasonEventProposeController;
class SkinProposalStatistic;

// Makes and joins the controllers of all offers and events.
class ProposalService final : public Engine::Tracked, public IProposalService {
public:
    ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                    ServiceUtil::Interfaces::IAbTestService& abTestService, ILevelEnvironment& levelEnvironment,
                    IRateUsService& rateUsService, IShopService& shopService,
                    IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    Trazzle::MonopolyProposeController& MonopolyProposeController() const override {
        return *monopolyProposeController;
    }
    Trazzle::BoltwingProposeController& BoltwingProposeController() const override {
        return *boltwingProposeController;
    }
    Trazzle::MansionProposeController& MansionProposeController() const override { return *mansionProposeController; }
    Trazzle::SeasonEventProposeController& SeasonEventProposeController() const override {
        return *seasonEventProposeController;
    }
    Trazzle::LeagueProposeController& LeagueProposeController() const override { return *leagueProposeController; }
    Trazzle::HappyHoursLeagueProposeController& HappyHoursLeagueProposeController() const override {
        return *happyHoursLeagueProposeController;
    }
    Trazzle::HappyHoursSeasonEventProposeController& HappyHoursSeasonEventProposeController() const override {
        return *happyHoursSeasonEventProposeController;
    }
    std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const override;
    Trazzle::GoldenTicketOffer& GoldenTicketOffer() const override { return *goldenTicketOffer; }
    ResultRewardController& IngameCurrencyMultiplier() const override { return *ingameCurrencyMultiplier; }
    IProposable& LevelSkipProposal() const override;
    SkinProposalStatistic& SkinProposal() const override { return *skinProposal; }
    ProposalResultController& PremiumShopResultController() const override { return *premiumShopResultController; }
    ProposalResultController& ShopResultController() const override { return *shopResultController; }
    ProposalResultController& RouletteRewardController() const override { return *rouletteRewardController; }
    ProposalResultController& ForceMeterController() const override { return *forceMeterController; }

private:
    std::shared_ptr<Trazzle::MonopolyProposeController> monopolyProposeController;
    std::shared_ptr<Trazzle::BoltwingProposeController> boltwingProposeController;
    std::shared_ptr<Trazzle::MansionProposeController> mansionProposeController;
    std::shared_ptr<Trazzle::SeasonEventProposeController> seasonEventProposeController;
    std::shared_ptr<Trazzle::LeagueProposeController> leagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursLeagueProposeController> happyHoursLeagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursSeasonEventProposeController> happyHoursSeasonEventProposeController;
    std::shared_ptr<Trazzle::GoldenTicketOffer> goldenTicketOffer;
    std::shared_ptr<ResultRewardController> ingameCurrencyMultiplier;
    std::shared_ptr<LevelSkip> levelSkip;
    std::shared_ptr<SkinProposalStatistic> skinProposal;
    std::shared_ptr<ProposalResultController> premiumShopResultController;
    std::shared_ptr<ProposalResultController> shopResultController;
    std::shared_ptr<ProposalResultController> rouletteRewardController;
    std::shared_ptr<ProposalResultController> forceMeterController;
};

}  // namespace Trazzle
