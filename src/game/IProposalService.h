#pragma once

#include <memory>
#include <stdexcept>
#include <typeindex>
#include <utility>
#include <vector>

namespace Trazzle {

class BaseOffer;
class BoltwingProposeController;
class ForceMeterController;
class HappyHoursLeagueProposeController;
class HappyHoursSeasonEventProposeController;
class IProposable;
class LeagueProposeController;
class LiveOpsEventController;
class MansionProposeController;
class MansionRewardController;
class MonopolyProposeController;
class PremiumShopResultController;
class RateUsProposal;
class ResultRewardController;
class RouletteRewardController;
class SeasonEventProposeController;
class ShopResultController;
class SkinProposalStatistic;
class SpinRouletteController;
class UiPanelRewardController;

// Every controller of what the game offers the player beside its levels. Each is made once and stays.
class IProposalService {
public:
    virtual ~IProposalService() = default;

    // The scenes between two levels.
    virtual Trazzle::RouletteRewardController& RouletteRewardController() const = 0;
    virtual Trazzle::ShopResultController& ShopResultController() const = 0;
    virtual Trazzle::PremiumShopResultController& PremiumShopResultController() const = 0;
    virtual Trazzle::ForceMeterController& ForceMeterController() const = 0;
    // More of what a level has brought.
    virtual ResultRewardController& IngameCurrencyMultiplier() const = 0;
    virtual Trazzle::RateUsProposal& RateUsProposal() const = 0;
    // The wheel of the main menu.
    virtual Trazzle::SpinRouletteController& SpinRouletteController() const = 0;
    virtual IProposable& LevelSkipProposal() const = 0;

    // Looks.
    virtual IProposable& VideoShooterSkinProposal() const = 0;
    virtual IProposable& VideoWeaponSkinProposal() const = 0;
    virtual IProposable& VideoPetSkinProposal() const = 0;
    virtual SkinProposalStatistic& SkinProposal() const = 0;
    virtual UiPanelRewardController& UiPanelShooterSkinRewardController() const = 0;
    virtual UiPanelRewardController& UiPanelWeaponSkinRewardController() const = 0;

    // Events.
    virtual Trazzle::MansionRewardController& MansionRewardController() const = 0;
    virtual Trazzle::MonopolyProposeController& MonopolyProposeController() const = 0;
    virtual Trazzle::BoltwingProposeController& BoltwingProposeController() const = 0;
    virtual Trazzle::MansionProposeController& MansionProposeController() const = 0;
    virtual Trazzle::SeasonEventProposeController& SeasonEventProposeController() const = 0;
    virtual Trazzle::LeagueProposeController& LeagueProposeController() const = 0;
    virtual Trazzle::HappyHoursLeagueProposeController& HappyHoursLeagueProposeController() const = 0;
    virtual Trazzle::HappyHoursSeasonEventProposeController& HappyHoursSeasonEventProposeController() const = 0;
    // The events that last for hours.
    virtual std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const = 0;

    // Of exactly this class. Throws std::out_of_range for one that was never registered.
    template <class T>
    T* GetOffer() const {
        for (const auto& [type, offer] : Offers()) {
            if (type == typeid(T)) return dynamic_cast<T*>(offer.get());
        }
        throw std::out_of_range("There is no such offer");
    }
    // All of this class and of those that derive from it, in their order.
    template <class T>
    std::vector<T*> GetOffers() const {
        std::vector<T*> found;
        for (const auto& entry : Offers()) {
            if (T* offer = dynamic_cast<T*>(entry.second.get())) found.push_back(offer);
        }
        return found;
    }

protected:
    using OfferList = std::vector<std::pair<std::type_index, std::shared_ptr<BaseOffer>>>;
    virtual const OfferList& Offers() const = 0;
};

}  // namespace Trazzle
