#pragma once

#include <vector>

namespace Trazzle {

class BoltwingProposeController;
class ForceMeterController;
class GoldenTicketOffer;
class HappyHoursLeagueProposeController;
class HappyHoursSeasonEventProposeController;
class IProposable;
class LeagueProposeController;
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

// Every controller of what the game offers the player beside its levels.
// PROVISIONAL: only the events that others ask for, and none of them ever begins.
class IProposalService {
public:
    virtual ~IProposalService() = default;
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
    virtual IProposable& LevelSkipProposal() const = 0;
    virtual SkinProposalStatistic& SkinProposal() const = 0;
    // The scenes between two levels.
    virtual Trazzle::PremiumShopResultController& PremiumShopResultController() const = 0;
    virtual Trazzle::ShopResultController& ShopResultController() const = 0;
    virtual Trazzle::RouletteRewardController& RouletteRewardController() const = 0;
    virtual Trazzle::ForceMeterController& ForceMeterController() const = 0;
    // The wheel of the main menu.
    virtual Trazzle::SpinRouletteController& SpinRouletteController() const = 0;
};

}  // namespace Trazzle
