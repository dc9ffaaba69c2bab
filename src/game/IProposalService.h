#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Tracked.h"

namespace Trazzle {

class BirdHuntController;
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

// What one feature has registered.
struct FeatureObject {
    // Its address stands for the class, which need not be known to those who only pass the object on.
    template <class T>
    static inline char Class = 0;

    const void* type;
    std::string name;
    std::shared_ptr<void> object;
    Engine::Tracked* tracked;  // the same object; nothing for one without a tracked life
};

// Everything that the game offers the player beside its levels. Each controller is made once and stays. A feature adds
// its own to them: see Feature.h.
class IProposalService {
public:
    virtual ~IProposalService() = default;

    // Registered under exactly this class. Throws std::out_of_range when there is none.
    template <class T>
    T& Get(std::string_view name = {}) const {
        return *static_cast<T*>(Find(&FeatureObject::Class<T>, name));
    }
    // All tracked ones that are of this class or have this interface, in their order.
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> found;
        for (const FeatureObject& feature : Features()) {
            if (T* fitting = dynamic_cast<T*>(feature.tracked)) found.push_back(fitting);
        }
        return found;
    }
    // The same for what is offered for a limited time.
    template <class T>
    T* GetOffer() const {
        return &Get<T>();
    }
    template <class T>
    std::vector<T*> GetOffers() const {
        return GetAll<T>();
    }

    // Names for those that many ask. A new feature needs none.

    // The scenes between two levels.
    auto& RouletteRewardController() const { return Get<Trazzle::RouletteRewardController>(); }
    auto& ShopResultController() const { return Get<Trazzle::ShopResultController>(); }
    auto& PremiumShopResultController() const { return Get<Trazzle::PremiumShopResultController>(); }
    auto& ForceMeterController() const { return Get<Trazzle::ForceMeterController>(); }
    auto& BirdHuntController() const { return Get<Trazzle::BirdHuntController>(); }
    // More of what a level has brought.
    auto& IngameCurrencyMultiplier() const { return Get<ResultRewardController>(); }
    auto& RateUsProposal() const { return Get<Trazzle::RateUsProposal>(); }
    // The wheel of the main menu.
    auto& SpinRouletteController() const { return Get<Trazzle::SpinRouletteController>(); }
    IProposable& LevelSkipProposal() const { return Get<IProposable>("LevelSkip"); }

    // Looks.
    IProposable& VideoShooterSkinProposal() const { return Get<IProposable>("VideoShooterSkin"); }
    IProposable& VideoWeaponSkinProposal() const { return Get<IProposable>("VideoWeaponSkin"); }
    IProposable& VideoPetSkinProposal() const { return Get<IProposable>("VideoPetSkin"); }
    auto& SkinProposal() const { return Get<SkinProposalStatistic>(); }
    auto& UiPanelShooterSkinRewardController() const { return Get<UiPanelRewardController>("ShooterSkin"); }
    auto& UiPanelWeaponSkinRewardController() const { return Get<UiPanelRewardController>("WeaponSkin"); }

    // Events.
    auto& MansionRewardController() const { return Get<Trazzle::MansionRewardController>(); }
    auto& MonopolyProposeController() const { return Get<Trazzle::MonopolyProposeController>(); }
    auto& BoltwingProposeController() const { return Get<Trazzle::BoltwingProposeController>(); }
    auto& MansionProposeController() const { return Get<Trazzle::MansionProposeController>(); }
    auto& SeasonEventProposeController() const { return Get<Trazzle::SeasonEventProposeController>(); }
    auto& LeagueProposeController() const { return Get<Trazzle::LeagueProposeController>(); }
    auto& HappyHoursLeagueProposeController() const { return Get<Trazzle::HappyHoursLeagueProposeController>(); }
    auto& HappyHoursSeasonEventProposeController() const {
        return Get<Trazzle::HappyHoursSeasonEventProposeController>();
    }
    // The events that last for hours.
    virtual std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const = 0;

protected:
    virtual const std::vector<FeatureObject>& Features() const = 0;

private:
    void* Find(const void* type, std::string_view name) const;
};

}  // namespace Trazzle
