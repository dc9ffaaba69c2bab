#include "levels/progress/TimeService.h"

#include <cmath>

#include "game/GameLauncher.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "presentation/time/Timer.h"
#include "services/analytics/StatisticsTimer.h"

namespace Trazzle {

TimeService::TimeService(IBackgroundService& backgroundService)
    : levelTimer(std::make_unique<Timer>()), statisticsTimer(std::make_unique<StatisticsTimer>(backgroundService)) {
    statisticsTimer->Initialize();
    LevelEvents::OnLevelStateChanged.Add(this, &TimeService::Level_OnLevelStateChanged);
    FirstEnterLauncher::OnShouldPauseAnalyticsTimer.Add(levelTimer.get(), &Timer::Stop);
    FirstEnterLauncher::OnShouldResumeAnalyticsTimer.Add(levelTimer.get(), &Timer::Start);
}

TimeService::~TimeService() = default;

int TimeService::LevelTimeInSeconds() const { return static_cast<int>(std::lrint(levelTimer->RoundedValue())); }

void TimeService::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Unloaded || Context()->SceneMode() != GameMode::None) return;
    if (state == LevelState::Initialized) {
        levelTimer->Stop();  // the level before may have been left without an end
        levelTimer->Reset();
        levelTimer->Start();
    } else if (state == LevelState::Finished) {
        levelTimer->Stop();
    }
}

}  // namespace Trazzle
