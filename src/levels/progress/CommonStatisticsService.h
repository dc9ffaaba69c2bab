#pragma once

#include "engine/base/DateTime.h"
#include "game/ICommonStatisticsService.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
enum class LevelState;
class ILevelEnvironment;

class CommonStatisticsService final : public Engine::Tracked, public ICommonStatisticsService {
public:
    CommonStatisticsService(ILevelEnvironment& levelEnvironment,
                            ServiceUtil::Interfaces::IAbTestService& abTestService);

    int SessionCount() const override;
    void SetSessionCount(int value) override;
    int MatchesCount() const override { return SessionCount(); }
    void SetMatchesCount(int value) override { SetSessionCount(value); }
    int TodayMatchesCount() const override;
    void SetTodayMatchesCount(int value) override;
    Engine::DateTime TodayMatchesCountDate() const override;
    void SetTodayMatchesCountDate(Engine::DateTime value) override;
    int UniqueLevelsFinishedCount() const override;
    void SetUniqueLevelsFinishedCount(int value) override;
    Engine::DateTime FirstLaunchDateTime() const override;
    void SetFirstLaunchDateTime(Engine::DateTime value) override;
    bool IsFirstLaunch() const override { return SessionCount() == 1; }

    int GetLevelsFinishedCount(GameMode mode) const override;
    void SetLevelsFinishedCount(GameMode mode, int value) override;
    void ResetLevelsFinishedCount(GameMode mode) override { SetLevelsFinishedCount(mode, 0); }
    int LevelsFinishedCount() const override;

    void IncrementMatchesCount() override;
    void IncrementUniqueLevelsCompletedCount() override;
    void IncrementFinishedLevelsCount() override;

private:
    void Level_OnLevelStateChanged(LevelState state);

    ILevelEnvironment& levelEnvironment;
};

}  // namespace Trazzle
