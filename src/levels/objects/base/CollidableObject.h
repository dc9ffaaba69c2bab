#pragma once

#include "levels/objects/base/PhysicalLevelObject.h"
#include "levels/targets/LevelTarget.h"

namespace Trazzle {

enum class CollidableObjectType {
    None = 0,
    Monolith = 1,
    PhysicalObject = 2,
    EnemyTrigger = 3,
    EnemyStand = 5,
    Projectile = 6,
    Spikes = 7,
    AcidDrop = 8,
    AcidLiquid = 9,
    Portal = 10,
    Coin = 11,
    Bonus = 12
};
ENUM_NAMES(CollidableObjectType, None, Monolith, PhysicalObject, EnemyTrigger, EnemyStand, Projectile, Spikes, AcidDrop,
           AcidLiquid, Portal, Coin, Bonus)

// Says of a collider what it is, and whose.
// PROVISIONAL: it knows level objects only.
class CollidableObject final : public Engine::Component {
public:
    CollidableObjectType Type() const { return type; }
    LevelObject* AnyLevelObject() const {
        return sceneNodeReference ? sceneNodeReference->Get<LevelObject>() : nullptr;
    }
    Trazzle::LevelTarget* LevelTarget() const { return dynamic_cast<Trazzle::LevelTarget*>(AnyLevelObject()); }
    Trazzle::PhysicalLevelObject* PhysicalLevelObject() const {
        return dynamic_cast<Trazzle::PhysicalLevelObject*>(AnyLevelObject());
    }

    void Fields(Engine::FieldVisitor& visit) override {
        visit("sceneNodeReference", sceneNodeReference);
        visit("collidableType", type);
    }

private:
    Engine::Ref<Engine::Node> sceneNodeReference;  // the root of the object that the collider belongs to
    CollidableObjectType type = CollidableObjectType::None;
};

}  // namespace Trazzle
