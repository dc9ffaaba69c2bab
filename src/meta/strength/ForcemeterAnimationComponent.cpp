#include "meta/strength/ForcemeterAnimationComponent.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelContext.h"
#include "meta/strength/ForceMeterUiSettings.h"

namespace Trazzle {

using Engine::Tweens;

void ForcemeterAnimationComponent::Enable() {
    settings = IngameData::Settings().forceMeterUiSettings;
    listening.To(ForceMeterScreenEvents::OnShouldPlayHitAnimation, this,
                 &ForcemeterAnimationComponent::ForceMeterScreen_OnShouldPlayHitAnimation);
    Engine::SkeletonAnimation& skeleton = *forcemeter->SkeletonAnimation();
    SkelanimUtility::SafeRefreshSkeleton(skeleton);
    skeleton.State()->SetAnimation(IdleAnimationIndex, skeleton.InitialAnimation(), true);
    fillProgressTracker = &PlayAnimation(FillAnimationIndex, settings->forcemeterFillProgressName);
    fillProgressTracker->SetTimeScale(0);
    SetProgress(0);
}

void ForcemeterAnimationComponent::Disable() {
    hit.End();
    Tweens::Kill(this);
}

void ForcemeterAnimationComponent::ForceMeterScreen_OnShouldPlayHitAnimation(int stage) {
    currentIterationIndex = stage;
    Engine::TrackEntry& entry = PlayAnimation(AnimationIndex, settings->FindForcemeterObjectName(stage));
    hit.End();
    hit.To(entry.OnEvent, this,
           [this](Engine::TrackEntry&, const Engine::SkeletonEvent& event) { AnimationTracker_OnEvent(event); });
}

// Only the first event counts.
void ForcemeterAnimationComponent::AnimationTracker_OnEvent(const Engine::SkeletonEvent& event) {
    const bool isStrike = event.name == settings->forcemeterFillProgressEvent;
    hit.End();
    if (!isStrike) return;
    Context()->IsProposalSceneFromRewardData() ? FillAll(currentIterationIndex) : FillForcemeter(currentIterationIndex);
}

void ForcemeterAnimationComponent::FillForcemeter(int stage) {
    const auto finish = [this, stage] {
        Reach(stage);
        OnProgressFinishFill.Raise(stage);
    };
    const NumberAnimation* rise = settings->FindTrackTimeAnimation(stage);
    if (rise) rise->Play({this, &ForcemeterAnimationComponent::SetProgress}, this, {this, finish});
    OnProgressStartFill.Raise(stage);
    if (!rise) finish();
}

void ForcemeterAnimationComponent::FillAll(int stage) {
    OnProgressStartFill.Raise(stage);
    Engine::Sequence sequence = Tweens::Sequence().Id(this);
    const int stages = settings->StageAnimationDataLength();
    for (int i = 0; i < stages; ++i) {
        sequence.Append(
            settings->FindTrackTimeAnimation(i)->Play({this, &ForcemeterAnimationComponent::SetProgress}, this));
        sequence.Call(this, [this, i] { Reach(i); });
    }
    sequence.OnComplete(this, [stages] { OnProgressFinishFill.Raise(stages - 1); });
}

void ForcemeterAnimationComponent::SetProgress(float seconds) {
    if (fillProgressTracker) fillProgressTracker->SetTrackTime(seconds);
}

void ForcemeterAnimationComponent::Reach(int stage) {
    PlayAnimation(ElementsAnimationIndex, settings->FindElementAnimation(stage));
    if (ForcemeterRewardElement* element = forcemeter->GetRewardElement(stage)) element->PlayReceiveAnimation();
    OnShouldApplyReward.Raise(stage);
}

Engine::TrackEntry& ForcemeterAnimationComponent::PlayAnimation(int track, const std::string& name) {
    Engine::SkeletonAnimation& skeleton = *forcemeter->SkeletonAnimation();
    if (!skeleton.HasAnimation(name)) Modules::General::CustomDebug::Log("Not found anim data. Name = " + name);
    return skeleton.State()->SetAnimation(track, name, false);
}

}  // namespace Trazzle
