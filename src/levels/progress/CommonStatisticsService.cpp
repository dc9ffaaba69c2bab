#include "levels/progress/CommonStatisticsService.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/ILevelEnvironment.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "game/modes/GameModesInfo.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "presentation/time/TimeUtility.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* sessionsKey = "sessions_count";
constexpr const char* todayMatchesKey = "today_matches_count";
constexpr const char* todayMatchesDateKey = "today_matches_count_date";
constexpr const char* uniqueLevelsKey = "unique_levels_count";
constexpr const char* firstLaunchKey = "first_launch_date_time";

std::string LevelsKey(GameMode mode) { return uniqueLevelsKey + Engine::NameOf(mode); }

}  // namespace

CommonStatisticsService::CommonStatisticsService(ILevelEnvironment& environment,
                                                 ServiceUtil::Interfaces::IAbTestService&)
    : levelEnvironment(environment) {
    if (!CustomPlayerPrefs::HasKey(firstLaunchKey)) SetFirstLaunchDateTime(Engine::Clock::Now());
    // A first start that was left before any level began was none.
    if (SessionCount() != 1) SetSessionCount(SessionCount() + 1);
    LevelEvents::OnLevelStateChanged.Add(this, &CommonStatisticsService::Level_OnLevelStateChanged);
}

int CommonStatisticsService::SessionCount() const { return CustomPlayerPrefs::GetInt(sessionsKey); }
void CommonStatisticsService::SetSessionCount(int value) { CustomPlayerPrefs::SetInt(sessionsKey, value); }
int CommonStatisticsService::TodayMatchesCount() const { return CustomPlayerPrefs::GetInt(todayMatchesKey); }
void CommonStatisticsService::SetTodayMatchesCount(int value) { CustomPlayerPrefs::SetInt(todayMatchesKey, value); }
Engine::DateTime CommonStatisticsService::TodayMatchesCountDate() const {
    return CustomPlayerPrefs::GetDateTime(todayMatchesDateKey);
}
void CommonStatisticsService::SetTodayMatchesCountDate(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(todayMatchesDateKey, value);
}
int CommonStatisticsService::UniqueLevelsFinishedCount() const { return CustomPlayerPrefs::GetInt(uniqueLevelsKey); }
void CommonStatisticsService::SetUniqueLevelsFinishedCount(int value) {
    CustomPlayerPrefs::SetInt(uniqueLevelsKey, value);
}
Engine::DateTime CommonStatisticsService::FirstLaunchDateTime() const {
    return CustomPlayerPrefs::GetDateTime(firstLaunchKey);
}
void CommonStatisticsService::SetFirstLaunchDateTime(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(firstLaunchKey, value);
}

int CommonStatisticsService::GetLevelsFinishedCount(GameMode mode) const {
    return std::max(CustomPlayerPrefs::GetInt(LevelsKey(mode)), 0);  // whatever a spoiled record says
}
void CommonStatisticsService::SetLevelsFinishedCount(GameMode mode, int value) {
    CustomPlayerPrefs::SetInt(LevelsKey(mode), value);
}

int CommonStatisticsService::LevelsFinishedCount() const {
    int count = 0;
    for (GameMode mode : IngameData::Settings().modesInfo->Modes()) {
        if (!GameModeExtension::IsBoltwingLiveOps(mode)) count += GetLevelsFinishedCount(mode);
    }
    return count;
}

void CommonStatisticsService::IncrementMatchesCount() {
    SetMatchesCount(MatchesCount() + 1);
    const Engine::DateTime now = Engine::Clock::Now();
    if (TimeUtility::IsAtLeastOneDayPassed(TodayMatchesCountDate(), now)) SetTodayMatchesCount(0);
    SetTodayMatchesCount(TodayMatchesCount() + 1);
    SetTodayMatchesCountDate(now);
}

void CommonStatisticsService::IncrementUniqueLevelsCompletedCount() {
    SetUniqueLevelsFinishedCount(UniqueLevelsFinishedCount() + 1);
}

void CommonStatisticsService::IncrementFinishedLevelsCount() {
    const GameMode mode = levelEnvironment.Context()->Mode();
    SetLevelsFinishedCount(mode, GetLevelsFinishedCount(mode) + 1);
}

void CommonStatisticsService::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Initialized && state != LevelState::Finished) return;
    const LevelContext& context = *levelEnvironment.Context();
    const bool isLiveOps = GameModeExtension::IsBoltwingLiveOps(context.Mode());
    if (!GameModeExtension::IsPlayable(context.Mode())) return;
    if (context.SceneMode() != GameMode::None && !isLiveOps) return;
    if (state == LevelState::Initialized) return IncrementMatchesCount();

    const LevelResult result = levelEnvironment.Progress()->LevelResultState();
    const bool isDone = LevelResultExtension::IsLevelAccomplished(result) ||
                        (isLiveOps && LevelResultExtension::IsProposalAccomplished(result));
    if (!isDone || !context.IsEndOfLevel()) return;
    if (!isLiveOps) IncrementUniqueLevelsCompletedCount();
    IncrementFinishedLevelsCount();
    OnLevelUp.Raise();
}

}  // namespace Trazzle
