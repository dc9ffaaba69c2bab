#include "app/ProposalService.h"

#include "game/IAbTestService.h"
#include "game/IngameData.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/happyhours/HappyHoursLeagueProposeController.h"
#include "liveops/happyhours/HappyHoursSeasonEventProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/offers/AdsSkinPanelsSettings.h"
#include "meta/offers/BaseOffer.h"
#include "meta/offers/LevelSkip.h"
#include "meta/offers/RateUsProposal.h"
#include "meta/offers/ResultRewardController.h"
#include "meta/offers/UiPanelRewardController.h"
#include "meta/offers/VideoSkin.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/roulette/SpinRouletteSettings.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "meta/strength/ForceMeterController.h"
#include "meta/strength/ForceMeterRewardPackSettings.h"

namespace Trazzle {

ProposalService::ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                                 ServiceUtil::Interfaces::IAbTestService& abTestService,
                                 ILevelEnvironment& levelEnvironment, IRateUsService& rateUsService,
                                 IShopService& shopService, IPlayerStatisticService& playerStatisticService,
                                 ITimeValidator& timeValidator) {
    const IngameData::SettingsGroup& settings = IngameData::Settings();
    AdsSkinPanelsSettings* const shooterPanel = settings.shooterSkinPanelsSettings.Get();
    AdsSkinPanelsSettings* const weaponPanel = settings.weaponSkinPanelsSettings.Get();
    const auto make = [](auto& member, auto&&... arguments) {
        using Controller = typename std::decay_t<decltype(member)>::element_type;
        member = std::make_shared<Controller>(std::forward<decltype(arguments)>(arguments)...);
    };
    make(rouletteRewardController, settings.rouletteRewardSettings.Get(), abTestService, levelEnvironment);
    make(shopResultController, settings.shopResultSettings.Get(), abTestService, levelEnvironment);
    make(premiumShopResultController, settings.premiumShopResultSettings.Get(), abTestService, levelEnvironment);
    make(ingameCurrencyMultiplier, abTestService, levelEnvironment);
    make(rateUsProposal, commonStatistic, rateUsService);
    make(spinRouletteController, settings.spinRouletteSettings.Get(), musicService, abTestService, commonStatistic,
         timeValidator);
    make(forceMeterController, settings.forceMeterRewardPackSettings.Get(), abTestService, levelEnvironment);
    make(levelSkipProposal);
    make(videoShooterSkinProposal, shooterPanel, abTestService, commonStatistic);
    make(videoPetSkinProposal, shooterPanel, abTestService, commonStatistic);
    make(videoWeaponSkinProposal, weaponPanel, abTestService, commonStatistic);
    make(skinProposal, levelEnvironment, abTestService, shopService);
    make(mansionRewardController, timeValidator);
    make(mansionProposeController);
    make(uiPanelShooterSkinRewardController, shooterPanel, "ui_panel_shooter_skin_shows_count");
    make(uiPanelWeaponSkinRewardController, weaponPanel, "ui_panel_weapon_skin_shows_count");
    make(monopolyProposeController, settings.monopoly.settings.Get(), settings.monopoly.visualSettings.Get(),
         abTestService, commonStatistic, playerStatisticService, timeValidator);
    make(boltwingProposeController, settings.boltwing.settings.Get(), settings.boltwing.visualSettings.Get(),
         settings.boltwing.liveOpsLevelsOrder.Get(), abTestService, commonStatistic, playerStatisticService,
         timeValidator);
    make(seasonEventProposeController, settings.seasonEvent.seasonEventSettings.Get(),
         settings.seasonEvent.seasonEventVisualSettings.Get(), abTestService, shopService, commonStatistic,
         playerStatisticService, timeValidator);
    make(leagueProposeController, settings.league.leagueSettings.Get(), abTestService, commonStatistic,
         playerStatisticService, timeValidator);
    const AbTestData& remote = abTestService.CommonData();
    make(happyHoursLeagueProposeController, *leagueProposeController, remote.happyHoursSettingsLeague,
         settings.league.happyHoursVisualSettings.Get(), timeValidator);
    make(happyHoursSeasonEventProposeController, *seasonEventProposeController, remote.happyHoursSettingsSeasonEvent,
         settings.seasonEvent.happyHoursVisualSettings.Get(), timeValidator);
}

IProposable& ProposalService::LevelSkipProposal() const { return *levelSkipProposal; }
IProposable& ProposalService::VideoShooterSkinProposal() const { return *videoShooterSkinProposal; }
IProposable& ProposalService::VideoPetSkinProposal() const { return *videoPetSkinProposal; }
IProposable& ProposalService::VideoWeaponSkinProposal() const { return *videoWeaponSkinProposal; }

std::vector<LiveOpsEventController*> ProposalService::AllLiveOpsProposeControllers() const {
    return {happyHoursLeagueProposeController.get(), happyHoursSeasonEventProposeController.get()};
}

}  // namespace Trazzle
