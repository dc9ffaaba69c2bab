#include "levels/controllers/LevelMotionWin.h"

#include "app/content/IngameData.h"
#include "levels/controllers/IngameCamera.h"
#include "presentation/time/TimeUtility.h"

// PROVISIONAL: no target asks for it yet.
namespace Trazzle {

void LevelMotionWin::Initialize() { TimeUtility::Clear(); }

void LevelMotionWin::Deinitialize() {
    IngameCamera::Instance()->ClearAll();
    TimeUtility::Clear();
}

void LevelMotionWin::PlaySlowmotion() {
    TimeUtility::PlaySlowmoSequence(IngameData::Settings().levelWinMotionSettings->slowMotion, this,
                                    &TimeUtility::Clear);
}

void LevelMotionWin::PlayAction(LevelTarget*) { PlaySlowmotion(); }

}  // namespace Trazzle
