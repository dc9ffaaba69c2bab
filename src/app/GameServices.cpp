/*
 * Builds the services of the game once and starts those that need a second step. The first call of
 * Instance runs the constructor, which makes the services and hands them the earlier ones they
 * depend on. InitializeServices follows, when the whole set exists: it fills two hooks of the
 * level screens, then initializes the time validator and the features that ask for it.
 */
#include "game/GameServices.h"

#include "app/ProposalService.h"
#include "game/BackgroundService.h"
#include "game/ManagerInterfaces.h"
#include "game/TimeServerSettings.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelControllerService.h"
#include "levels/flow/LevelEnvironment.h"
#include "levels/flow/MusicService.h"
#include "levels/order/LevelGraphicService.h"
#include "levels/order/LevelOrderService.h"
#include "levels/progress/AnalyticTracker.h"
#include "levels/progress/CommonStatisticsService.h"
#include "levels/progress/TimeService.h"
#include "meta/ProposalsLoader.h"
#include "meta/offers/RateUsService.h"
#include "meta/shop/ShopService.h"
#include "presentation/time/TimeValidation.h"
#include "screens/level/LevelFinisherExtension.h"
#include "screens/level/LevelLoaderExtension.h"
#include "services/abtest/GameAbTestService.h"
#include "services/advertising/AdsHelperService.h"

namespace Trazzle::ServiceUtil {

namespace {

GameServices* instance = nullptr;
bool isInitialized = false;

}  // namespace

GameServices* GameServices::Instance() {
    // The flag is set before anything is built, so a nested call cannot start a second set. Such a
    // call gets null while the constructor runs and the finished object during InitializeServices.
    // A service should therefore take what it needs as constructor arguments.
    if (std::exchange(isInitialized, true)) return instance;
    instance = new GameServices;  // for the rest of the process
    instance->InitializeServices();
    return instance;
}

// Unlike Instance, this builds nothing. It is already true while InitializeServices runs.
bool GameServices::IsInstanceExist() { return instance != nullptr; }

// In this order: later services ask earlier ones, and they hear of a level's end in the order in which they came.
GameServices::GameServices() {
    levelEnvironment = std::make_shared<Trazzle::LevelEnvironment>();
    rateUsService = std::make_shared<Trazzle::RateUsService>();
    abTestService = std::make_shared<ServiceUtil::AbTestService>();
    backgroundService = std::make_shared<Trazzle::BackgroundService>();
    levelGraphicService = std::make_shared<Trazzle::LevelGraphicService>();
    musicService = std::make_shared<Trazzle::MusicService>(*levelEnvironment);
    time = std::make_shared<TimeService>(*backgroundService);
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
    // Depends on shopService and timeValidator, the two made just before it, so it cannot move
    // further up.
    proposalService = std::make_shared<Trazzle::ProposalService>(*musicService, *commonStatisticService, *abTestService,
                                                                 *levelEnvironment, *rateUsService, *shopService,
                                                                 *playerStatisticService, *timeValidator);
    proposalsLoader = std::make_shared<Trazzle::ProposalsLoader>(*proposalService);
    analyticTracker = std::make_shared<Trazzle::AnalyticTracker>(*levelEnvironment, *time);
}

void GameServices::InitializeServices() {
    // Only the addresses of the two functions are stored here; nothing is loaded or finished yet.
    LevelScreens::DefineLoader = &LevelLoaderExtension::DefineLoader;
    LevelScreens::DefineFinisher = &LevelFinisherExtension::DefineFinisher;
    // Comes before the features, because the proposal service that holds them was given this
    // validator.
    timeValidator->Initialize();
    for (IInitializable* feature : proposalService->GetAll<IInitializable>()) feature->Initialize();
}

}  // namespace Trazzle::ServiceUtil
