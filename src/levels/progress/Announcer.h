#pragma once

#include "core/pool/ComponentPool.h"
#include "engine/base/Curve.h"
#include "engine/render/SpriteRenderer.h"

namespace Trazzle::Levels {

// A picture that rises and fades where something happened, and goes back to its pool.
class Announcer final : public Engine::Component {
public:
    static inline Engine::Color UAColor{1, 1, 1, 1};

    bool IsActive() const { return isActive; }
    // A missing curve leaves out its part of the show.
    void Init(Pool::ComponentPool* handledPool, Engine::Sprite* sprite, Engine::Vector3 startPosition,
              Engine::Vector3 finishPosition, float lifeTime, const Engine::Curve* moveCurve,
              const Engine::Curve* alphaCurve, const Engine::Curve* scaleCurve);
    void Deinitialize();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(spriteRenderer); }

private:
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    Engine::Ref<Pool::ComponentPool> pool;
    bool isActive = false;
};

}  // namespace Trazzle::Levels
