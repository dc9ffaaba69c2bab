#include "levels/controllers/LevelMotionWin.h"

#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "levels/looks/IngameCamera.h"
#include "levels/targets/components/EnemySounds.h"
#include "presentation/time/TimeUtility.h"

namespace Trazzle {

void LevelMotionWin::Initialize() {
    TimeUtility::Clear();
    listening.To(MotionEffectLevelTargetComponent::OnShouldPlayEffect, this, &LevelMotionWin::HandleShouldPlayEffect);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelMotionWin::HandleLevelState);
    hits.Initialize();
}

void LevelMotionWin::Deinitialize() {
    hits.Deinitialize();
    IngameCamera::Instance()->ClearAll();
    TimeUtility::Clear();
}

void LevelMotionWin::HandleLevelState(LevelState state) {
    if (state != LevelState::ReturnToInitial) return;
    hits.End();
    TimeUtility::Clear();
}

void LevelMotionWin::PlaySlowmotion() {
    hits.End();
    TimeUtility::PlaySlowmoSequence(IngameData::Settings().levelWinMotionSettings->slowMotion, this,
                                    &TimeUtility::Clear);
}

}  // namespace Trazzle
