/*
 * Plays body animations on track 0 in answer to level events. A weapon skin brings a greeting, on
 * boss levels after a fear animation, and the end of a stage brings a win or lose animation. A
 * greeting consists of the animation, an idle queued behind it and a sound that the scheduler
 * plays after its own delay. greetingTracker is the entry whose events are listened to, and
 * ForgetGreeting has to let go of it before a new one is stored.
 */
#include "levels/targets/shooters/ShooterAnimation.h"

#include "core/ext/CollectionExtensions.h"
#include "core/init/Scheduler.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShooterAimingSettings.h"
#include "levels/targets/shooters/ShooterAnimationSettings.h"
#include "levels/targets/shooters/ShooterSkinComponent.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

std::string ShooterAnimation::RandomDanceAnimation() {
    return Modules::General::ArrayExtension::RandomObject(
        std::vector<std::string>(std::begin(DanceAnimations), std::end(DanceAnimations)));
}

void ShooterAnimation::StartGame() {
    animationSettings = IngameData::Settings().shooterAnimationSettings;
    // In a closed scene nothing is subscribed, so none of the events below makes the shooter play
    // anything.
    if (shooter->IsInClosedScene()) return;
    listening.To(ShooterSkinComponent::OnWeaponSkinApplied, this,
                 &ShooterAnimation::ShooterSkinComponent_OnWeaponSkinApplied);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterAnimation::Level_OnLevelStateChanged);
    listening.To(BonusStages::OnBonusLevelFinished, this, &ShooterAnimation::PlayWinAnimation);
}

// The delayed sound holds a pointer to this object, so it must be unscheduled before the object
// goes away.
void ShooterAnimation::Deinitialize() {
    ForgetGreeting();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void ShooterAnimation::ForgetGreeting() {
    // The subscription is undone while the entry is still known; after the reset there would be
    // nothing left to unsubscribe from.
    if (greetingTracker) listening.NoMoreTo(greetingTracker->OnEvent);
    greetingTracker = nullptr;
}

void ShooterAnimation::ShooterSkinComponent_OnWeaponSkinApplied(WeaponSkinType weaponSkinType) {
    const LevelContext* context = Context();
    // Without a level context the shooter greets as on an ordinary level.
    context && context->IsBossLevel() ? PlayFearAnimation(weaponSkinType) : PlayGreetingAnimation(weaponSkinType);
}

void ShooterAnimation::PlayGreetingAnimation(WeaponSkinType weaponSkinType) {
    const auto& aiming = IngameData::Settings().shooterAimingSettings;
    const auto& weapons = IngameData::Settings().weaponSkinSettings;
    if (!aiming || !weapons) return;
    const WeaponAnimationType type = weapons->GetAnimationType(weaponSkinType);
    ForgetGreeting();
    greetingTracker = PlayAnimation(AnimationIndex, aiming->GetRandomGreetingAnimation(type), false);
    const std::string idle = aiming->GetIdleAnimation(type);
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    // The idle loops once the greeting is over. It is queued even if no greeting was found, so the
    // figure still gets an idle.
    if (skeleton && skeleton->HasAnimation(idle)) skeleton->State()->AddAnimation(AnimationIndex, idle, true);
    if (greetingTracker) listening.To(greetingTracker->OnEvent, this, &ShooterAnimation::GreetingTracker_OnEvent);
    // This drops whatever is scheduled for this object, so another delayed call added under the
    // same target would be lost with each greeting.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);  // of a greeting that is cut short
    const auto greet = [this] { SoundManager::Instance()->PlaySound(greetingSound); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, greet}, greetingSoundDelay);
}

void ShooterAnimation::GreetingTracker_OnEvent(Engine::TrackEntry&, const Engine::SkeletonEvent& event) {
    if (event.name == IngameData::Settings().shooterAimingSettings->attachmentsEnableEvent)
        OnShouldEnableAttachments.Raise();
}

void ShooterAnimation::PlayFearAnimation(WeaponSkinType weaponSkinType) {
    const std::string name = animationSettings ? animationSettings->RandomFearAnimation() : std::string();
    Engine::TrackEntry* entry = PlayAnimation(AnimationIndex, name, false);
    // Missing settings give an empty name, for which PlayAnimation returns null. The greeting then
    // comes at once instead of waiting for a completion that would never be reported.
    if (!entry) return PlayGreetingAnimation(weaponSkinType);
    SkelanimUtility::AddCompleteCallback(*entry,
                                         {this, [this, weaponSkinType] {
                                              // The skeleton is refreshed between the two, so the
                                              // greeting doesn't start from what the fear
                                              // animation left behind. The skin type is captured
                                              // by value because this runs after the method has
                                              // returned.
                                              SkelanimUtility::SafeRefreshSkeleton(*shooter->SkeletonAnimation());
                                              PlayGreetingAnimation(weaponSkinType);
                                          }});
}

void ShooterAnimation::Level_OnLevelStateChanged(LevelState state) {
    switch (state) {
        case LevelState::AllTargetsHitted:
        // Passing to the next stage is celebrated like hitting all targets.
        case LevelState::StageChanging:
            return PlayWinAnimation();
        case LevelState::OutOfAmmo:
        case LevelState::FriendlyDeath:
            return PlayLoseAnimation();
        default:
            return;
    }
}

void ShooterAnimation::PlayWinAnimation() {
    if (animationSettings) PlayResultAnimation(animationSettings->RandomWinName());
}

void ShooterAnimation::PlayLoseAnimation() {
    if (animationSettings) PlayResultAnimation(animationSettings->RandomLoseName());
}

// The refresh comes before the name is looked up, so an unknown name still takes the figure out of
// its current pose.
void ShooterAnimation::PlayResultAnimation(const std::string& name) {
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    if (!skeleton) return;
    SkelanimUtility::SafeRefreshSkeleton(*skeleton);
    PlayAnimation(AnimationIndex, name, false);
}

// Replaces what is on the track. The result is null if there is no skeleton or no such animation,
// and callers must check it before they listen to the entry.
Engine::TrackEntry* ShooterAnimation::PlayAnimation(int track, const std::string& name, bool loop) const {
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    if (!skeleton || !skeleton->HasAnimation(name)) {
        Modules::General::CustomDebug::Log("Not found anim data. Name = " + name);
        return nullptr;
    }
    return &skeleton->State()->SetAnimation(track, name, loop);
}

}  // namespace Trazzle
