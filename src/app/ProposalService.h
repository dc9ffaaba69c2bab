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
class ForceMeterController;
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
class PremiumShopResultController;
class ResultRewardController;
class RouletteRewardController;
class SeasonEventProposeController;
class ShopResultController;
class SkinProposalStatistic;
class SpinRouletteController;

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
    Trazzle::PremiumShopResultController& PremiumShopResultController() const override {
        return *premiumShopResultController;
    }
    Trazzle::ShopResultController& ShopResultController() const override { return *shopResultController; }
    Trazzle::RouletteRewardController& RouletteRewardController() const override { return *rouletteRewardController; }
    Trazzle::ForceMeterController& ForceMeterController() const override { return *forceMeterController; }
    Trazzle::SpinRouletteController& SpinRouletteController() const override { return *spinRouletteController; }

private:
    // In this order: who proposes something between levels hears of their ends first.
    std::shared_ptr<Trazzle::RouletteRewardController> rouletteRewardController;
    std::shared_ptr<Trazzle::ShopResultController> shopResultController;
    std::shared_ptr<Trazzle::PremiumShopResultController> premiumShopResultController;
    std::shared_ptr<ResultRewardController> ingameCurrencyMultiplier;
    std::shared_ptr<Trazzle::ForceMeterController> forceMeterController;
    std::shared_ptr<Trazzle::MonopolyProposeController> monopolyProposeController;
    std::shared_ptr<Trazzle::BoltwingProposeController> boltwingProposeController;
    std::shared_ptr<Trazzle::MansionProposeController> mansionProposeController;
    std::shared_ptr<Trazzle::SeasonEventProposeController> seasonEventProposeController;
    std::shared_ptr<Trazzle::LeagueProposeController> leagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursLeagueProposeController> happyHoursLeagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursSeasonEventProposeController> happyHoursSeasonEventProposeController;
    std::shared_ptr<Trazzle::GoldenTicketOffer> goldenTicketOffer;
    std::shared_ptr<LevelSkip> levelSkip;
    std::shared_ptr<SkinProposalStatistic> skinProposal;
    std::shared_ptr<Trazzle::SpinRouletteController> spinRouletteController;
};

}  // namespace Trazzle
