/*
 * Declares the service that holds the feature objects and offers them through IProposalService.
 * The constructor fills the list, and no method declared here changes it later.
 */
#pragma once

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

// Makes the controllers of all features that have registered.
class ProposalService final : public Engine::Tracked, public IProposalService {
public:
    ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                    ServiceUtil::Interfaces::IAbTestService& abTestService, ILevelEnvironment& levelEnvironment,
                    IRateUsService& rateUsService, IShopService& shopService,
                    IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    std::vector<LiveOpsEventController*> AllLiveOpsProposeControllers() const override;

private:
    // Hands out the list itself, not a copy, so the reference is good only as long as the service
    // lives.
    const std::vector<FeatureObject>& Features() const override { return features; }

    // Ordered by the place of each entry, not by registration.
    std::vector<FeatureObject> features;
};

}  // namespace Trazzle
