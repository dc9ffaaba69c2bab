/*
 * Makes one object for each registered feature in the constructor and afterwards answers queries
 * about them. The entries are sorted by place, and the maker of each gets the same bundle of
 * services.
 */
#include "app/ProposalService.h"

#include <algorithm>

#include "game/Feature.h"
#include "liveops/LiveOpsEventController.h"

namespace Trazzle {

ProposalService::ProposalService(IMusicService& musicService, ICommonStatisticsService& commonStatistic,
                                 ServiceUtil::Interfaces::IAbTestService& abTestService,
                                 ILevelEnvironment& levelEnvironment, IRateUsService& rateUsService,
                                 IShopService& shopService, IPlayerStatisticService& playerStatisticService,
                                 ITimeValidator& timeValidator) {
    // The bundle includes this service itself, whose list is still being filled. A maker that
    // queried it at once would find only the features made before its own.
    const FeatureServices services{musicService,           commonStatistic, abTestService,
                                   levelEnvironment,       rateUsService,   shopService,
                                   playerStatisticService, timeValidator,   *this};
    std::vector<FeatureEntry> entries = FeatureEntry::All();
    // The sort is stable, so equal places keep the order of registration: 2, 1, 2 becomes 1, the
    // first 2, the second 2.
    std::ranges::stable_sort(entries, {}, &FeatureEntry::place);
    for (const FeatureEntry& entry : entries) features.push_back(entry.make(services));
}

std::vector<LiveOpsEventController*> ProposalService::AllLiveOpsProposeControllers() const {
    return GetAll<LiveOpsEventController>();
}

}  // namespace Trazzle
