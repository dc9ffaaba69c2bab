/*
 * Creates the game's services on first use and keeps them for the life of the process. Instance
 * first runs the constructor and then InitializeServices, so the controllers are initialized when
 * the whole set exists. In the constructor a service gets earlier ones through their pointers,
 * which makes the order of the lines an order of dependency: a line moved above one it uses would
 * follow an empty pointer.
 */
#include "app/services/GameServices.h"

#include "app/services/AbTestService.h"
#include "app/services/AdsHelperService.h"
#include "app/services/AnalyticTracker.h"
#include "app/services/BackgroundService.h"
#include "app/services/CommonStatisticsService.h"
#include "app/services/LevelControllerService.h"
#include "app/services/LevelEnvironment.h"
#include "app/services/LevelGraphicService.h"
#include "app/services/LevelOrderService.h"
#include "app/services/MusicService.h"
#include "app/services/PlayerStatisticService.h"
#include "app/services/RateUsService.h"
#include "app/services/ShopService.h"
#include "app/services/TimeServerSettings.h"
#include "app/services/TimeService.h"
#include "liveops/board_mansion_event/BoltwingProposeController.h"
#include "liveops/board_mansion_event/MonopolyProposeController.h"
#include "liveops/season_league/HappyHoursLeagueProposeController.h"
#include "liveops/season_league/HappyHoursSeasonEventProposeController.h"
#include "liveops/season_league/LeagueProposeController.h"
#include "liveops/season_league/SeasonEventProposeController.h"
#include "meta/rewards/GoldenTicketOffer.h"
#include "meta/rewards/ProposalService.h"
#include "meta/rewards/ProposalsLoader.h"
#include "presentation/time/TimeValidation.h"

namespace Trazzle::ServiceUtil {

namespace {

// Stays null until the constructor has returned, which lets IsInstanceExist answer without
// building anything.
GameServices* instance = nullptr;
bool isInitialized = false;

}  // namespace

GameServices* GameServices::Instance() {
    // The exchange returns the old flag and sets it in one step. The first call sees false and
    // builds; a later call, even one made during the building, returns the pointer as it stands,
    // which may still be null inside the constructor.
    if (std::exchange(isInitialized, true)) return instance;
    instance = new GameServices;  // for the rest of the process
    instance->InitializeServices();
    return instance;
}

bool GameServices::IsInstanceExist() { return instance != nullptr; }

// In this order: later services ask earlier ones, and they hear of a level's end in the order in which they came.
GameServices::GameServices() {
    // Six of the services below are given this one, so it has to exist before them.
    levelEnvironment = std::make_shared<Trazzle::LevelEnvironment>();
    rateUsService = std::make_shared<Trazzle::RateUsService>();
    abTestService = std::make_shared<ServiceUtil::AbTestService>();
    backgroundService = std::make_shared<Trazzle::BackgroundService>();
    levelGraphicService = std::make_shared<Trazzle::LevelGraphicService>();
    musicService = std::make_shared<Trazzle::MusicService>(*levelEnvironment);
    time = std::make_shared<TimeService>(*backgroundService);
    // Both adsHelperService and proposalService are given this one, so it stays above them.
    commonStatisticService = std::make_shared<CommonStatisticsService>(*levelEnvironment, *abTestService);
    playerStatisticService =
        std::make_shared<Trazzle::PlayerStatisticService>(*abTestService, *levelEnvironment, *backgroundService);
    levelOrderService = std::make_shared<Trazzle::LevelOrderService>(*playerStatisticService, *abTestService);
    adsHelperService = std::make_shared<Trazzle::AdsHelperService>(*abTestService, *commonStatisticService);
    levelControllerService =
        std::make_shared<Trazzle::LevelControllerService>(*levelEnvironment, *playerStatisticService);
    shopService = std::make_shared<Trazzle::ShopService>(*playerStatisticService);
    timeValidator =
        std::make_shared<TimeValidation>(*backgroundService, TimeServerSettings::Instance().RequestAddress());
    // Takes eight of the services above, and proposalsLoader needs it in turn.
    proposalService = std::make_shared<Trazzle::ProposalService>(*musicService, *commonStatisticService, *abTestService,
                                                                 *levelEnvironment, *rateUsService, *shopService,
                                                                 *playerStatisticService, *timeValidator);
    proposalsLoader = std::make_shared<Trazzle::ProposalsLoader>(*proposalService);
    // Comes last, so by the order stated above the others hear of a level's end before it does.
    analyticTracker = std::make_shared<Trazzle::AnalyticTracker>(*levelEnvironment, *time);
}

void GameServices::InitializeServices() {
    // Comes before the controllers, because the service they are taken from was given this
    // validator.
    timeValidator->Initialize();
    // The controllers are named one by one, so a new one that needs this step needs a line here
    // too. Those for happy hours follow the league and season event controllers.
    proposalService->MonopolyProposeController().Initialize();
    proposalService->BoltwingProposeController().Initialize();
    proposalService->SeasonEventProposeController().Initialize();
    proposalService->LeagueProposeController().Initialize();
    proposalService->HappyHoursLeagueProposeController().Initialize();
    proposalService->HappyHoursSeasonEventProposeController().Initialize();
    proposalService->GoldenTicketOffer().Initialize();
}

}  // namespace Trazzle::ServiceUtil
