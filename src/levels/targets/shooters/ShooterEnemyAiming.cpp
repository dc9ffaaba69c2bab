/*
 * Casts a ray along each reported aim and raises OnAimAtEnemy with the target of the EnemyTrigger
 * it hits. Any other hit, or none, raises it with null, which tells listeners that the aim has
 * left an enemy.
 */
#include "levels/targets/shooters/ShooterEnemyAiming.h"

#include "engine/physics/Physics.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

void ShooterEnemyAiming::StartGame() { listening.To(shooter->OnAiming, this, &ShooterEnemyAiming::FindEnemy); }

void ShooterEnemyAiming::FindEnemy(Engine::Vector3 from, Engine::Vector2 direction) {
    const Engine::CastHit hit = Engine::Physics::RayCast(from.XY(), direction);
    const CollidableObject* found = hit.collider ? CollidableObject::Of(*hit.collider) : nullptr;
    OnAimAtEnemy.Raise(found && found->Type() == CollidableObjectType::EnemyTrigger ? found->LevelTarget() : nullptr);
}

}  // namespace Trazzle
