/*
 * Plays the shooter's part in the forcemeter scene. Once the level is initialized an idle loops,
 * and each request for a hit plays the strike of its index. An event inside that animation raises
 * the lightning, and its completion starts the effect and the sound and brings the idle back. The
 * effect stays in effectHandler until the next finished strike or Deinitialize returns it to the
 * pool.
 */
#include "levels/targets/shooters/ShooterForcemeterComponent.h"

#include "game/ForceMeterEvents.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShooterAnimationSettings.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ShooterForcemeterComponent::StartGame() {
    const LevelContext* context = Context();
    // In other scenes the component subscribes to nothing and stays idle.
    if (context && context->SceneMode() == GameMode::ForcemeterScene)
        listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterForcemeterComponent::Level_OnLevelStateChanged);
}

void ShooterForcemeterComponent::Deinitialize() { StopEffect(); }

void ShooterForcemeterComponent::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Initialized) return;
    SkelanimUtility::SafeRefreshSkeleton(*shooter->SkeletonAnimation());
    PlayIdleAnimation();
    // Hits are listened to only from here on, so none can arrive before the skeleton is refreshed
    // and idle.
    listening.To(ForceMeterScreenEvents::OnShouldPlayHitAnimation, this,
                 &ShooterForcemeterComponent::ForceMeterScreen_OnShouldPlayHitAnimation);
}

// A strike that is cut short by the next one is not finished.
void ShooterForcemeterComponent::ForceMeterScreen_OnShouldPlayHitAnimation(int iterationIndex) {
    SkelanimUtility::SafeRefreshSkeleton(*shooter->SkeletonAnimation());
    const auto& names = IngameData::Settings().shooterAnimationSettings;
    Engine::TrackEntry& hit = PlayAnimation(names->GetForcemeterAnimation(iterationIndex), false);
    listening.To(hit.OnEvent, this, &ShooterForcemeterComponent::AnimationTracker_OnEvent);
    // The index is captured by value, because FinishHit needs it for the effect and the sound long
    // after this call has returned.
    SkelanimUtility::AddCompleteCallback(hit, {this, [this, iterationIndex] { FinishHit(iterationIndex); }});
}

void ShooterForcemeterComponent::AnimationTracker_OnEvent(Engine::TrackEntry&, const Engine::SkeletonEvent& event) {
    if (event.name == IngameData::Settings().shooterAnimationSettings->hammerLightingEvent)
        OnShouldEnableLightning.Raise(shooter->ForcemeterHammerFxRoot());
}

void ShooterForcemeterComponent::FinishHit(int iterationIndex) {
    // The effect of the previous strike goes back before its handler is overwritten; otherwise it
    // would never reach the pool.
    StopEffect();
    if (const auto& settings = IngameData::Settings().forceMeterUiSettings) {
        effectHandler =
            EffectManager::Instance()->CreateSystem(settings->FindShooterEffectKey(iterationIndex), true, {}, {},
                                                    shooter->ForcemeterFxRoot(), TransformMode::Local, false);
        if (effectHandler) effectHandler->Play(true, true);
        SoundManager::Instance()->PlayOneShot(settings->FindShooterSfxKey(iterationIndex));
    }
    // Outside the check of the settings, so the figure returns to idle even when there is no
    // effect or sound to play.
    PlayIdleAnimation();
}

void ShooterForcemeterComponent::PlayIdleAnimation() {
    PlayAnimation(IngameData::Settings().shooterAnimationSettings->forcemeterIdleName, true);
}

// One that is missing ends at once, so that the meter goes on.
Engine::TrackEntry& ShooterForcemeterComponent::PlayAnimation(const std::string& name, bool loop) {
    Engine::SkeletonAnimation& skeleton = *shooter->SkeletonAnimation();
    // A missing name is only logged and still set, unlike in ShooterAnimation, so there is an
    // entry to return by reference in either case.
    if (!skeleton.HasAnimation(name)) Modules::General::CustomDebug::Log("Not found anim data. Name = " + name);
    animationTracker = &skeleton.State()->SetAnimation(AnimationIndex, name, loop);
    return *animationTracker;
}

void ShooterForcemeterComponent::StopEffect() {
    // The member is emptied as the handler is passed on, so a second call, such as Deinitialize
    // after a finished strike, can't return the same handler twice. Before the first strike an
    // empty handler is passed.
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(effectHandler, {}));
}

}  // namespace Trazzle
