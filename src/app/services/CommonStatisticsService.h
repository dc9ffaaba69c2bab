/*
 * Declares the counters of play as an interface with one implementation. Sessions and matches are
 * two views of a single number, while finished levels are counted by mode. The implementation is
 * built on the level environment and has a private handler for changes of the level's state.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
// Declared without their values, which is enough to pass them by value and spares this header the
// ones that define them.
enum class GameMode;
enum class LevelState;
class ILevelEnvironment;

// How much has been played. Proposals, events and analytics decide by these numbers.
class ICommonStatisticsService {
public:
    // A level has been finished, all its sublevels included.
    Engine::Event<> OnLevelUp;

    // Lets an implementation be destroyed through a pointer to the interface.
    virtual ~ICommonStatisticsService() = default;

    // Sessions and matches share one counter: it grows with each start of the game and of a level.
    virtual int SessionCount() const = 0;
    // In the implementation below this also moves MatchesCount and decides IsFirstLaunch, since
    // all of them rest on the same number.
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

class CommonStatisticsService final : public Engine::Tracked, public ICommonStatisticsService {
public:
    // Only the level environment has a member to stay in; the class keeps no reference to the test
    // service.
    CommonStatisticsService(ILevelEnvironment& levelEnvironment,
                            ServiceUtil::Interfaces::IAbTestService& abTestService);

    int SessionCount() const override;
    void SetSessionCount(int value) override;
    int MatchesCount() const override { return SessionCount(); }
    // Writes the shared counter: setting the matches to 5 makes the session count 5 as well.
    void SetMatchesCount(int value) override { SetSessionCount(value); }
    int TodayMatchesCount() const override;
    void SetTodayMatchesCount(int value) override;
    Engine::DateTime TodayMatchesCountDate() const override;
    void SetTodayMatchesCountDate(Engine::DateTime value) override;
    int UniqueLevelsFinishedCount() const override;
    void SetUniqueLevelsFinishedCount(int value) override;
    Engine::DateTime FirstLaunchDateTime() const override;
    void SetFirstLaunchDateTime(Engine::DateTime value) override;
    // Compares with 1, not 0, because the first start of the game has already raised the counter
    // to 1. The first level raises it to 2, and the answer turns false. A counter still at 0 gives
    // false too.
    bool IsFirstLaunch() const override { return SessionCount() == 1; }

    int GetLevelsFinishedCount(GameMode mode) const override;
    void SetLevelsFinishedCount(GameMode mode, int value) override;
    // Goes through the setter, so a reset has the same effects as setting 0.
    void ResetLevelsFinishedCount(GameMode mode) override { SetLevelsFinishedCount(mode, 0); }
    int LevelsFinishedCount() const override;

    void IncrementMatchesCount() override;
    void IncrementUniqueLevelsCompletedCount() override;
    void IncrementFinishedLevelsCount() override;

private:
    void Level_OnLevelStateChanged(LevelState state);

    // A reference without ownership, so the environment has to outlive this service.
    ILevelEnvironment& levelEnvironment;
};

}  // namespace Trazzle
