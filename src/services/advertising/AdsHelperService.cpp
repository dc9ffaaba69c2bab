/*
 * Creates the limiter and the inactivity controller together with the service, so the getters can
 * dereference both pointers without a check.
 */
#include "services/advertising/AdsHelperService.h"

#include "services/advertising/AdsLimiter.h"
#include "services/advertising/LifecycleAdController.h"

namespace Trazzle {

AdsHelperService::AdsHelperService(ServiceUtil::Interfaces::IAbTestService& abTestService,
                                   ICommonStatisticsService& commonStatisticsService)
    : adsLimiter(std::make_shared<Trazzle::AdsLimiter>(abTestService, commonStatisticsService)),
      inactivityAdsController(std::make_shared<LifecycleAdController>()) {}

}  // namespace Trazzle
