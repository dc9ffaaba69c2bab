#pragma once

#include <vector>

#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/physics/Rigidbody.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/targets/LevelTargetLimb.h"
#include "levels/targets/LevelTargetType.h"

namespace Trazzle {

// An enemy, a hostage, a boss or a shooter: what can be hit.
// PROVISIONAL: it has its bodies and limbs, and nothing happens to it.
class LevelTarget : public LevelObject {
public:
    virtual LevelTargetType Type() const { return LevelTargetType::None; }
    Engine::Ragdoll* Ragdoll2D() const { return Get<Engine::Ragdoll>(); }
    // Of the figure that stands; a fallen one has bodies for its bones.
    Engine::Rigidbody* StandRigidbody() const { return standRigidbody.Get(); }
    const std::vector<Engine::Ref<LevelTargetLimb>>& Limbs() const { return limbs; }

    void Fields(Engine::FieldVisitor& visit) override {
        LevelObject::Fields(visit);
        visit("standRigidbody", standRigidbody);
        visit("limbs", limbs);
    }

private:
    Engine::Ref<Engine::Rigidbody> standRigidbody;
    std::vector<Engine::Ref<LevelTargetLimb>> limbs;
};

}  // namespace Trazzle
