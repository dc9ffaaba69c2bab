#include "meta/offers/OfferTriggers.h"

#include "game/ICommonStatisticsService.h"
#include "liveops/happyhours/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/offers/BaseOffer.h"

namespace Trazzle {

void BaseOfferTriggerDecorator::Initialize() {
    trigger->Initialize();
    listening.To(trigger->OnActivated, this, &BaseOfferTriggerDecorator::InvokeIfActive);
    Subscribe();
}

void BaseOfferTriggerDecorator::Deinitialize() {
    StopListening();
    trigger->Deinitialize();
}

bool CooldownOfferTriggerDecorator::IsAllowed() const {
    const BaseOffer* running = BaseOffer::MutexObject();
    return !running || running == &offer;
}

bool OnceOfferTriggerDecorator::IsAllowed() const { return offer.ShowsCount() < mostShows; }

bool MinLevelOfferTriggerDecorator::IsAllowed() const {
    return commonStatistic.LevelsFinishedCount() >= minLevelForTrigger;
}
void MinLevelOfferTriggerDecorator::Subscribe() {
    listening.To(commonStatistic.OnLevelUp, this, &MinLevelOfferTriggerDecorator::InvokeIfActive);
}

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
