#include "levels/flow/TimeoutLevelEndHandler.h"

#include "core/init/Scheduler.h"
#include "game/IngameData.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/repository/CommonLevelSettings.h"

namespace Trazzle {

using Modules::General::Scheduler;

void TimeoutLevelEndHandler::Initialize() {
    listening.To(levelTimer.OnTimeLeft, this, &TimeoutLevelEndHandler::LevelTimer_OnTimeLeft);
}

void TimeoutLevelEndHandler::LevelTimer_OnTimeLeft() {
    changeState(LevelState::AllTargetsHitted);
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { OnEnded.Raise(result); }},
                                              IngameData::Settings().level->bonusLevelEndDelay);
}

}  // namespace Trazzle
