#include "levels/shooting/projectiles/PortalProjectile.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/objects/hazards/PortalsSettings.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/shooting/projectiles/ProjectileDestruction.h"
#include "levels/shooting/projectiles/ProjectileMotion.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static const Engine::ComponentClass<BoltwingPortalgunProjectile> portalProjectile("BoltwingPortalgunProjectile");

using Engine::Vector3;

namespace {

std::vector<CollidableObject*> ObjectsAround(Vector3 position, float radius) {
    std::vector<Engine::Ref<Engine::Collider>> colliders;
    Engine::Physics::CircleOverlap(position.XY(), radius, colliders);
    std::vector<CollidableObject*> found;
    for (const auto& collider : colliders) {
        if (CollidableObject* collidable = CollidableObject::Of(*collider)) found.push_back(collidable);
    }
    return found;
}

bool IsInTheWay(const CollidableObject* collidable) {
    if (collidable->PortalObject()) return true;
    const auto* spikes = dynamic_cast<const Spikes*>(collidable->PhysicalLevelObject());
    return spikes && spikes->PhysicalData() && spikes->PhysicalData()->type == PhysicalLevelObjectType::Monolit;
}

// Of the walls that are near enough.
std::optional<std::pair<Vector3, Vector3>> NearestEdge(Vector3 position) {
    std::optional<std::pair<Vector3, Vector3>> nearest;
    float shortest = std::numeric_limits<float>::max();
    for (const CollidableObject* collidable : ObjectsAround(position, BoltwingPortalgunProjectile::CastRadius)) {
        const LevelObjectMonolith* monolith = collidable->Monolith();
        if (!monolith) continue;
        const auto edge = MonolithUtility::GetLeftAndRightNearPoint(*monolith, position);
        const float distance =
            CommonUtility::CalculateDistanceFromPointToSegment(position.XY(), edge.first.XY(), edge.second.XY());
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = edge;
    }
    return nearest;
}

}  // namespace

Projectile::Components BoltwingPortalgunProjectile::CoreComponents() const {
    return {std::make_shared<ProjectilePortalComponent>(),
            std::make_shared<ProjectileDestroyOnCollisionComponent>(
                typesThatDestroyProjectile, physicalLevelObjectTypes, projectileCollisionNotifier.Get()),
            std::make_shared<ProjectileConstShotComponent>(), std::make_shared<ProjectileRotation>(),
            std::make_shared<PortalProjectileTrail>()};
}

void ProjectilePortalComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldDestroy, this, &ProjectilePortalComponent::Projectile_OnShouldDestroy);
}

void ProjectilePortalComponent::Deinitialize() {
    OnProjectileDestroyed.Raise();
    ProjectileComponent::Deinitialize();
}

void ProjectilePortalComponent::Projectile_OnShouldDestroy(Projectile* projectile) {
    const auto* portalProjectile = dynamic_cast<const BoltwingPortalgunProjectile*>(projectile);
    if (projectile == mainProjectile && portalProjectile) CheckProjectilePlace(*portalProjectile);
}

void ProjectilePortalComponent::CheckProjectilePlace(const BoltwingPortalgunProjectile& projectile) {
    const Vector3 position = projectile.Owner().Position();
    const auto edge = NearestEdge(position);
    if (std::ranges::any_of(ObjectsAround(position, BoltwingPortalgunProjectile::MonolithSpikesCastRadius), IsInTheWay))
        return PlayMissEffect(position);
    if (!edge) return;
    const auto& [left, right] = *edge;
    const Vector3 place = CommonUtility::NearestPointOnSegment(left, right, position);
    if ((right - left).Length() < IngameData::Settings().portalsSettings->minPortalWidthForCollision)
        return PlayMissEffect(place);
    OnMonolithCollision.Raise(place, left, right);
}

void ProjectilePortalComponent::PlayMissEffect(Vector3 position) {
    EffectManager::Instance()->PlaySystemOnce(PortalController::createType == PortalObject::Type::First
                                                  ? EffectKeys::FxWeaponPortalGunBulletGreenMiss
                                                  : EffectKeys::FxWeaponPortalGunBulletOrangeMiss,
                                              position);
}

std::string PortalProjectileTrail::GetTrailFxKey() const {
    return PortalController::createType == PortalObject::Type::First ? EffectKeys::FxWeaponPortalGunBulletGreen
                                                                     : EffectKeys::FxWeaponPortalGunBulletOrange;
}

}  // namespace Trazzle
