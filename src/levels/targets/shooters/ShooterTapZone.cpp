#include "levels/targets/shooters/ShooterTapZone.h"

#include <algorithm>

#include "engine/physics/Physics.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterTapZone> shooterTapZoneClass("ShooterTapZone");

// The finger is on a figure, or a wall stands between it and the middle of the zone.
static bool IsInTheWay(const Engine::CastHit& hit) {
    const CollidableObject* object = hit.collider ? CollidableObject::Of(*hit.collider) : nullptr;
    return object && (object->Monolith() || (hit.distance == 0 && object->LevelTarget()));
}

ShooterTapZone* ShooterTapZone::FindMissed(Engine::Vector2 place, float margin) {
    std::vector<Engine::Ref<Engine::Collider>> found;
    Engine::Physics::CircleOverlap(place, margin, found);
    ShooterTapZone* nearest = nullptr;
    Engine::Vector2 shortest;
    for (const Engine::Ref<Engine::Collider>& collider : found) {
        auto* zone = collider->Get<ShooterTapZone>();
        const Engine::Vector2 way = collider->Bounds().Center() - place;
        if (!zone || (nearest && way.Length() >= shortest.Length())) continue;
        nearest = zone;
        shortest = way;
    }
    std::vector<Engine::CastHit> hits;
    Engine::Physics::RayCast(place, shortest.Normalized(), hits, shortest.Length());
    return std::ranges::any_of(hits, &IsInTheWay) ? nullptr : nearest;
}

Trazzle::Shooter* ShooterTapZone::Shooter() const { return shooter.Get(); }

void ShooterTapZone::Fields(Engine::FieldVisitor& visit) { FIELDS(shooter); }

void ShooterTapZoneDisableComponent::StartGame() {
    const LevelContext* context = Context();
    if (shooterTapZone)
        shooterTapZone->Owner().SetActive(!context || !GameModeExtension::IsBoltwingLiveOps(context->Mode()));
}

void ShooterTapZoneDisableComponent::Deinitialize() {
    if (shooterTapZone) shooterTapZone->Owner().SetActive(true);
}

}  // namespace Trazzle
