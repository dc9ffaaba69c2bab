#include "levels/progress/AnalyticTracker.h"

#include "game/ILevelEnvironment.h"
#include "game/LevelEvents.h"
#include "game/modes/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/TimeService.h"
#include "services/analytics/CommonEvents.h"

namespace Trazzle {

using CommonEvents = Modules::General::CommonEvents;

namespace {

std::string LevelIdentifier(const LevelContext& context) {
    return (GameModeExtension::IsDrawingMode(context.Mode()) ? "" : "qrx_") + context.LevelId();
}

}  // namespace

CommonEvents::LevelResult AnalyticTrackerUtil::ConvertForAnalytic(LevelResult result) {
    switch (result) {
        case LevelResult::Lose:
            return CommonEvents::LevelResult::Fail;
        case LevelResult::Leave:
            return CommonEvents::LevelResult::Exit;
        case LevelResult::Reload:
            return CommonEvents::LevelResult::Reload;
        case LevelResult::IngameSkip:
        case LevelResult::ResultSkip:
            return CommonEvents::LevelResult::Skip;
        default:
            return CommonEvents::LevelResult::Complete;
    }
}

AnalyticTracker::AnalyticTracker(ILevelEnvironment& levelEnvironment, ITimeServices& timeService)
    : levelEnvironment(levelEnvironment), timeService(timeService) {
    LevelEvents::OnLevelStateChanged.Add(this, &AnalyticTracker::Level_OnLevelStateChanged);
}

void AnalyticTracker::SendLevelStartEvent() {
    const LevelContext& context = *levelEnvironment.Context();
    const int number = context.LevelGlobalIndex() + 1;
    CommonEvents::SendLevelStart(number, LevelIdentifier(context));
    CommonEvents::SendSubLevelStart(number, context.SublevelIndex() + 1, LevelIdentifier(context));
}

void AnalyticTracker::SendLevelFinishEvent() {
    const LevelContext& context = *levelEnvironment.Context();
    const int number = context.LevelGlobalIndex() + 1;
    const int seconds = timeService.LevelTimeInSeconds();
    const auto result = AnalyticTrackerUtil::ConvertForAnalytic(levelEnvironment.Progress()->LevelResultState());
    CommonEvents::SendLevelFinish(number, seconds, result, LevelIdentifier(context));
    CommonEvents::SendSubLevelFinish(number, context.SublevelIndex() + 1, seconds, result, LevelIdentifier(context));
}

void AnalyticTracker::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::Unloaded || levelEnvironment.Context()->SceneMode() != GameMode::None) return;
    if (state == LevelState::Initialized) SendLevelStartEvent();
    if (state == LevelState::Finished) SendLevelFinishEvent();
}

}  // namespace Trazzle
