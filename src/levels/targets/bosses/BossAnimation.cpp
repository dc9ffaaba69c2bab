/*
 * Turns what happens to a boss into skeleton animations. Clips of the whole figure (idle,
 * greeting, anger, flight) share one track, while gestures run on the face track above it and
 * clear that track when they complete. The base class subscribes to hits, defeat, laser and
 * appearance; the derived class calls it first and then adds flights and rockets. Handlers run off
 * the events subscribed in Enable, so nothing here polls the boss.
 */
#include "levels/targets/bosses/BossAnimation.h"

#include "core/store/CustomDebug.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/Projectile.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/projectiles/ProjectileExplosion.h"
#include "levels/targets/bosses/EnemyBoss.h"

namespace Trazzle {

using Modules::General::CustomDebug;

BossAnimationBase::BossAnimationBase(Engine::SkeletonAnimation* skeletonAnimation, const BossEnemyAnimationNames* names)
    : LevelTargetAnimation(skeletonAnimation, names), bossAnimationNames(names) {}

void BossAnimationBase::Enable() {
    LevelTargetAnimation::Enable();
    ClearAnimationState();
    // A target without a skeleton still gets the subscriptions below, which is why the handlers
    // test the pointer again before they touch its state.
    if (skeletonAnimation)
        listening.To(skeletonAnimation->OnRebuilt, this, &BossAnimationBase::SkeletonAnimation_OnRebuilt);
    listening.To(levelTarget->OnHitted, this, &BossAnimationBase::LevelTarget_OnHitted);
    listening.To(levelTarget->OnDefeated, this, &BossAnimationBase::LevelTarget_OnDefeated);
    listening.To(levelTarget->OnShouldStartLaserDestroy, this,
                 &BossAnimationBase::LevelTarget_OnShouldStartLaserDestroy);
    // The cast comes after the general subscriptions, so a target of another type still reacts to
    // hits, defeat and laser and goes without the greeting alone.
    enemyBoss = dynamic_cast<EnemyBossBase*>(levelTarget);
    if (!enemyBoss) return CustomDebug::Log(" Wrong component. Supposed levelTarget as EnemyBoss");
    listening.To(enemyBoss->OnAppeared, this, &BossAnimationBase::EnemyBoss_OnAppeared);
}

void BossAnimationBase::SkeletonAnimation_OnRebuilt() {
    // Listening to the state is renewed before anything plays on it. Idle is the one clip started
    // here; a gesture or flight that was under way is not resumed.
    ListenToState();
    PlayAnimation(bossAnimationNames->IdleAnimationName(), true, MoveAnimationIndex);
}

// The figure moves as a whole, which would hide its joy.
void BossAnimationBase::Level_OnLevelStateChanged(LevelState state) {
    // The track is cleared before the base reacts, so that nothing the base starts can be wiped by
    // it.
    if ((state == LevelState::FriendlyDeath || state == LevelState::OutOfAmmo) && skeletonAnimation)
        skeletonAnimation->State()->ClearTrack(MoveAnimationIndex);
    LevelTargetAnimation::Level_OnLevelStateChanged(state);
}

void BossAnimationBase::EnemyBoss_OnAppeared() {
    // Stage index 0 gets a greeting on the move track. Later stages get a mockery on the face
    // track, which leaves the move track to the flight.
    if (LevelStages::CurrentStageIndex() == 0) {
        PlayAnimation(bossAnimationNames->RandomGreetingMockeryAnimations(), false, MoveAnimationIndex);
    } else {
        PlayMockeryAnimation();
    }
    // Idle is queued, not played, so it follows the greeting in the first stage and whatever is
    // left of the arrival in later ones.
    AddAnimation(bossAnimationNames->IdleAnimationName(), true, MoveAnimationIndex);
}

void BossAnimationBase::PlayMockeryAnimation() { PlayGesture(bossAnimationNames->RandomMockeryAnimation()); }

// Held in its last moment, a gesture would hide whatever the boss does next.
void BossAnimationBase::PlayGesture(const std::string& name) {
    PlayAnimation(name, false, FaceIndex);
    // Read after PlayAnimation, so that the callback hangs on the entry now playing and not on the
    // gesture before it.
    Engine::TrackEntry* gesture = skeletonAnimation ? skeletonAnimation->State()->Current(FaceIndex) : nullptr;
    const auto finish = [this](Engine::TrackEntry&) { skeletonAnimation->State()->ClearTrack(FaceIndex); };
    if (gesture) gesture->OnComplete.Add({this, finish});
}

void BossAnimationBase::LevelTarget_OnHitted(LevelTarget* target) {
    if (target != levelTarget || !skeletonAnimation) return;
    // Every track is emptied, because a gesture still running on the face track would cover the
    // anger.
    skeletonAnimation->State()->ClearTracks();
    PlayAnimation(bossAnimationNames->RandomAngryAnimation(), false, MoveAnimationIndex);
    AddAnimation(bossAnimationNames->IdleAnimationName(), true, MoveAnimationIndex);
}

void BossAnimationBase::LevelTarget_OnDefeated(LevelTarget*) {
    // A hit after the defeat would clear the tracks and bring the boss back to idle, so hits are
    // dropped first, even when there is no skeleton.
    listening.NoMoreTo(levelTarget->OnHitted);
    DisableOnAimAnimations();
    if (!skeletonAnimation) return;
    skeletonAnimation->State()->ClearTracks();
    // The face loops while the fall plays once. The move track stays empty after the clearing, so
    // no idle motion lies over the two.
    PlayAnimation(bossAnimationNames->RandomFaceDeathAnimation(), true, FaceIndex);
    PlayAnimation(bossAnimationNames->DefeatAnimation(), false, MainIndex);
    // No time passes, but the new pose is applied now and does not wait for the next frame.
    skeletonAnimation->Update(0);
}

// A boss that still fights does not burn.
void BossAnimationBase::LevelTarget_OnShouldStartLaserDestroy() {
    if (!levelTarget->AllowVisualizeDamage()) return;
    // The subscription ends only once burning is allowed: a refused laser leaves it in place for a
    // later one, and an accepted one cannot start the burning twice.
    listening.NoMoreTo(levelTarget->OnShouldStartLaserDestroy);
    PlayBurnAnimation();
}

void BossAnimation::Enable() {
    BossAnimationBase::Enable();
    // These three events belong to classes, not to this boss, so they arrive whoever raised them,
    // and the handlers pick out what concerns it.
    listening.To(LevelTargetRocketLaunchComponent::OnRocketsLaunched, this,
                 &BossAnimation::LevelTargetRocketLaunchComponent_OnRocketsLaunched);
    listening.To(ProjectileExplodeOnCollisionComponent::OnShouldExplode, this,
                 &BossAnimation::ProjectileExplodeOnCollisionComponent_OnShouldExplode);
    listening.To(ProjectileExplodeApplyComponent::OnLevelTargetExploded, this,
                 &BossAnimation::ProjectileExplodeApplyComponent_OnLevelTargetExploded);
    // A second, narrower cast: coming and leaving are raised by EnemyBoss, not by its base.
    attackedBoss = dynamic_cast<EnemyBoss*>(levelTarget);
    if (!attackedBoss) return CustomDebug::Log(" Wrong component. Supposed levelTarget as EnemyBoss");
    listening.To(attackedBoss->OnStartCome, this, &BossAnimation::EnemyBoss_OnStartCome);
    listening.To(attackedBoss->OnStartLeave, this, &BossAnimation::EnemyBoss_OnStartLeave);
}

// The last part ends as the boss arrives.
void BossAnimation::EnemyBoss_OnStartCome(float duration) {
    PlayAnimation(bossAnimationNames->commingAnimation, true, MoveAnimationIndex);
    const std::string& end = bossAnimationNames->endCommingAnimation;
    // The duration includes the delay before the flight. With 3 seconds in all and an ending of 1
    // second, the ending is queued at 3 - 1 = 2 and finishes at 3.
    AddAnimation(end, false, MoveAnimationIndex, duration - LengthOf(end));
}

void BossAnimation::EnemyBoss_OnStartLeave() {
    const std::string& begin = bossAnimationNames->beginLeavingAnimation;
    const std::string& leaving = bossAnimationNames->leavingAnimation;
    // Both clips are needed. With one missing, the boss keeps the animation it has.
    if (begin.empty() || leaving.empty()) return CustomDebug::Log("No leaving animations found");
    PlayAnimation(begin, false, MoveAnimationIndex);
    AddAnimation(leaving, true, MoveAnimationIndex, LengthOf(begin));
}

// An unknown clip counts as 0 seconds long, so the clip queued with that length is not shifted by
// it.
float BossAnimation::LengthOf(const std::string& animation) const {
    const Engine::SkeletonClip* clip = skeletonAnimation->Data()->FindAnimation(animation);
    return clip ? clip->duration : 0;
}

void BossAnimation::LevelTargetRocketLaunchComponent_OnRocketsLaunched(
    const LevelTargetRocketLaunchComponent::Rockets&) {
    PlayGesture(bossAnimationNames->RandomShotAnimation());
}

void BossAnimation::ProjectileExplodeOnCollisionComponent_OnShouldExplode(Projectile* projectile,
                                                                          CollidableObject* object) {
    // Counts a boss rocket that met another projectile. An explosion without an object, or against
    // anything else, gets no gesture.
    const bool isRocketLost = projectile->Type() == ProjectileType::BossRocket && object &&
                              object->Type() == CollidableObjectType::Projectile;
    if (isRocketLost) PlayGesture(bossAnimationNames->RandomProjectileDestroyAnimation());
}

void BossAnimation::ProjectileExplodeApplyComponent_OnLevelTargetExploded(LevelTarget* target) {
    if (LevelTargetTypeExtension::IsFriendly(target->Type())) PlayMockeryAnimation();
}

// The tub flies on while the arms rejoice.
void BossAnimation::Level_OnLevelStateChanged(LevelState state) {
    // Calls the grandparent directly, past BossAnimationBase, whose version would clear the move
    // track and stop the flight.
    LevelTargetAnimation::Level_OnLevelStateChanged(state);
    if (state == LevelState::ReturnToInitial)
        AddAnimation(bossAnimationNames->IdleAnimationName(), true, MoveAnimationIndex);
}

}  // namespace Trazzle
