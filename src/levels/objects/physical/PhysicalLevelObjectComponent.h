#pragma once

#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/ComponentLevelObject.h"

namespace Trazzle {

class PhysicalLevelObject;

// One concern of a physical object. Content may store any of them on a template.
class PhysicalLevelObjectComponent : public LevelObjectComponent {
public:
    // Overrides call this first. The notifier and the body may be missing.
    virtual void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) {
        collisionNotifier = notifier;
        rigidbody2D = body;
        sourceLevelObject = sourceObject;
    }
    void Initialize(PhysicalLevelObject& owner);

protected:
    Engine::Ref<CollisionNotifier> collisionNotifier;
    Engine::Ref<Engine::Rigidbody> rigidbody2D;
    PhysicalLevelObject* sourceLevelObject = nullptr;
};

// The one registration line of a component that content stores:
//     static const PhysicalComponentClass<DestroyVfxComponent> component("DestroyVfxComponent");
template <class T>
using PhysicalComponentClass = Engine::ClassEntry<LevelObjectComponent, T>;

}  // namespace Trazzle
