/*
 * Works out the damage of each contact that ProjectileHitHandler has sorted and compares it with
 * the target's minDamageToDie. Projectiles, objects, the monolith and limbs of others kill through
 * ApplyDamage; an explosion marks the target itself, and liquid does so after a delay. The perfect
 * is sent before the target is marked as hit, because a standing target earns it with any limb and
 * a fallen one only with the listed ones. Subscribers of HitEvents hear of the blow that fells the
 * target, and of a later hard landing.
 */
#include "levels/targets/components/LimbsDamageHandler.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/init/Scheduler.h"
#include "game/HitEvents.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LiquidSettings.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

namespace {

using Engine::Vector2;

// Reaches any minDamageToDie, so contacts that answer it count as deadly whatever the settings.
constexpr float mostDamage = std::numeric_limits<float>::max();

// A body that is down already is heard and felt once more when it comes down hard.
constexpr float damageToThump = 1800;
constexpr float thumpOfBody = 0.5f;

// What has stopped the limb has taken its speed already.
Vector2 VelocityBefore(const LevelTarget& target, const LevelTargetLimb& limb) {
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    const Engine::Rigidbody* body = ragdoll ? ragdoll->BodyOf(limb.RootBoneName()) : nullptr;
    // With a body and its pairs the velocity of the last frame comes from the pair; otherwise the
    // standing body's one is used. If there is no record, the velocity is zero.
    const PreviousFrameRigidbody2D* before = body && target.RigidbodyPairs()
                                                 ? target.RigidbodyPairs()->GetPreviousRigidbody(body)
                                                 : target.StandPreviousFrameRigidbody2D();
    return before ? before->Velocity() : Vector2();
}

// Out of the side on which the projectile came in.
void PlayBloodBurst(const Engine::Node* place) {
    if (!place || !Player().IsBloodEnabled()) return;
    // Half a turn is added to the angle of the projectile: one at 30 degrees gives a burst at 210.
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxBloodSmallBurst, place->Position(),
                                              Engine::Quaternion::Euler({0, 0, place->Euler().z + 180}));
}

}  // namespace

void LimbsDamageHandler::Enable() {
    ProjectileHitHandler::Enable();
    listening.To(DynamiteExplosion::OnLimbPartExploded, this,
                 &LimbsDamageHandler::DynamiteExplosion_OnLimbPartExploded);
    // While this is set, liquid does nothing more to the target, so it has to be cleared for each
    // new use.
    wasLiquidPerfectSent = false;
}

// Damage equal to the threshold already kills.
bool LimbsDamageHandler::IsDeadly(float damage) const { return damage >= levelTarget->Settings()->minDamageToDie; }

bool LimbsDamageHandler::ApplyDamage(float damageToReceive) {
    // Friends are safe once the level is won: what still falls bounces off them.
    const bool isSafe = levelTarget->Type() == LevelTargetType::Hostage && levelTarget->IsImmortal();
    if (isSafe || !IsDeadly(damageToReceive)) return false;
    // Read before the mark, which would make it false. With a threshold of 100, a first hit of 100
    // answers true and a later one of 250 answers false, so what hangs on the answer happens once
    // for each fall.
    const bool wasStanding = !levelTarget->IsHitted();
    levelTarget->MarkHitted();
    return wasStanding;
}

bool LimbsDamageHandler::SendPerfectReceiveEvent(const std::string& limbRootName, float damageToReceive,
                                                 PerfectType perfectType, Engine::Vector3 position) {
    if (!IsDeadly(damageToReceive)) return false;
    const std::vector<std::string>& worthy = levelTarget->Settings()->hittedBonesNamesForPerfects;
    // Any limb will do while the target stands. Callers therefore have to come here before
    // ApplyDamage, or the killing hit would be judged as one on a fallen target.
    if (levelTarget->IsHitted() && std::ranges::find(worthy, limbRootName) == worthy.end()) return false;
    PerfectsManager::PerfectReceiveNotify(perfectType, position, levelTarget);
    return true;
}

bool LimbsDamageHandler::HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb, float& damage) {
    // The base refuses a wrong colour and a projectile that has counted already, and leaves the
    // damage at zero.
    if (!ProjectileHitHandler::HandleProjectileCollision(projectile, limb, damage)) return false;
    const auto* limbData = levelTarget->Settings()->FindLimbData(limb.RootBoneName());
    const auto* projectileData = levelTarget->Settings()->FindProjectileData(projectile.Type());
    if (!limbData || !projectileData) return false;
    // A limb with multiplier 1.5 hit by a projectile with base damage 200 receives 300.
    damage = limbData->damageMultiplier * projectileData->baseDamageForLimb;
    // Asked before ApplyDamage marks the target, so only a deadly hit on a standing one is
    // rewarded and heard. The kind of perfect depends on the limb.
    if (!levelTarget->IsHitted() && IsDeadly(damage)) {
        PerfectsManager::PerfectReceiveNotify(limbData->perfectTypeOnProjectileCollision, limb.Owner().Position(),
                                              levelTarget);
        if (!dynamic_cast<EnemyBoss*>(levelTarget)) SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomHitKey());
    }
    if (ApplyDamage(damage))
        HitEvents::OnBlow.Raise(*levelTarget, projectile.CurrentPosition(),
                                projectile.PreviousFrameRigidbody2D()->Velocity(), BlowKind::Shot);
    // Blood comes with every hit that counted, deadly or not.
    PlayBloodBurst(projectile.ProjectileSpriteRoot());
    return true;
}

float LimbsDamageHandler::HandlePhysicalLevelObjectCollision(PhysicalLevelObject& physicalLevelObject,
                                                             LevelTargetLimb& limb) {
    const float damage = PhysicsCalculation::CalculateLimbReceivedDamage(physicalLevelObject, limb, *levelTarget);
    // Once the target is down, an object has to hit harder than this second threshold, and on a
    // listed limb, to earn another perfect.
    if (!levelTarget->IsHitted() || damage > levelTarget->Settings()->hittedMinDamageForObjectDropPerfect) {
        if (SendPerfectReceiveEvent(limb.RootBoneName(), damage, PerfectType::ObjectDrop, limb.Owner().Position()))
            SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomBodyFallDownKey());
    }
    if (ApplyDamage(damage)) {
        // The velocity of the previous frame is what the object had before the contact slowed it
        // down.
        const PreviousFrameRigidbody2D* before = physicalLevelObject.PreviousFrameRigidbody2D();
        // The blow is placed halfway between the two: an object at (2, 4) and a limb at (4, 0)
        // give (3, 2).
        const Vector2 between = (physicalLevelObject.Owner().Position() + limb.Owner().Position()).XY() / 2;
        HitEvents::OnBlow.Raise(*levelTarget, between, before ? before->Velocity() : Vector2(), BlowKind::Crush);
    }
    return damage;
}

float LimbsDamageHandler::HandleMonolithCollision(LevelTargetLimb& limb) {
    const float damage = PhysicsCalculation::CalculateLimbReceivedDamageFromMonolit(limb, *levelTarget);
    const LevelTargetSettings& settings = *levelTarget->Settings();
    if (!levelTarget->IsHitted() || damage > settings.hittedMinDamageForSkyFallPerfect) {
        // The threshold itself still counts as stumbling; only more than that is a fall from the
        // sky.
        const PerfectType type =
            damage > settings.minDamageForSkyFallPerfect ? PerfectType::SkyFall : PerfectType::Stumbling;
        if (SendPerfectReceiveEvent(limb.RootBoneName(), damage, type, limb.Owner().Position()))
            SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomBodyFallDownKey());
    }
    const bool isDown = levelTarget->IsHitted();
    const Vector2 place = limb.Owner().Position().XY();
    const Vector2 way = VelocityBefore(*levelTarget, limb);
    if (ApplyDamage(damage)) {
        HitEvents::OnBlow.Raise(*levelTarget, place, way, BlowKind::Fall);
    } else if (isDown && damage > damageToThump && -way.y > std::abs(way.x)) {
        HitEvents::OnThump.Raise(*levelTarget, place, thumpOfBody);
    }
    return damage;
}

float LimbsDamageHandler::HandleAnotherLimbPartCollision(const LevelTargetLimbPart& anotherPart,
                                                         const LevelTarget& anotherLevelTarget,
                                                         LevelTargetLimb& currentTargetLimb) {
    const Engine::Ragdoll* ragdoll = anotherLevelTarget.Ragdoll2D();
    const float damage = PhysicsCalculation::CalculateLimbDamageFromRigidbody(
        currentTargetLimb, *levelTarget, ragdoll ? ragdoll->BodyOf(anotherPart.BoneName()) : nullptr);
    if (IsDeadly(damage)) {
        // The perfect is for felling a standing target, while the sound below comes with each
        // deadly contact, also on a fallen one.
        if (!levelTarget->IsHitted())
            PerfectsManager::PerfectReceiveNotify(PerfectType::LimbKill, currentTargetLimb.Owner().Position(),
                                                  levelTarget);
        SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomBodyFallDownKey());
    }
    // The answer is not used: being felled by another's limb raises no OnBlow.
    ApplyDamage(damage);
    return damage;
}

void LimbsDamageHandler::DynamiteExplosion_OnLimbPartExploded(LevelTarget* enemy, LevelTargetLimbPart* limbPart,
                                                              const DynamiteSettings::ExplosionData& explosionData) {
    // Each explosion tells of the parts of all targets it reaches, so those of others are left out
    // here.
    if (enemy != levelTarget || !limbPart) return;
    const std::string limbName = ParentBoneName(limbPart->BoneName());
    // A bone that belongs to none of the limbs has an empty name and does no harm.
    if (!limbName.empty()) HandleLimbExplosion(limbName, explosionData);
}

float LimbsDamageHandler::HandleLimbExplosion(const std::string& limbName,
                                              const DynamiteSettings::ExplosionData& explosionData) {
    const float damage = explosionData.enemyDamage;
    // Only a standing target can earn the perfect, and only if the damage is deadly, though the
    // mark below comes in any case. It is placed at the ragdoll, or at zero without one.
    if (!levelTarget->IsHitted()) {
        const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
        SendPerfectReceiveEvent(limbName, damage, PerfectType::Boom, ragdoll ? ragdoll->Position() : Engine::Vector3());
    }
    levelTarget->MarkHitted();
    return damage;
}

float LimbsDamageHandler::HandleLiquidCollision(LiquidLevelObject&, LevelTargetLimb& limb) {
    // Liquid touches many limbs one after another; after the first perfect the rest neither earn
    // another nor start a second countdown.
    if (wasLiquidPerfectSent) return mostDamage;
    // For a standing target this is true with the first limb. A fallen one sets it only when a
    // listed limb goes in, so its other limbs may come first without using up the perfect.
    wasLiquidPerfectSent =
        SendPerfectReceiveEvent(limb.RootBoneName(), mostDamage, PerfectType::AcidEnter, limb.Owner().Position());
    if (levelTarget->IsHitted()) return mostDamage;
    // Until the delay is over the target is doomed but not yet hit, so IsHitted is still false in
    // between.
    levelTarget->MarkDoomed();
    const auto& liquid = IngameData::Settings().liquidSettings;
    // Scheduled in the name of this handler, so Disable cancels the death if it is still to come.
    // Without liquid settings the delay is zero.
    Scheduler::Instance().CallMethodWithDelay(this, {levelTarget, &LevelTarget::MarkHitted},
                                              liquid ? liquid->levelTargetDestoyDelay : 0);
    return mostDamage;
}

// The spikes kill by themselves; here they are only counted, once in a life.
float LimbsDamageHandler::HandleSpikesCollision(Spikes& spikes, LevelTargetLimb& limb) {
    auto& entered = levelTarget->CurrentEnteredSpikes;
    const Engine::Ref<Spikes> found(&spikes);
    const std::vector<std::string>& worthy = levelTarget->Settings()->hittedBonesNamesForPerfects;
    // Counts only for a target that is already down, with a listed limb, and once for each spikes
    // object; the answer is the same either way.
    if (std::ranges::find(entered, found) != entered.end() || !levelTarget->IsHitted() ||
        std::ranges::find(worthy, limb.RootBoneName()) == worthy.end())
        return mostDamage;
    const Engine::Vector3 position = limb.Owner().Position();
    PerfectsManager::PerfectReceiveNotify(PerfectType::SpikesEnter, position, levelTarget);
    if (Player().IsBloodEnabled()) {
        // The effect hangs on the spikes and uses their local space. Its height is set to zero, so
        // a limb at local (1.2, 0.4, 0) bleeds at (1.2, 0, 0).
        const Engine::Vector3 place = spikes.Owner().ToLocal(position);
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxBloodSpikes, {place.x, 0, place.z}, {}, &spikes.Owner(),
                                                  TransformMode::Local);
    }
    SoundManager::Instance()->PlayOneShot(SoundGroupKeys::RandomLimbChopOffKey());
    // The list belongs to the target, and this entry is what stops the next limb from counting on
    // the same spikes.
    entered.push_back(found);
    return mostDamage;
}

}  // namespace Trazzle
