/*
 * Holds the game's services in one object and hands them out by reference. Instance is the way in,
 * as the constructor is private; the accessors then just dereference the shared pointers that have
 * been filled while building. During that time Instance gives null, so a service that needs
 * another must receive it through its constructor and not fetch it here.
 */
#pragma once

#include <memory>

namespace Trazzle {
// Declarations are enough here, because the class holds only pointers and returns references.
// Whoever calls a method on a service must include that service's own header.
class IAdsHelperService;
class IAnalyticTracker;
class IBackgroundService;
class ICommonStatisticsService;
class ILevelControllerService;
class ILevelEnvironment;
class ILevelGraphicService;
class ILevelOrderService;
class IMusicService;
class IPlayerStatisticService;
class IProposalService;
class IRateUsService;
class IShopService;
class ITimeServices;
class ITimeValidator;
class ProposalsLoader;
}  // namespace Trazzle

namespace Trazzle::ServiceUtil {

namespace Interfaces {
class IAbTestService;
}

// The game's own services, each built once with the services it depends on. They live as long as the program.
class GameServices {
public:
    // Builds everything on the first call. Nothing while the services are being built: their constructors ask for what
    // they need instead.
    static GameServices* Instance();
    static bool IsInstanceExist();

    // These accessors don't check their pointer, so each service has to be set before the object
    // is handed out. The const applies to this object alone: the service that comes back can be
    // changed.
    ITimeServices& Time() const { return *time; }
    ILevelEnvironment& LevelEnvironment() const { return *levelEnvironment; }
    IMusicService& MusicService() const { return *musicService; }
    ILevelControllerService& LevelControllerService() const { return *levelControllerService; }
    IBackgroundService& BackgroundService() const { return *backgroundService; }
    ICommonStatisticsService& CommonStatisticService() const { return *commonStatisticService; }
    IRateUsService& RateUsService() const { return *rateUsService; }
    Interfaces::IAbTestService& AbTestService() const { return *abTestService; }
    ILevelOrderService& LevelOrderService() const { return *levelOrderService; }
    IPlayerStatisticService& PlayerStatisticService() const { return *playerStatisticService; }
    IAdsHelperService& AdsHelperService() const { return *adsHelperService; }
    IProposalService& ProposalService() const { return *proposalService; }
    IShopService& ShopService() const { return *shopService; }
    ILevelGraphicService& LevelGraphicService() const { return *levelGraphicService; }
    // The method has the same name as the class and hides it in here, so the type must be written
    // with its namespace, as in the field below.
    Trazzle::ProposalsLoader& ProposalsLoader() const { return *proposalsLoader; }
    IAnalyticTracker& AnalyticTracker() const { return *analyticTracker; }
    ITimeValidator& TimeValidator() const { return *timeValidator; }

private:
    GameServices();
    void InitializeServices();

    // A shared_ptr remembers how to delete its object from the place where it was made, which lets
    // these types stay incomplete in this header. A unique_ptr would need the full type wherever
    // the destructor is generated.
    std::shared_ptr<ITimeServices> time;
    std::shared_ptr<ILevelEnvironment> levelEnvironment;
    std::shared_ptr<IMusicService> musicService;
    std::shared_ptr<ILevelControllerService> levelControllerService;
    std::shared_ptr<IBackgroundService> backgroundService;
    std::shared_ptr<ICommonStatisticsService> commonStatisticService;
    std::shared_ptr<IRateUsService> rateUsService;
    std::shared_ptr<Interfaces::IAbTestService> abTestService;
    std::shared_ptr<ILevelOrderService> levelOrderService;
    std::shared_ptr<IPlayerStatisticService> playerStatisticService;
    std::shared_ptr<IAdsHelperService> adsHelperService;
    std::shared_ptr<IProposalService> proposalService;
    std::shared_ptr<IShopService> shopService;
    std::shared_ptr<ILevelGraphicService> levelGraphicService;
    std::shared_ptr<Trazzle::ProposalsLoader> proposalsLoader;
    std::shared_ptr<IAnalyticTracker> analyticTracker;
    std::shared_ptr<ITimeValidator> timeValidator;
};

}  // namespace Trazzle::ServiceUtil

namespace Trazzle {
using ServiceUtil::GameServices;
}
