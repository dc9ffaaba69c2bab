#include "levels/objects/base/CollisionUtility.h"

#include "core/store/CustomDebug.h"
#include "engine/physics/Collider.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

Engine::Rigidbody* CollisionUtility::FindLevelObjectRigidbody(const Engine::Collider& collision) {
    const auto* collidable = collision.Get<CollidableObject>();
    if (!collidable) return nullptr;
    if (collidable->Type() == CollidableObjectType::EnemyTrigger) return FindLevelTargetRigidbody(*collidable);
    const PhysicalLevelObject* object = collidable->PhysicalLevelObject();
    return object ? object->Rigidbody2D() : nullptr;
}

Engine::Rigidbody* CollisionUtility::FindLevelTargetRigidbody(const CollidableObject& collidableObject) {
    if (!IsContainsLevelTargetRigidbody(collidableObject)) {
        Modules::General::CustomDebug::LogFormat(
            "Collidable object with type = {0} isn't LevelTarget or LevelTargetLimbPart", collidableObject.Type());
        return nullptr;
    }
    const LevelTarget& target = *collidableObject.LevelTarget();
    if (!target.Ragdoll2D()->IsActive()) return target.StandRigidbody();
    return target.Ragdoll2D()->BodyOf(collidableObject.Get<LevelTargetLimbPart>()->BoneName());
}

bool CollisionUtility::IsContainsLevelTargetRigidbody(const CollidableObject& collidableObject) {
    return collidableObject.LevelTarget() && collidableObject.Get<LevelTargetLimbPart>();
}

}  // namespace Trazzle
