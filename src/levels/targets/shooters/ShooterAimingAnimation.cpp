/*
 * Poses a shooter's skeleton along the aim by moving through one animation by hand. SetAnimation
 * puts the aim animation on track 0 with its time stopped, Aim sets that time from the angle, and
 * ResetAnimation clears the track again. The names and the duration behind this come from
 * RefreshAimingData, which has to run first, through SetupShooter or when a weapon skin is
 * applied. Shots use track 1, so they can play and be cleared without touching the pose on track
 * 0.
 */
#include "levels/targets/shooters/ShooterAimingAnimation.h"

#include <cmath>

#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShooterAimingSettings.h"
#include "levels/targets/shooters/ShooterSkinComponent.h"

namespace Trazzle {

static const Engine::ComponentClass<ShooterAimingAnimation> shooterAimingAnimation("ShooterAimingAnimation");

using Modules::General::CustomDebug;

void ShooterAimingAnimation::SetupShooter(Shooter& value) {
    shooter = &value;
    // Without a level context only the shooter is stored, and the animation names stay empty until
    // a weapon skin is applied.
    if (const LevelContext* context = Context())
        RefreshAimingData(WeaponTypeExtension::ToWeaponSkinType(context->WeaponType()));
}

// Null without a shooter or without a skeleton. Methods that have got a state from here may
// therefore use shooter and its skeleton without another check.
Engine::AnimationState* ShooterAimingAnimation::State() const {
    Engine::SkeletonAnimation* skeleton = shooter ? shooter->SkeletonAnimation() : nullptr;
    return skeleton ? skeleton->State() : nullptr;
}

void ShooterAimingAnimation::RefreshAimingData(WeaponSkinType weaponSkinType) {
    const auto& aiming = IngameData::Settings().shooterAimingSettings;
    const auto& weapons = IngameData::Settings().weaponSkinSettings;
    // Leaving here keeps the names and the duration of the previous weapon and raises no
    // OnRootsChanged.
    if (!shooter || !aiming || !weapons) return;
    const auto* animations = aiming->FindAnimationData(weapons->GetAnimationType(weaponSkinType));
    aimAnimation = animations ? animations->aimAnimation : std::string();
    shotAnimation = animations ? animations->shotAnimation : std::string();

    const LevelContext* context = Context();
    // True only in a scene mode, and there only if the shooter's current mode is excluded from
    // load or the level's mode is not open.
    const bool hasNoWeapon = context && GameModeExtension::IsSceneMode(context->SceneMode()) &&
                             (GameModeExtension::IsExcludedFromLoad(shooter->CurrentGameMode()) ||
                              !GameModeExtension::IsModeOpen(context->Mode()));
    Engine::SkeletonAnimation* skeleton = shooter->SkeletonAnimation();
    // Cleared first, so that a skeleton without the aim clip doesn't keep the length of the
    // previous weapon's clip. With 0, Aim maps every angle to time 0.
    totalAnimationDuration = 0;
    if (skeleton && skeleton->Pose()) {
        const auto* hold = aiming->FindData(weapons->GetAimingType(weaponSkinType));
        const std::string bone = hold ? hold->projectileSpawnBone : std::string();
        if (!projectileSpawnRoot || bone.empty() || !projectileSpawnRoot->Follow(skeleton, bone))
            Engine::Log::Info("No bone " + bone + " found");
        // The idle without a weapon wins even when the weapon has a record of its own.
        idleAnimation = hasNoWeapon  ? aiming->GetAnimationWithoutWeapon()
                        : animations ? animations->idleAnimation
                                     : std::string();
        // Queued behind what is on track 0 instead of replacing it, so a greeting that is playing
        // there is not cut off.
        if (!idleAnimation.empty() && skeleton->HasAnimation(idleAnimation))
            skeleton->State()->AddAnimation(AnimationIndex, idleAnimation, true);
        if (const Engine::SkeletonClip* clip = skeleton->Data()->FindAnimation(aimAnimation))
            totalAnimationDuration = clip->duration;
    } else {
        CustomDebug::Log("Temp log. Maybe bug");
    }
    OnRootsChanged.Raise();
}

void ShooterAimingAnimation::Initialize() {
    listening.To(ShooterSkinComponent::OnWeaponSkinApplied, this, &ShooterAimingAnimation::RefreshAimingData);
    listening.To(LevelEvents::OnLevelStateChanged, this, &ShooterAimingAnimation::Level_OnLevelStateChanged);
}

void ShooterAimingAnimation::Deinitialize() {
    // Listening ends before the tracks are cleared, so a late weapon skin can't queue an idle on
    // them again.
    listening.End();
    Engine::AnimationState* state = State();
    if (!state) return;
    state->ClearTrack(AnimationIndex);
    state->ClearTrack(ShotIndex);
}

void ShooterAimingAnimation::SetAnimation() {
    Engine::AnimationState* state = State();
    if (!state) return;
    Engine::SkeletonAnimation& skeleton = *shooter->SkeletonAnimation();
    // Tracks and pose are reset before the name is checked, so without an aim animation the figure
    // is left in its setup pose.
    state->ClearTracks();
    skeleton.Pose()->SetToSetupPose();
    if (aimAnimation.empty() || !skeleton.HasAnimation(aimAnimation))
        return CustomDebug::Log("No aim animation found. Animation name = " + aimAnimation);
    tracker = &state->SetAnimation(AnimationIndex, aimAnimation, true);
    skeleton.Update(0);
    // A time scale of 0 keeps the entry from running on with the frames; from here only
    // SetTrackTime in Aim moves it.
    tracker->SetTimeScale(0);
}

void ShooterAimingAnimation::ResetAnimation() {
    if (tracker) tracker->SetTimeScale(1);
    if (Engine::AnimationState* state = State()) state->ClearTrack(AnimationIndex);
}

void ShooterAimingAnimation::SetIdleAnimation() {
    Engine::AnimationState* state = State();
    if (!state || !shooter->SkeletonAnimation()->HasAnimation(idleAnimation)) return;
    state->ClearTracks();
    shooter->SkeletonAnimation()->Pose()->SetToSetupPose();
    state->SetAnimation(AnimationIndex, idleAnimation, true);
}

// The animation sweeps from up to down; both sides use the same one, mirrored.
void ShooterAimingAnimation::Aim(Engine::Vector2 aimDirection) {
    // The angle is 0 straight up, positive to the left and negative to the right. For the
    // direction (1, 0) it is atan2(-1, 0), or -90 degrees; with a clip of 2 seconds the track time
    // becomes 90 / 180 * 2 = 1 second, and the side is Right. An angle of exactly 0 also counts as
    // Right.
    const float angle = std::atan2(-aimDirection.x, aimDirection.y) * Engine::RadiansToDegrees;
    if (weaponRoot) weaponRoot->SetLocalEuler({0, 0, angle});
    if (tracker) tracker->SetTrackTime(std::abs(angle) / 180 * totalAnimationDuration);
    // An update by 0 seconds shows the new track time at once without advancing other tracks.
    if (Engine::SkeletonAnimation* skeleton = shooter ? shooter->SkeletonAnimation() : nullptr) skeleton->Update(0);
    OnShouldTryFlip.Raise(angle > 0 ? ShooterLookSide::Left : ShooterLookSide::Right);
}

void ShooterAimingAnimation::SetShotAnimation() {
    Engine::AnimationState* state = State();
    if (!state || !shooter->SkeletonAnimation()->HasAnimation(shotAnimation)) return;
    // The track is cleared on completion, so that the end of the shot doesn't stay over the aim
    // pose. State() is asked again because the callback runs later, when the skeleton may be gone.
    state->SetAnimation(ShotIndex, shotAnimation, false).OnComplete.Add(this, [this](Engine::TrackEntry&) {
        if (Engine::AnimationState* current = State()) current->ClearTrack(ShotIndex);
    });
}

void ShooterAimingAnimation::Level_OnLevelStateChanged(LevelState state) {
    const bool isOver =
        state == LevelState::AllTargetsHitted || state == LevelState::OutOfAmmo || state == LevelState::FriendlyDeath;
    // ShooterAnimation plays the win or lose animation on track 0 in these same states, and a shot
    // left on track 1 would lie over it.
    if (isOver && State()) State()->ClearTrack(ShotIndex);
}

Engine::Node* ShooterAimingAnimation::GetAimStartPosition(WeaponType type) const {
    if (type != WeaponType::None && type != WeaponType::BossLauncher) return weaponRoot.Get();
    CustomDebug::LogFormat("No logic for type {0} in {1}", type, Name());
    return nullptr;
}

void ShooterAimingAnimation::Fields(Engine::FieldVisitor& visit) {
    FIELDS(projectileSpawnRoot, projectileEffectSpawnRoot, projectileEffectBoneFollower, weaponRoot,
           projectilesSpawnThrow);
}

}  // namespace Trazzle
