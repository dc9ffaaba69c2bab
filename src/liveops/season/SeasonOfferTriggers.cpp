#include "liveops/season/SeasonOfferTriggers.h"

#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"

namespace Trazzle {

bool AfterSeasonEventLevelsOfferTriggerDecorator::IsAllowed() const {
    return season.CurrentLevel() - 1 >= minLevelForTrigger;
}
void AfterSeasonEventLevelsOfferTriggerDecorator::Subscribe() {
    listening.To(season.OnRewardReceived, this, [this](SeasonEventRewardType, int) { InvokeIfActive(); });
}

bool TimeFinishSeasonEventOfferTriggerDecorator::IsAllowed() const {
    return season.TimeLeftLiveOps().TotalSeconds() >= timeToFinishForTrigger;
}
void TimeFinishSeasonEventOfferTriggerDecorator::Subscribe() {
    listening.To(season.OnRewardReceived, this, [this](SeasonEventRewardType, int) { InvokeIfActive(); });
}

bool AlongWithHappyHoursOfferTriggerDecorator::IsAllowed() const { return happyHours.IsActive(); }
void AlongWithHappyHoursOfferTriggerDecorator::Subscribe() {
    listening.To(happyHours.OnStarted, this, &AlongWithHappyHoursOfferTriggerDecorator::InvokeIfActive);
}

}  // namespace Trazzle
