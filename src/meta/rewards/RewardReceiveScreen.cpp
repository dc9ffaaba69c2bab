#include "meta/rewards/RewardReceiveScreen.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"

namespace Trazzle {

void RewardReceiveScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    visit("uiHudTop", uiHudTop);
}

void RewardReceiveScreen::Deinitialize() {
    Modules::General::Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Engine::Tweens::Kill(this);
    Engine::Tweens::Kill(&Owner());
    AnimatorScreen::Deinitialize();
}

}  // namespace Trazzle
