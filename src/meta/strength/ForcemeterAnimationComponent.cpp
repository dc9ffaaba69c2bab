#include "meta/strength/ForcemeterAnimationComponent.h"

#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/looks/ForceMeterUiSettings.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::UiKit::MeterTracks;

void ForcemeterAnimationComponent::Enable() {
    settings = IngameData::Settings().forceMeterUiSettings;
    listening.To(ForceMeterScreenEvents::OnShouldPlayHitAnimation, this,
                 &ForcemeterAnimationComponent::ForceMeterScreen_OnShouldPlayHitAnimation);
    Engine::SkeletonAnimation& skeleton = *forcemeter->SkeletonAnimation();
    SkelanimUtility::SafeRefreshSkeleton(skeleton);
    skeleton.State()->SetAnimation(IdleAnimationIndex, skeleton.InitialAnimation(), true);
    tracks.Begin(skeleton, settings->forcemeterFillProgressName, {});
}

void ForcemeterAnimationComponent::Disable() {
    tracks.End();
    Tweens::Kill(this);
}

void ForcemeterAnimationComponent::ForceMeterScreen_OnShouldPlayHitAnimation(int stage) {
    const auto fill = [this, stage] {
        Context()->IsProposalSceneFromRewardData() ? FillAll(stage) : FillForcemeter(stage);
    };
    tracks.Strike(settings->FindForcemeterObjectName(stage), settings->forcemeterFillProgressEvent, {this, fill});
}

void ForcemeterAnimationComponent::FillForcemeter(int stage) {
    const auto finish = [this, stage] {
        Reach(stage);
        OnProgressFinishFill.Raise(stage);
    };
    const NumberAnimation* rise = settings->FindTrackTimeAnimation(stage);
    if (rise) rise->Play({&tracks, &MeterTracks::SetLevel}, this, {this, finish});
    OnProgressStartFill.Raise(stage);
    if (!rise) finish();
}

void ForcemeterAnimationComponent::FillAll(int stage) {
    OnProgressStartFill.Raise(stage);
    Engine::Sequence sequence = Tweens::Sequence().Id(this);
    const int stages = settings->StageAnimationDataLength();
    for (int i = 0; i < stages; ++i) {
        sequence.Append(settings->FindTrackTimeAnimation(i)->Play({&tracks, &MeterTracks::SetLevel}, this));
        sequence.Call(this, [this, i] { Reach(i); });
    }
    sequence.OnComplete(this, [stages] { OnProgressFinishFill.Raise(stages - 1); });
}

void ForcemeterAnimationComponent::Reach(int stage) {
    tracks.Reach(settings->FindElementAnimation(stage));
    if (ForcemeterRewardElement* element = forcemeter->GetRewardElement(stage)) element->PlayReceiveAnimation();
    OnShouldApplyReward.Raise(stage);
}

}  // namespace Trazzle
