/*
 * Drives the badge that shows the multiplier of happy hours. Initialize sets up the base,
 * schedules the appearance and writes the multiplier. A forced proposal drops what is scheduled,
 * plays the same appearance after a delay of its own and then, after a further one, an effect with
 * a sound. All delayed calls have this object as their target, so that one call cancels them
 * together.
 */
#include "liveops/happyhours/UiHappyHoursEvent.h"

#include "core/init/Scheduler.h"
#include "liveops/LiveOpsEventController.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle::Proposal::Ui {

using Modules::General::Scheduler;

static const Engine::ComponentClass<UiHappyHoursEvent> component("UiHappyHoursEvent");

void UiHappyHoursEvent::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsEvent::Fields(visit);
    FIELDS(sequenceAnimationData, multiplierText, boneFollowerGraphics, animationDelay, fxForceProposeRoot,
           forceProposeAnimationDelay, forceProposeFxsDelay);
}

void UiHappyHoursEvent::Initialize(LiveOpsEventController& liveOpsEventController) {
    UiLiveOpsEvent::Initialize(liveOpsEventController);
    PlayAppearAnimation(animationDelay, {});
    multiplierText->SetText(
        Engine::Format(MultiplierTextFormat, FloatExtension::RoundToUiView(liveOpsEventController.PointsMultiplier())));
}

void UiHappyHoursEvent::Deinitialize() {
    // Comes before the base is shut down: a call still waiting would go on using this object's
    // members.
    CancelCalls();
    UiLiveOpsEvent::Deinitialize();
}

void UiHappyHoursEvent::CancelCalls() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

void UiHappyHoursEvent::PlayAppearAnimation(float delay, const Engine::Action<>& callback) {
    const auto& skeleton = sequenceAnimationData.skeletonGraphic;
    // Hidden at once, so that the badge is not seen before the delay is over.
    skeleton->Owner().SetActive(false);
    // The callback is captured by copy, because the reference may be gone when the scheduler runs
    // this.
    const auto appear = [this, callback] {
        sequenceAnimationData.skeletonGraphic->Owner().SetActive(true);
        Helpers::SkelanimAnimationSequencePlayer::Play(sequenceAnimationData, 0, true);
        for (const auto& follower : boneFollowerGraphics) follower->Settle();
        callback();
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, appear}, delay);
}

void UiHappyHoursEvent::OnForcePropose() {
    // Otherwise an appearance still waiting from Initialize would play as well.
    CancelCalls();
    const auto celebrate = [this] {
        const Engine::Node& place = *fxForceProposeRoot;
        EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIHappyHoursForcePropose, place.Position(),
                                                  place.Rotation(), fxForceProposeRoot.Get(), TransformMode::World);
        SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SKULL_ADD);
    };
    const auto follow = [this, celebrate] {
        Scheduler::Instance().CallMethodWithDelay(this, {this, celebrate}, forceProposeFxsDelay);
    };
    // With an animation delay of 1 and an effects delay of 0.5, the badge appears after 1 second
    // and the effect follows at 1.5.
    PlayAppearAnimation(forceProposeAnimationDelay, {this, follow});
}

}  // namespace Trazzle::Proposal::Ui
