#include "levels/objects/hazards/DynamiteExplosion.h"

#include "game/IngameData.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

static const PhysicalComponentClass<DynamiteExplosion> dynamiteExplosion("DynamiteExplosion");

void DynamiteExplosion::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                   PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    const auto& settings = IngameData::Settings().dynamiteSettings;
    const PhysicalLevelObjectData* kind = sourceObject->PhysicalData();
    explosionData = settings && kind ? settings->TryFindExplosionData(*kind) : nullptr;
    if (explosionData) castColliders.reserve(ExplosionUtility::MaxColliders);
}

void DynamiteExplosion::Enable() {
    listening.To(sourceLevelObject->OnPreDestroy, this, &DynamiteExplosion::SourceLevelObject_OnPreDestroy);
}

void DynamiteExplosion::SourceLevelObject_OnPreDestroy(PhysicalLevelObject* levelObject) {
    if (levelObject == sourceLevelObject && !levelObject->IsOutOfZone() && explosionData) Explode();
}

void DynamiteExplosion::Explode() {
    const Engine::Node& place = sourceLevelObject->Owner();
    const auto reached =
        ExplosionUtility::FindReached(place, *explosionData, castColliders, sourceLevelObject->MainCollider2D());
    ApplyExplodeAtEnemies(reached);
    ExplosionUtility::ApplyExplodeAtPhysicsObjects(reached, place, *explosionData);
    ExplosionUtility::PlayExplosion(place, "Explode_1");
}

void DynamiteExplosion::ApplyExplodeAtEnemies(const ExplosionUtility::Reached& reached) {
    ExplosionUtility::Bodies bodies;
    for (const auto& collidable : reached) {
        LevelTarget* target = ExplosionUtility::TargetOf(collidable.Get());
        if (!target) continue;
        if (target->Type() == LevelTargetType::Shooter && !PlayerData::IsUaKillingShootersEnabled()) continue;
        if (!ExplosionUtility::IsFallen(*target)) {
            target->ApplyRagdoll();
            if (!ExplosionUtility::IsFallen(*target)) target->MarkHitted();
        }
        auto* part = collidable->Owner().Get<LevelTargetLimbPart>();
        Engine::Rigidbody* body = ExplosionUtility::BodyOf(*target, part);
        if (!body) continue;
        OnLimbPartExploded.Raise(target, part, *explosionData);
        bodies.emplace_back(body);
    }
    ExplosionUtility::ApplyExplodeAtBodies(bodies, sourceLevelObject->Owner(), *explosionData);
}

}  // namespace Trazzle
