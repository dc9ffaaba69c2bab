#pragma once

#include <memory>

#include "engine/base/Listening.h"

namespace Trazzle {

class BaseOffer;
class HappyHoursSeasonEventProposeController;
class ICommonStatisticsService;
class SeasonEventProposeController;

// Says whether an offer may start. This one always allows it; each that is put around it adds a condition. The chain is
// active when all of them hold.
class BaseOfferTrigger : public Engine::Listener {
public:
    Engine::Event<> OnActivated;

    virtual bool IsActive() const { return true; }
    virtual void Initialize() {}
    virtual void Deinitialize() {}
};
using OfferTriggerRef = std::shared_ptr<BaseOfferTrigger>;

class BaseOfferTriggerDecorator : public BaseOfferTrigger {
public:
    bool IsActive() const override { return trigger->IsActive() && IsAllowed(); }
    void Initialize() override;
    void Deinitialize() override;

protected:
    explicit BaseOfferTriggerDecorator(OfferTriggerRef trigger) : trigger(std::move(trigger)) {}

    virtual bool IsAllowed() const = 0;
    // What may have made the condition hold.
    virtual void Subscribe() = 0;
    void InvokeIfActive() {
        if (IsActive()) OnActivated.Raise();
    }

private:
    OfferTriggerRef trigger;
};

// While no other offer runs.
class CooldownOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    CooldownOfferTriggerDecorator(const BaseOffer& offer, OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)), offer(offer) {}

private:
    bool IsAllowed() const override;
    void Subscribe() override { InvokeIfActive(); }

    const BaseOffer& offer;
};

// Twice in a player's life.
class OnceOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    OnceOfferTriggerDecorator(const BaseOffer& offer, OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)), offer(offer) {}

private:
    static constexpr int mostShows = 2;

    bool IsAllowed() const override;
    void Subscribe() override { InvokeIfActive(); }

    const BaseOffer& offer;
};

// After so many finished levels.
class MinLevelOfferTriggerDecorator final : public BaseOfferTriggerDecorator {
public:
    MinLevelOfferTriggerDecorator(ICommonStatisticsService& commonStatistic, int minLevelForTrigger,
                                  OfferTriggerRef trigger)
        : BaseOfferTriggerDecorator(std::move(trigger)),
          commonStatistic(commonStatistic),
          minLevelForTrigger(minLevelForTrigger) {}

private:
    bool IsAllowed() const override;
    void Subscribe() override;

    ICommonStatisticsService& commonStatistic;
    int minLevelForTrigger;
};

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
