#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"

namespace Trazzle {

enum class GameMode;

// How much has been played. Proposals, events and analytics decide by these numbers.
class ICommonStatisticsService {
public:
    // A level has been finished, all its sublevels included.
    Engine::Event<> OnLevelUp;

    virtual ~ICommonStatisticsService() = default;

    // Sessions and matches share one counter: it grows with each start of the game and of a level.
    virtual int SessionCount() const = 0;
    virtual void SetSessionCount(int value) = 0;
    virtual int MatchesCount() const = 0;
    virtual void SetMatchesCount(int value) = 0;
    virtual int TodayMatchesCount() const = 0;
    virtual void SetTodayMatchesCount(int value) = 0;
    virtual Engine::DateTime TodayMatchesCountDate() const = 0;
    virtual void SetTodayMatchesCountDate(Engine::DateTime value) = 0;
    virtual int UniqueLevelsFinishedCount() const = 0;
    virtual void SetUniqueLevelsFinishedCount(int value) = 0;
    virtual Engine::DateTime FirstLaunchDateTime() const = 0;
    virtual void SetFirstLaunchDateTime(Engine::DateTime value) = 0;
    // Only until the first level starts.
    virtual bool IsFirstLaunch() const = 0;

    virtual int GetLevelsFinishedCount(GameMode mode) const = 0;
    virtual void SetLevelsFinishedCount(GameMode mode, int value) = 0;
    virtual void ResetLevelsFinishedCount(GameMode mode) = 0;
    // In all modes but those of the aiming event.
    virtual int LevelsFinishedCount() const = 0;

    virtual void IncrementMatchesCount() = 0;
    virtual void IncrementUniqueLevelsCompletedCount() = 0;
    virtual void IncrementFinishedLevelsCount() = 0;
};

}  // namespace Trazzle
