/*
 * Gives the game one place to reach the controllers of its offers and events. Callers see the
 * interface, most of whose methods return references; ProposalService implements it, takes
 * services in its constructor and keeps the controllers in shared pointers. The inline getters
 * only dereference those pointers, so the constructor has to fill them before a getter is used.
 * Forward declarations are enough here, which spares those who include this the controllers'
 * headers.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle::ServiceUtil::Interfaces {
// Declared inside its own namespace, since a declaration in Trazzle would name a different class.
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

// Every controller of what the game offers the player beside its levels.
// PROVISIONAL: only the events that others ask for, and none of them ever begins.
class IProposalService {
public:
    // Lets a service be destroyed correctly through a pointer to this interface.
    virtual ~IProposalService() = default;
    // The return type is written with its namespace because the method has the class's name and
    // hides it inside this class. Even a const service hands out a controller that can be changed.
    virtual Trazzle::MonopolyProposeController& MonopolyProposeController() const = 0;
    virtual Trazzle::BoltwingProposeController& BoltwingProposeController() const = 0;
    virtual Trazzle::MansionProposeController& MansionProposeController() const = 0;
    virtual Trazzle::SeasonEventProposeController& SeasonEventProposeController() const = 0;
    virtual Trazzle::LeagueProposeController& LeagueProposeController() const = 0;
    virtual Trazzle::HappyHoursLeagueProposeController& HappyHoursLeagueProposeController() const = 0;
    virtual Trazzle::HappyHoursSeasonEventProposeController& HappyHoursSeasonEventProposeController() const = 0;
    // The events that last for hours.
    virtual std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const = 0;
    virtual Trazzle::GoldenTicketOffer& GoldenTicketOffer() const = 0;
    virtual ResultRewardController& IngameCurrencyMultiplier() const = 0;
    // Callers see the level skip only as an IProposable, so they do not depend on its concrete
    // class.
    virtual IProposable& LevelSkipProposal() const = 0;
    virtual SkinProposalStatistic& SkinProposal() const = 0;
    // The scenes between two levels.
    virtual ProposalResultController& PremiumShopResultController() const = 0;
    virtual ProposalResultController& ShopResultController() const = 0;
    virtual ProposalResultController& RouletteRewardController() const = 0;
    virtual ProposalResultController& ForceMeterController() const = 0;
};

class ProposalService final : public Engine::Tracked, public IProposalService {
public:
    // The services come by reference, so the caller keeps owning them. None of them is a field
    // here; how long they must live depends on what the constructor passes them to.
    ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                    ServiceUtil::Interfaces::IAbTestService& abTestService, ILevelEnvironment& levelEnvironment,
                    IRateUsService& rateUsService, IShopService& shopService,
                    IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    // The reference is good only while this service, or another holder of the shared pointer,
    // keeps the controller alive.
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
    // The caller gets a vector of its own, whose raw pointers own nothing. Only declared here,
    // because turning controllers into LiveOpsEventController pointers needs their full types.
    std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const override;
    Trazzle::GoldenTicketOffer& GoldenTicketOffer() const override { return *goldenTicketOffer; }
    ResultRewardController& IngameCurrencyMultiplier() const override { return *ingameCurrencyMultiplier; }
    // Only declared, since the compiler must see the full LevelSkip to know that it can be
    // returned as an IProposable.
    IProposable& LevelSkipProposal() const override;
    SkinProposalStatistic& SkinProposal() const override { return *skinProposal; }
    ProposalResultController& PremiumShopResultController() const override { return *premiumShopResultController; }
    ProposalResultController& ShopResultController() const override { return *shopResultController; }
    ProposalResultController& RouletteRewardController() const override { return *rouletteRewardController; }
    ProposalResultController& ForceMeterController() const override { return *forceMeterController; }

private:
    // A shared pointer can be a field for an incomplete type, because it takes its deleter when it
    // is given the controller; a unique_ptr would need the full type wherever the service is
    // destroyed. The fields are destroyed in reverse order, the last one first.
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
    // These four have one type, so the compiler will not notice if two of them are swapped, either
    // where they are set or in their getters.
    std::shared_ptr<ProposalResultController> premiumShopResultController;
    std::shared_ptr<ProposalResultController> shopResultController;
    std::shared_ptr<ProposalResultController> rouletteRewardController;
    std::shared_ptr<ProposalResultController> forceMeterController;
};

}  // namespace Trazzle
