/*
 * Gives the game one interface to its interstitial limiter and its inactivity controller. Both are
 * only declared here, so a user of this header includes the full header of just the part it calls.
 * The references stay valid as long as the service lives.
 */
#pragma once

#include <memory>

namespace Trazzle::ServiceUtil::Interfaces {
class IAbTestService;
}

namespace Trazzle {

class AdsLimiter;
class ICommonStatisticsService;
class LifecycleAdController;

// The game's own rules for advertisements.
class IAdsHelperService {
public:
    virtual ~IAdsHelperService() = default;
    virtual Trazzle::AdsLimiter& AdsLimiter() const = 0;
    virtual LifecycleAdController& InactivityAdsController() const = 0;
};

class AdsHelperService final : public IAdsHelperService {
public:
    AdsHelperService(ServiceUtil::Interfaces::IAbTestService& abTestService,
                     ICommonStatisticsService& commonStatisticsService);

    Trazzle::AdsLimiter& AdsLimiter() const override { return *adsLimiter; }
    LifecycleAdController& InactivityAdsController() const override { return *inactivityAdsController; }

private:
    // A shared pointer takes its deleter where the object is made, so the declared type is enough
    // here.
    std::shared_ptr<Trazzle::AdsLimiter> adsLimiter;
    std::shared_ptr<LifecycleAdController> inactivityAdsController;
};

}  // namespace Trazzle
