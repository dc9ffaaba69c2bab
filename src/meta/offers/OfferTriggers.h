#pragma once

#include <memory>

#include "engine/base/Listening.h"

namespace Trazzle {

class BaseOffer;
class ICommonStatisticsService;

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

}  // namespace Trazzle
