#pragma once

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"

namespace Trazzle {

class ICommonStatisticsService;
class IRateUsService;

// Asks the player to rate the game: once a day at most, and only one who plays a lot.
class RateUsProposal final : public Engine::Tracked {
public:
    RateUsProposal(ICommonStatisticsService& commonStatistic, IRateUsService& rateUsService)
        : commonStatistic(commonStatistic), rateUsService(rateUsService) {}

    bool CanPropose() const;
    // Calls back once: at once, or when the player has answered.
    void Propose(const Engine::Action<>& onProposed);
    // Leads the player to the store.
    void RateRequset();

    Engine::DateTime ProposeDate() const;
    void SetProposeDate(Engine::DateTime value);
    int ProposeMatchesCount() const;
    void SetProposeMatchesCount(int value);

private:
    bool IsAtLeastOneDayPassed() const;
    bool IsMatchesDelaySpend() const;
    bool IsTodayMatchesDelaySpend() const;

    static constexpr int matchesDelay = 6;

    ICommonStatisticsService& commonStatistic;
    IRateUsService& rateUsService;
};

}  // namespace Trazzle
