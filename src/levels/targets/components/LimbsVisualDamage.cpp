/*
 * Turns damage into something to see. LimbsDamageHandler works out the damage of a collision, and
 * the overrides here pass its result on to Visualize, which applies wound decals to the limb and,
 * after a blow strong enough, starts a routine that explodes it one physics step later. The bird
 * hunt variant ignores the amount and chops off the limbs at the first hit that may be shown. Two
 * further variants change only which projectiles match or whether the handling is enabled, and a
 * separate component pushes single ragdoll bodies when a flying projectile meets them.
 */
#include "levels/targets/components/LimbsVisualDamage.h"

#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTargetSettings.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/ExplosionUtility.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "levels/progress/LevelContext.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

namespace {

// Puts the slots back to the setup pose, undoing what an earlier use of the same target changed on
// them; with no skeleton or pose there is nothing to reset.
void HealWounds(const LevelTarget& target) {
    Engine::SkeletonAnimation* skeleton = target.SkeletonAnimation();
    if (skeleton && skeleton->Pose()) skeleton->Pose()->SetSlotsToSetupPose();
}

void ShowWounds(const LevelTarget& target, const std::string& limbRootBone) {
    for (const auto& limb : target.Limbs()) {
        if (limb && limb->RootBoneName() == limbRootBone && target.SkeletonAnimation())
            return limb->ApplyDecals(*target.SkeletonAnimation());
    }
}

// The blow itself still moves the whole figure.
Engine::Routine ExplodeLimb(LevelTarget* levelTarget, std::string limbRootBone, bool isBloodEnabled) {
    // The target may be destroyed during the wait, so it is held by a Ref that is tested
    // afterwards; the bone name is held by value, since the caller's string may be gone by then
    // too.
    const Engine::Ref<LevelTarget> target(levelTarget);
    co_await Engine::PhysicsStep();
    if (!target || !target->IsHitted()) co_return;  // it has stood up for a new drawing
    const Engine::Ragdoll* ragdoll = target->Ragdoll2D();
    const Engine::Rigidbody* body = ragdoll ? ragdoll->BodyOf(limbRootBone) : nullptr;
    const auto* data = target->Settings()->FindLimbData(limbRootBone);
    // A missing body, missing data or disabled blood costs only the effect; the limb explodes all
    // the same.
    if (data && body && isBloodEnabled) {
        EffectManager::Instance()->PlaySystemOnce(data->explodeLimbKey, body->Owner().Position(),
                                                  body->Owner().Rotation(), &ragdoll->RootBody()->Owner());
    }
    ExplosionUtility::ExplodeLimb(limbRootBone, *target);
}

}  // namespace

void LimbsVisualDamageLevelTargetComponent::Initialize(LevelTarget& target) {
    LimbsDamageHandler::Initialize(target);
    HealWounds(target);
}

// Hands the damage back unchanged on every path, so that the handlers can return its result as
// their own. Showing comes in two steps: from the ragdoll threshold on there are wounds, and from
// the larger of the limb's two limits on it also bursts. With a threshold of 10, damageToChopOff
// 50 and damageToExplode 80, damage 5 shows nothing, 60 gives wounds and 80 explodes the limb as
// well.
float LimbsVisualDamageLevelTargetComponent::Visualize(float damage, const std::string& limbRootBone) {
    if (!levelTarget->AllowVisualizeDamage()) return damage;
    const auto* data = levelTarget->Settings()->FindLimbData(limbRootBone);
    if (!data || damage < IngameData::Settings().levelTarget->physicalsObjectsImpulsToApplyRagdoll) return damage;
    ShowWounds(*levelTarget, limbRootBone);
    if (!isDismemberEnabled || damage < data->damageToChopOff || damage < data->damageToExplode) return damage;
    Engine::Routines::Start(ExplodeLimb(levelTarget, limbRootBone, Player().IsBloodEnabled()), levelTarget);
    return damage;
}

bool LimbsVisualDamageLevelTargetComponent::HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb,
                                                                      float& damage) {
    // The base fills in damage by reference, so it has to run before Visualize; a projectile it
    // rejects leaves no wounds.
    if (!LimbsDamageHandler::HandleProjectileCollision(projectile, limb, damage)) return false;
    Visualize(damage, limb.RootBoneName());
    return true;
}

float LimbsVisualDamageLevelTargetComponent::HandlePhysicalLevelObjectCollision(
    PhysicalLevelObject& physicalLevelObject, LevelTargetLimb& limb) {
    return Visualize(LimbsDamageHandler::HandlePhysicalLevelObjectCollision(physicalLevelObject, limb),
                     limb.RootBoneName());
}

float LimbsVisualDamageLevelTargetComponent::HandleMonolithCollision(LevelTargetLimb& limb) {
    const float damage = Visualize(LimbsDamageHandler::HandleMonolithCollision(limb), limb.RootBoneName());
    // Raised whatever the amount, even if Visualize showed nothing.
    OnMonolithCollision.Raise(&limb, damage);
    return damage;
}

float LimbsVisualDamageLevelTargetComponent::HandleAnotherLimbPartCollision(const LevelTargetLimbPart& anotherPart,
                                                                            const LevelTarget& anotherLevelTarget,
                                                                            LevelTargetLimb& currentTargetLimb) {
    return Visualize(
        LimbsDamageHandler::HandleAnotherLimbPartCollision(anotherPart, anotherLevelTarget, currentTargetLimb),
        currentTargetLimb.RootBoneName());
}

float LimbsVisualDamageLevelTargetComponent::HandleLimbExplosion(const std::string& limbName,
                                                                 const DynamiteSettings::ExplosionData& explosionData) {
    return Visualize(LimbsDamageHandler::HandleLimbExplosion(limbName, explosionData), limbName);
}

bool LimbsVisualDamageBoltwingLevelsLevelTarget::IsColorMatch(const Projectile& projectile,
                                                              const LevelTarget& target) const {
    const LevelContext* context = Context();
    // A missing context counts as drawing mode, so the colour check stays in force then. In other
    // modes the base check is skipped and the answer is true.
    const bool isDrawn = !context || context->Mode() == GameMode::Draw;
    return !isDrawn || LimbsVisualDamageLevelTargetComponent::IsColorMatch(projectile, target);
}

void LimbsVisualDamageHostageComponent::Enable() {
    const LevelContext* context = Context();
    // A missing context counts as an ordinary level.
    if (!context || !context->IsBonusLevel()) LimbsVisualDamageLevelTargetComponent::Enable();
}

void LimbsVisualDamageBirdHuntLevelTargetComponent::Initialize(LevelTarget& target) {
    LimbsDamageHandler::Initialize(target);
    wasDamageDealed = false;
    HealWounds(target);
}

bool LimbsVisualDamageBirdHuntLevelTargetComponent::HandleProjectileCollision(Projectile& projectile,
                                                                              LevelTargetLimb& limb, float& damage) {
    if (!LimbsDamageHandler::HandleProjectileCollision(projectile, limb, damage)) return false;
    Visualize(limb);
    return true;
}

float LimbsVisualDamageBirdHuntLevelTargetComponent::HandleMonolithCollision(LevelTargetLimb& limb) {
    const float damage = LimbsDamageHandler::HandleMonolithCollision(limb);
    Visualize(limb);
    return damage;
}

void LimbsVisualDamageBirdHuntLevelTargetComponent::Visualize(const LevelTargetLimb& hitLimb) {
    // The order matters: a hit that may not be shown returns before the exchange and does not use
    // up the one time.
    if (!levelTarget->AllowVisualizeDamage() || std::exchange(wasDamageDealed, true)) return;
    ShowWounds(*levelTarget, hitLimb.RootBoneName());
    const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
    if (!LimbsVisualDamageLevelTargetComponent::isDismemberEnabled || !ragdoll) return;
    // The hit limb decides only where the wounds go; every limb comes off.
    for (const auto& limb : levelTarget->Limbs()) limb->ChopOff(*ragdoll);
}

void LimbPartsImpulsLevelTargetComponent::Enable() {
    for (const auto& part : limbsParts)
        listening.To(part->OnCollidableObjectHitted, this,
                     &LimbPartsImpulsLevelTargetComponent::LimbPart_OnCollidableObjectHitted);
}

void LimbPartsImpulsLevelTargetComponent::LimbPart_OnCollidableObjectHitted(CollidableObject& collidableObject,
                                                                            LevelTargetLimbPart& limbPart) {
    const Projectile* projectile =
        collidableObject.Type() == CollidableObjectType::Projectile ? collidableObject.Projectile() : nullptr;
    if (!projectile || !projectile->IsFlying()) return;  // one that sticks in the target would drive it on for ever
    const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D();
    Engine::Rigidbody* body = ragdoll ? ragdoll->BodyOf(limbPart.BoneName()) : nullptr;
    // Each lookup depends on the one before, so a target without a ragdoll, a body for the bone or
    // data for the part is not pushed.
    const auto* partData = body ? levelTarget->Settings()->FindLimbPartData(limbPart.BoneName()) : nullptr;
    if (!partData) return;
    const auto* projectileData = levelTarget->Settings()->FindProjectileData(projectile->Type());
    // A projectileCollisionImpuls of 10 with an impulsMultiplier of 0.5 gives 5; a projectile type
    // without data gives 0.
    const float strength = projectileData ? projectileData->projectileCollisionImpuls * partData->impulsMultiplier : 0;
    const Engine::Vector2 impulse = PhysicsCalculation::GetLimbPartImpuls(*projectile, strength);
    body->AddImpulse(impulse);
    // The text is built only if someone listens.
    if (!OnShouldLog.IsEmpty())
        OnShouldLog.Raise(
            Engine::Format("Bone {0} get impuls {1} from projectile", limbPart.BoneName(), impulse.Length()));
}

}  // namespace Trazzle
