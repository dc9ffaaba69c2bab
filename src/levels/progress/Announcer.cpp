#include "levels/progress/Announcer.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"

namespace Trazzle::Levels {

using Engine::Tweens;
using Modules::General::Scheduler;

static const Engine::ComponentClass<Announcer> announcer("Announcer");

void Announcer::Init(Pool::ComponentPool* handledPool, Engine::Sprite* sprite, Engine::Vector3 startPosition,
                     Engine::Vector3 finishPosition, float lifeTime, const Engine::Curve* moveCurve,
                     const Engine::Curve* alphaCurve, const Engine::Curve* scaleCurve) {
    isActive = true;
    pool = handledPool;
    spriteRenderer->SetPicture(sprite);
    spriteRenderer->SetTint(UAColor);
    Owner().SetLocalScale({1, 1, 1});
    Owner().SetPosition(startPosition);
    if (moveCurve) Tweens::Move(Owner(), finishPosition, lifeTime).Ease(*moveCurve).Id(this);
    if (alphaCurve) Tweens::Fade(*spriteRenderer, 0, lifeTime).Ease(*alphaCurve).Id(this);
    if (scaleCurve) {
        Owner().SetLocalScale({0, 0, 0});
        Tweens::Scale(Owner(), 1, lifeTime).Ease(*scaleCurve).Id(this);
    }
    Scheduler::Instance().CallMethodWithDelay(this, {this, &Announcer::Deinitialize}, lifeTime);
}

void Announcer::Deinitialize() {
    isActive = false;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Tweens::Kill(this);
    if (pool) pool->Push(this);
}

}  // namespace Trazzle::Levels
