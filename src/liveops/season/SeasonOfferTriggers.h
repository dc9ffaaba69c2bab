#pragma once

#include "meta/offers/OfferTriggers.h"

namespace Trazzle {

class HappyHoursSeasonEventProposeController;
class SeasonEventProposeController;

// After so many rewards of the season event.
class AfterSeasonEventLevelsOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    AfterSeasonEventLevelsOfferTriggerDecorator(SeasonEventProposeController& season, int minLevelForTrigger,
                                                OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)), season(season), minLevelForTrigger(minLevelForTrigger) {}

private:
    bool IsAllowed() const override;
    void Subscribe() override;

    SeasonEventProposeController& season;
    int minLevelForTrigger;
};

// While the season event still has so many seconds to go.
class TimeFinishSeasonEventOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    TimeFinishSeasonEventOfferTriggerDecorator(SeasonEventProposeController& season, int timeToFinishForTrigger,
                                               OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)),
          season(season),
          timeToFinishForTrigger(timeToFinishForTrigger) {}

private:
    bool IsAllowed() const override;
    void Subscribe() override;

    SeasonEventProposeController& season;
    int timeToFinishForTrigger;
};

// While the season event has its happy hours.
class AlongWithHappyHoursOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    AlongWithHappyHoursOfferTriggerDecorator(HappyHoursSeasonEventProposeController& happyHours,
                                             OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)), happyHours(happyHours) {}

private:
    bool IsAllowed() const override;
    void Subscribe() override;

    HappyHoursSeasonEventProposeController& happyHours;
};

}  // namespace Trazzle
