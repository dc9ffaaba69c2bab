#include "levels/targets/components/LevelTargetAnimation.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/targets/shooters/ShooterEnemyAiming.h"

namespace Trazzle {

LevelTargetAnimation::LevelTargetAnimation(Engine::SkeletonAnimation* skeletonAnimation,
                                           const EnemyAnimationNames* animationNames)
    : skeletonAnimation(skeletonAnimation), animationNames(animationNames) {
    const CommonLevelTargetSettings& settings = *IngameData::Settings().levelTarget;
    minIdlesCount = settings.minIdlesCountBeforeSpecialIdle;
    maxIdlesCount = settings.maxIdlesCountBeforeSpecialIdle;
}

int LevelTargetAnimation::GetRandomIdlesCount() const {
    return EnemyAnimationNames::Chance().Range(minIdlesCount, maxIdlesCount + 1);
}

void LevelTargetAnimation::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    idlesCountForSpecialIdle = GetRandomIdlesCount();
    panicAnimation.reset();
    specialIdleName.clear();
}

void LevelTargetAnimation::Enable() {
    listening.To(levelTarget->OnShouldApplyRagdoll, this, &LevelTargetAnimation::LevelTarget_OnShouldApplyRagdoll);
    ListenToState();
    ClearAnimationState();
    PlayAnimation(animationNames->IdleAnimationName(), true, MainIndex);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelTargetAnimation::Level_OnLevelStateChanged);
}

void LevelTargetAnimation::ListenToState() {
    if (Engine::AnimationState* state = skeletonAnimation ? skeletonAnimation->State() : nullptr)
        listening.To(state->OnComplete, this, &LevelTargetAnimation::AnimationState_Complete);
}

void LevelTargetAnimation::PlayAnimation(const std::string& name, bool isLoop, int track) {
    if (!skeletonAnimation || !skeletonAnimation->State() || name.empty()) return;
    if (track == FaceIndex || track == ColorIndex) {
        skeletonAnimation->State()->ClearTrack(track);
    } else if (const Engine::Ragdoll* ragdoll = levelTarget->Ragdoll2D(); ragdoll && ragdoll->IsActive()) {
        return;
    }
    if (!skeletonAnimation->HasAnimation(name))
        return Modules::General::CustomDebug::Log("Cannot find animation. Name " + name);
    skeletonAnimation->State()->SetAnimation(track, name, isLoop);
}

void LevelTargetAnimation::AddAnimation(const std::string& name, bool isLoop, int track, float delay) {
    if (skeletonAnimation && skeletonAnimation->State() && skeletonAnimation->HasAnimation(name))
        skeletonAnimation->State()->AddAnimation(track, name, isLoop, delay);
}

void LevelTargetAnimation::PlayAnimation(const EnemyAnimationNames::ComplexAnimation& animation, int track) {
    PlayAnimation(animation.start, false, track);
    AddAnimation(animation.main, true, track);
}

void LevelTargetAnimation::ClearAnimationState() {
    if (!skeletonAnimation || !skeletonAnimation->State()) return;
    skeletonAnimation->State()->ClearTracks();
    skeletonAnimation->Update(0);
    skeletonAnimation->Pose()->SetToSetupPose();
}

void LevelTargetAnimation::EnablePanicOnAim() {
    listening.To(ShooterEnemyAiming::OnAimAtEnemy, this, &LevelTargetAnimation::ShooterEnemyAiming_OnAimAtEnemy);
}

void LevelTargetAnimation::DisableOnAimAnimations() { listening.NoMoreTo(ShooterEnemyAiming::OnAimAtEnemy); }

void LevelTargetAnimation::AnimationState_Complete(Engine::TrackEntry& entry) {
    const std::string& name = entry.Name();
    if (name == animationNames->IdleAnimationName()) return CheckIdleAnimation();
    if (name == specialIdleName) return CheckSpecialIdleAnimation();
    if (!panicAnimation) return;
    if (name == panicAnimation->main && !isCharacterAimingAtEnemy) {
        PlayAnimation(panicAnimation->end, false, MainIndex);
        AddAnimation(animationNames->IdleAnimationName(), true, MainIndex);
    } else if (name == panicAnimation->end) {
        panicAnimation.reset();
    }
}

void LevelTargetAnimation::CheckIdleAnimation() {
    if (++idlesCount < idlesCountForSpecialIdle) return;
    specialIdleName = animationNames->RandomSpecialIdleAnimation();
    PlayAnimation(specialIdleName, false, MainIndex);
    idlesCount = 0;
    idlesCountForSpecialIdle = GetRandomIdlesCount();
}

void LevelTargetAnimation::CheckSpecialIdleAnimation() {
    specialIdleName.clear();
    PlayAnimation(animationNames->IdleAnimationName(), true, MainIndex);
}

void LevelTargetAnimation::ShooterEnemyAiming_OnAimAtEnemy(LevelTarget* target) {
    isCharacterAimingAtEnemy = target == levelTarget;
    if (!isCharacterAimingAtEnemy || panicAnimation) return;
    panicAnimation = animationNames->RandomPanicAnimation();
    PlayAnimation(*panicAnimation, MainIndex);
}

void LevelTargetAnimation::LevelTarget_OnShouldApplyRagdoll() {
    if (skeletonAnimation && skeletonAnimation->State()) skeletonAnimation->State()->ClearTracks();
    PlayAnimation(animationNames->RandomFacePainAnimation(), FaceIndex);
    listening.NoMoreTo(levelTarget->OnShouldApplyRagdoll);
    DisableOnAimAnimations();
}

void LevelTargetAnimation::PlayBurnAnimation() {
    DisableOnAimAnimations();
    if (!skeletonAnimation || !skeletonAnimation->State()) return;
    skeletonAnimation->State()->ClearTracks();
    PlayAnimation(animationNames->RandomFaceBurnAnimation(), FaceIndex);
    PlayAnimation(animationNames->BurnAnimationName(), false, ColorIndex);
    skeletonAnimation->Update(0);
}

void LevelTargetAnimation::Level_OnLevelStateChanged(LevelState state) {
    if (state == LevelState::FriendlyDeath || state == LevelState::OutOfAmmo)
        PlayAnimation(CharacterLoseAnimation(), true, MainIndex);
}

void EnemyAnimation::Enable() {
    LevelTargetAnimation::Enable();
    listening.To(levelTarget->OnHitted, this, &EnemyAnimation::LevelTarget_OnHitted);
    listening.To(levelTarget->OnShouldStartLaserDestroy, this, &EnemyAnimation::OnShouldPlayBurnAnimation);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this, &EnemyAnimation::PlayLaughtAnimation);
    listening.To(ProjectileStayComponent::OnProjectileStay, this, &EnemyAnimation::PlayLaughtAnimation);
    EnablePanicOnAim();
}

// The face freezes in its first moment.
void EnemyAnimation::LevelTarget_OnHitted(LevelTarget*) {
    listening.NoMoreTo(levelTarget->OnHitted);
    DisableOnAimAnimations();
    Engine::AnimationState* state = skeletonAnimation ? skeletonAnimation->State() : nullptr;
    if (!state) return;
    state->ClearTracks();
    for (const std::string& name : animationNames->SlotsToRefreshOnDeath()) {
        if (Engine::Slot* slot = skeletonAnimation->Pose()->FindSlot(name)) slot->SetToSetupPose();
    }
    PlayAnimation(animationNames->RandomFaceDeathAnimation(), true, FaceIndex);
    skeletonAnimation->Update(0);
    state->ClearTracks();
}

void EnemyAnimation::OnShouldPlayBurnAnimation() {
    listening.NoMoreTo(levelTarget->OnHitted);
    listening.NoMoreTo(levelTarget->OnShouldStartLaserDestroy);
    PlayBurnAnimation();
}

void EnemyAnimation::StopLaughing() {
    listening.NoMoreTo(ProjectileSmashApplyComponent::OnSmashProjectile);
    listening.NoMoreTo(ProjectileStayComponent::OnProjectileStay);
}

// Once in a play.
void EnemyAnimation::PlayLaughtAnimation(Projectile*) {
    StopLaughing();
    PlayAnimation(animationNames->RandomLaughtAnimation(), true, MainIndex);
}

void HostageAnimation::Level_OnLevelStateChanged(LevelState state) {
    EnemyAnimation::Level_OnLevelStateChanged(state);
    if (state != LevelState::AllTargetsHitted) return;
    StopLaughing();  // the shot that has won may still break, and he would stand there in his ropes again
    PlayAnimation(animationNames->RandomWinAnimation(), true, MainIndex);
}

}  // namespace Trazzle
