#include "presentation/effects/TrailAnimationHelper.h"

#include "core/init/Scheduler.h"

namespace Trazzle {

using Modules::General::Scheduler;

void TrailAnimationHelper::PlayTrail(Engine::Vector3 start, Engine::Vector3 end, const Engine::Action<>& callback,
                                     float additionalTrailHideDelay) {
    EffectManager& effects = *EffectManager::Instance();
    const float time = trailAnimation.Time();
    const EffectLoan trail = effects.CreateSystem(fxKey, true, start, {}, trailRoot.Get(), TransformMode::World, false);
    if (!trail) {
        if (callback) Scheduler::Instance().CallMethodWithDelay(this, callback, time);
        return;
    }
    const auto giveBack = [trail] { EffectManager::Instance()->ReturnHandlerToPool(trail); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, giveBack}, time + additionalTrailHideDelay);
    std::erase_if(trails, [](const EffectLoan& other) { return !other; });
    trails.push_back(trail);
    trail->Owner().SetLocalScale({1, 1, 1});
    trail->Play(true, true);

    trailAnimation.SetupBeginValue(start);
    trailAnimation.SetupEndValue(end);
    const auto move = [trail](Engine::Vector3 place) {
        if (trail) trail->Owner().SetPosition(place);
    };
    trailAnimation.Play({this, move}, this, callback);
}

void TrailAnimationHelper::Deinitialize() {
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    for (const EffectLoan& trail : trails) EffectManager::Instance()->ReturnHandlerToPool(trail);
    trails.clear();
}

}  // namespace Trazzle
