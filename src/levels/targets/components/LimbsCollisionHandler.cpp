/*
 * Listens to the limbs of a target and sorts what touches them by the type of the object, passing
 * each contact to a handler that a subclass fills in. LimbsCollisionHandler owns the listening and
 * suspends it for a while when the target is pulled. ProjectileHitHandler does the sorting and
 * keeps the projectiles that have already counted in hittedProjectiles. A projectile leaves that
 * list when it is destroyed, rebounds or is shot again, and may then count once more.
 */
#include "levels/targets/components/LimbsCollisionHandler.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/modes/GameModesInfo.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/shooting/weapons/WeaponsSettings.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

namespace {

// Seconds for which nothing hurts a target that the gravity gun pulls.
float RestAfterPull() {
    const auto& modes = IngameData::Settings().modesInfo;
    const auto* settings =
        modes ? dynamic_cast<BoltwingGravitygunSettings*>(modes->GetSettings(WeaponType::BoltwingGravitygun)) : nullptr;
    // Without these settings the rest is zero seconds long.
    return settings ? settings->disableCollisionDurationAfterPull : 0;
}

}  // namespace

void LimbsCollisionHandler::Enable() {
    ListenToLimbs();
    listening.To(ProjectilePullThrowComponent::OnObjectPull, this,
                 &LimbsCollisionHandler::ProjectilePullThrowComponent_OnObjectPull);
}

// Drops a pending ListenToLimbs, which would otherwise reach the limbs after the component is off.
// Calls that a subclass has scheduled for this object go with it.
void LimbsCollisionHandler::Disable() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

void LimbsCollisionHandler::ListenToLimbs() {
    for (const auto& limb : enemyLimbs)
        listening.To(limb->OnCollidableObjectHitted, this, &LimbsCollisionHandler::HandleCollidableObjectCollision);
}

void LimbsCollisionHandler::ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject, Engine::Rigidbody*) {
    // The event tells of any pulled object, so the others are sorted out here.
    if (levelObject != levelTarget) return;
    for (const auto& limb : enemyLimbs) {
        if (limb) listening.NoMoreTo(limb->OnCollidableObjectHitted);
    }
    const Engine::Action<> listen(this, &LimbsCollisionHandler::ListenToLimbs);
    // A second pull starts the rest anew. With a rest of 0.5 seconds and pulls at 0 and 0.3, the
    // limbs are heard again at 0.8; without this line the first call would end the rest at 0.5.
    Scheduler::Instance().UnscheduleMethod(this, listen);
    Scheduler::Instance().CallMethodWithDelay(this, listen, RestAfterPull());
}

std::string LimbsCollisionHandler::ParentBoneName(const std::string& childBoneName) const {
    for (const auto& limb : enemyLimbs) {
        // The first limb that contains the bone wins.
        if (limb && limb->ContainLimbPart(childBoneName)) return limb->RootBoneName();
    }
    return {};
}

void ProjectileHitHandler::Initialize(LevelTarget& target) {
    LimbsCollisionHandler::Initialize(target);
    // A target that is set up again begins with no projectile counted, so none from its former use
    // is refused.
    ForgetAllProjectiles();
}

void ProjectileHitHandler::Enable() {
    LimbsCollisionHandler::Enable();
    // These two events tell of projectiles in general, also of those that never touched this
    // target; ForgetProjectile leaves them alone.
    listening.To(ProjectileReboundComponent::OnRebound, this, &ProjectileHitHandler::ForgetProjectile);
    // Nobody says so when a stage of a boss takes projectiles away.
    listening.To(ProjectileShotComponent::OnShotProduced, this, &ProjectileHitHandler::ForgetProjectile);
}

void ProjectileHitHandler::Disable() {
    hittedProjectiles.clear();
    LimbsCollisionHandler::Disable();
}

void ProjectileHitHandler::HandleCollidableObjectCollision(CollidableObject& collidableObject, LevelTargetLimb& limb) {
    // An object whose type promises something it doesn't carry is logged and skipped, so the
    // handlers get references that are never null.
    const auto complain = [&collidableObject](const char* what) { CustomDebug::Log(what + collidableObject.Name()); };
    const auto handle = [&complain](auto* object, const auto& handler) {
        if (object) {
            handler(*object);
        } else {
            complain("Wrong Collidable Object Type on ");
        }
    };
    switch (collidableObject.Type()) {
        case CollidableObjectType::Monolith:
            HandleMonolithCollision(limb);
            return;
        case CollidableObjectType::PhysicalObject:
            return handle(collidableObject.PhysicalLevelObject(),
                          [&](PhysicalLevelObject& object) { HandlePhysicalLevelObjectCollision(object, limb); });
        case CollidableObjectType::EnemyTrigger: {
            const LevelTarget* other = collidableObject.LevelTarget();
            // Limbs of the same target touch each other too; only a part of another target is
            // passed on.
            const auto* part = other && other != levelTarget ? collidableObject.Get<LevelTargetLimbPart>() : nullptr;
            handle(part, [&](const auto& otherPart) { HandleAnotherLimbPartCollision(otherPart, *other, limb); });
            if (!part) complain("Wrong Game Object Reference on ");
            return;
        }
        case CollidableObjectType::Projectile:
            return handle(collidableObject.Projectile(), [&](Projectile& projectile) {
                // The damage matters to overrides that call each other; here it is dropped, as are
                // the results of the other handlers.
                float damage = 0;
                HandleProjectileCollision(projectile, limb, damage);
            });
        case CollidableObjectType::Spikes:
            // Spikes come in as a physical object and are told apart by the cast.
            return handle(dynamic_cast<Spikes*>(collidableObject.PhysicalLevelObject()),
                          [&](Spikes& spikes) { HandleSpikesCollision(spikes, limb); });
        case CollidableObjectType::AcidLiquid:
            return handle(collidableObject.LiquidLevelObject(),
                          [&](LiquidLevelObject& liquid) { HandleLiquidCollision(liquid, limb); });
        // Contacts of other types are ignored without a log.
        default:
            return;
    }
}

bool ProjectileHitHandler::HandleProjectileCollision(Projectile& projectile, LevelTargetLimb&, float& damage) {
    // Set first, so a refused projectile leaves zero and not the caller's old value.
    damage = 0;
    const Engine::Ref<Projectile> hit(&projectile);
    // A projectile that goes through an arm into the chest touches two limbs: the arm finds the
    // list without it and answers true, the chest finds it there and answers false. One of the
    // wrong colour is refused before it is listed, so it is not used up.
    if (!IsColorMatch(projectile, *levelTarget) || std::ranges::find(hittedProjectiles, hit) != hittedProjectiles.end())
        return false;
    hittedProjectiles.push_back(hit);
    // Ends the count with the projectile, so the same object counts as new if it is used again.
    listening.To(projectile.OnShouldDestroy, this, &ProjectileHitHandler::ForgetProjectile);
    return true;
}

bool ProjectileHitHandler::IsColorMatch(const Projectile& projectile, const LevelTarget& target) const {
    return ColorTypesSolutions::CanHitEnemy(projectile, target);
}

void ProjectileHitHandler::ForgetProjectile(Projectile* projectile) {
    // Listening to OnShouldDestroy goes together with a place in the list, so it ends only if the
    // projectile was in there.
    if (std::erase(hittedProjectiles, Engine::Ref<Projectile>(projectile)) > 0)
        listening.NoMoreTo(projectile->OnShouldDestroy);
}

void ProjectileHitHandler::ForgetAllProjectiles() {
    // The list is emptied before the walk, and projectiles that are gone by now are skipped.
    for (const auto& projectile : std::exchange(hittedProjectiles, {})) {
        if (projectile) listening.NoMoreTo(projectile->OnShouldDestroy);
    }
}

}  // namespace Trazzle
