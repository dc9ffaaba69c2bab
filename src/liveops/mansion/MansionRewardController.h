#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/player/RealtimeTimer.h"

namespace Trazzle {

class CurrencyReward;

// What the finished rooms earn, each in its own cycle. A room whose timer does not run has a full income waiting; the
// player's claim starts the next cycle. An index without a room is logged.
class MansionRewardController final : public Engine::Tracked {
public:
    explicit MansionRewardController(ITimeValidator& timeValidator);

    // Nothing for an index without a room.
    RealtimeTimer* GetRefreshTimer(int room) const;
    bool IsTimerActive(int room) const;
    void MarkRewardApplied(int room);
    // Seconds.
    float GetCooldownForPassiveIncome(int room) const;
    // A new one each time, of a whole cycle.
    std::shared_ptr<CurrencyReward> RewardForRoom(int room) const;
    // Whether a cycle ran as older versions noted it. The note is gone afterwards.
    bool IsOldUser(int room) const;

    bool WasFreeKeyReceived() const;
    void MarkFreeKeyReceived();

    // In local time.
    Engine::DateTime GetNextRefreshDate(int room) const;
    // The earliest of all rooms; the smallest date when none has a running cycle.
    Engine::DateTime NearNextRefreshDate() const;
    std::string GetUiTimeForNextRefresh(int room) const;

private:
    Engine::TimeSpan TimeLeft(int room) const;

    ITimeValidator& timeValidator;
    std::vector<std::unique_ptr<RealtimeTimer>> refreshTimers;
};

}  // namespace Trazzle
