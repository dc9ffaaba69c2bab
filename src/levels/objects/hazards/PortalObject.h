#pragma once

#include "levels/objects/base/CollisionNotifier.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

class ITeleportable;

enum class PortalObjectType { None = 0, First = 1, Second = 2 };
ENUM_NAMES(PortalObjectType, None, First, Second)

// One of two doors: what goes in here comes out there. It looks out of its wall along its up axis, and tells who
// touches it; the controller knows the other door.
class PortalObject final : public Engine::Component {
public:
    using Type = PortalObjectType;

    Engine::Event<PortalObject&, ITeleportable&> OnPortalEnter;
    Engine::Event<PortalObject&, ITeleportable&> OnPortalExit;

    void Initialize(Type value);
    void Deinitialize();

    void Show();
    void Hide(const Engine::Action<>& callback = {});
    // Something goes through.
    void PlayTeleportedEffect() const;

    Type CurrentType() const { return type; }
    // Along the wall.
    float Width() const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    // Limbs that have come off stay where they are.
    static ITeleportable* TryGetTeleportableObject(const Engine::Collider& collider);

    void Enter(const Engine::Collider& other);
    void Exit(const Engine::Collider& other);
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) { Enter(other); }
    void Notifier_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other) { Exit(other); }
    void Notifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& met) { Enter(met.other); }
    void Notifier_OnCustomCollisionExit2D(Engine::Node*, const Engine::Collision& met) { Exit(met.other); }

    Engine::Ref<CollisionNotifier> collisionNotifier;
    float portalFxWidth = 0;  // at scale 1
    Type type = Type::None;
    Effects::EffectLoan idleEffecthandler;
};

}  // namespace Trazzle
