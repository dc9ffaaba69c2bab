/*
 * Shows a badge made of a skeleton animation, a multiplier text and followers of its bones.
 * Initialize and a forced proposal share PlayAppearAnimation, each with its own delay, and
 * CancelCalls stops whatever either of them has scheduled.
 */
#pragma once

#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/ui/UiText.h"
#include "liveops/UiLiveOpsEvent.h"
#include "presentation/skeletons/SkelanimAnimationSequencePlayer.h"

namespace Trazzle::Proposal::Ui {

// The badge of happy hours, with how much more they give.
class UiHappyHoursEvent final : public UiLiveOpsEvent {
public:
    // The placeholder takes the rounded multiplier, so 2 gives x2.
    static constexpr const char* MultiplierTextFormat = "x{0}";

    void Initialize(LiveOpsEventController& liveOpsEventController) override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnForcePropose() override;

private:
    void PlayAppearAnimation(float delay, const Engine::Action<>& callback);
    void CancelCalls();

    Helpers::SkelanimAnimationSequencePlayer::Data sequenceAnimationData;
    Engine::Ref<Engine::UiText> multiplierText;
    std::vector<Engine::Ref<Engine::BoneFollower>> boneFollowerGraphics;
    float animationDelay = 0;  // seconds
    Engine::Ref<Engine::Node> fxForceProposeRoot;
    // Seconds from the forced proposal until the badge appears.
    float forceProposeAnimationDelay = 0;
    float forceProposeFxsDelay = 0;  // after that animation has begun
};

}  // namespace Trazzle::Proposal::Ui
