#pragma once

#include <memory>
#include <vector>

#include "engine/base/Tracked.h"
#include "game/IProposalService.h"

namespace Trazzle::ServiceUtil::Interfaces {
class IAbTestService;
}

namespace Trazzle {

class ICommonStatisticsService;
class ILevelEnvironment;
class IMusicService;
class IPlayerStatisticService;
class IRateUsService;
class IShopService;
class ITimeValidator;
class LevelSkip;
class VideoPetSkin;
class VideoShooterSkin;
class VideoWeaponSkin;

// Makes and joins the controllers of all offers and events.
class ProposalService final : public Engine::Tracked, public IProposalService {
public:
    ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                    ServiceUtil::Interfaces::IAbTestService& abTestService, ILevelEnvironment& levelEnvironment,
                    IRateUsService& rateUsService, IShopService& shopService,
                    IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    Trazzle::RouletteRewardController& RouletteRewardController() const override { return *rouletteRewardController; }
    Trazzle::ShopResultController& ShopResultController() const override { return *shopResultController; }
    Trazzle::PremiumShopResultController& PremiumShopResultController() const override {
        return *premiumShopResultController;
    }
    ResultRewardController& IngameCurrencyMultiplier() const override { return *ingameCurrencyMultiplier; }
    Trazzle::RateUsProposal& RateUsProposal() const override { return *rateUsProposal; }
    Trazzle::SpinRouletteController& SpinRouletteController() const override { return *spinRouletteController; }
    Trazzle::ForceMeterController& ForceMeterController() const override { return *forceMeterController; }
    IProposable& LevelSkipProposal() const override;
    IProposable& VideoShooterSkinProposal() const override;
    IProposable& VideoPetSkinProposal() const override;
    IProposable& VideoWeaponSkinProposal() const override;
    SkinProposalStatistic& SkinProposal() const override { return *skinProposal; }
    Trazzle::MansionRewardController& MansionRewardController() const override { return *mansionRewardController; }
    Trazzle::MansionProposeController& MansionProposeController() const override { return *mansionProposeController; }
    UiPanelRewardController& UiPanelShooterSkinRewardController() const override {
        return *uiPanelShooterSkinRewardController;
    }
    UiPanelRewardController& UiPanelWeaponSkinRewardController() const override {
        return *uiPanelWeaponSkinRewardController;
    }
    Trazzle::MonopolyProposeController& MonopolyProposeController() const override {
        return *monopolyProposeController;
    }
    Trazzle::BoltwingProposeController& BoltwingProposeController() const override {
        return *boltwingProposeController;
    }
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

private:
    const OfferList& Offers() const override { return offers; }

    // Made in this order: who proposes something between levels hears of their ends first.
    std::shared_ptr<Trazzle::RouletteRewardController> rouletteRewardController;
    std::shared_ptr<Trazzle::ShopResultController> shopResultController;
    std::shared_ptr<Trazzle::PremiumShopResultController> premiumShopResultController;
    std::shared_ptr<ResultRewardController> ingameCurrencyMultiplier;
    std::shared_ptr<Trazzle::RateUsProposal> rateUsProposal;
    std::shared_ptr<Trazzle::SpinRouletteController> spinRouletteController;
    std::shared_ptr<Trazzle::ForceMeterController> forceMeterController;
    std::shared_ptr<LevelSkip> levelSkipProposal;
    std::shared_ptr<VideoShooterSkin> videoShooterSkinProposal;
    std::shared_ptr<VideoPetSkin> videoPetSkinProposal;
    std::shared_ptr<VideoWeaponSkin> videoWeaponSkinProposal;
    std::shared_ptr<SkinProposalStatistic> skinProposal;
    std::shared_ptr<Trazzle::MansionRewardController> mansionRewardController;
    std::shared_ptr<Trazzle::MansionProposeController> mansionProposeController;
    std::shared_ptr<UiPanelRewardController> uiPanelShooterSkinRewardController;
    std::shared_ptr<UiPanelRewardController> uiPanelWeaponSkinRewardController;
    std::shared_ptr<Trazzle::MonopolyProposeController> monopolyProposeController;
    std::shared_ptr<Trazzle::BoltwingProposeController> boltwingProposeController;
    std::shared_ptr<Trazzle::SeasonEventProposeController> seasonEventProposeController;
    std::shared_ptr<Trazzle::LeagueProposeController> leagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursLeagueProposeController> happyHoursLeagueProposeController;
    std::shared_ptr<Trazzle::HappyHoursSeasonEventProposeController> happyHoursSeasonEventProposeController;
    OfferList offers;  // nothing is sold, so there are none
};

}  // namespace Trazzle
