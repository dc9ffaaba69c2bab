#include "meta/offers/OfferTriggers.h"

#include "game/ICommonStatisticsService.h"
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

}  // namespace Trazzle
