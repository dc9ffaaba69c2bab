#pragma once

#include "engine/physics/Contact.h"
#include "game/types/CollidableObjectType.h"
#include "levels/objects/base/LevelObject.h"

namespace Trazzle {

class LevelObjectMonolith;
class LevelTarget;
class LiquidLevelObject;
class PhysicalLevelObject;
class PortalObject;
class Projectile;
class Shooter;

// Says of a collider what it is, and whose.
class CollidableObject final : public Engine::Component {
public:
    // Nothing for what belongs to no object of the game.
    static CollidableObject* Of(const Engine::Collider& collider) { return collider.Get<CollidableObject>(); }
    static CollidableObject* Of(const Engine::Collision& collision) {
        return collision.OtherNode().Get<CollidableObject>();
    }

    CollidableObjectType Type() const { return type; }

    // The owner, if it is one of these.
    LevelObject* AnyLevelObject() const { return Find(anyLevelObject); }
    Trazzle::Projectile* Projectile() const;
    Trazzle::PortalObject* PortalObject() const;
    Trazzle::LevelTarget* LevelTarget() const;
    Trazzle::PhysicalLevelObject* PhysicalLevelObject() const;
    Trazzle::Shooter* Shooter() const;  // defined beside it
    Trazzle::LiquidLevelObject* LiquidLevelObject() const;
    LevelObjectMonolith* Monolith() const;
    bool HasValue() const { return AnyLevelObject() || Projectile(); }

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(sceneNodeReference);
        visit("collidableType", type);
    }

private:
    template <class T>
    T* Find(Engine::Ref<T>& found) const {
        if (!found && sceneNodeReference) found = sceneNodeReference->Get<T>();
        return found.Get();
    }

    Engine::Ref<Engine::Node> sceneNodeReference;  // the root of the object that the collider belongs to
    CollidableObjectType type = CollidableObjectType::None;
    mutable Engine::Ref<LevelObject> anyLevelObject;
    mutable Engine::Ref<Trazzle::Projectile> projectile;
    mutable Engine::Ref<Trazzle::PortalObject> portalObject;
};

}  // namespace Trazzle
