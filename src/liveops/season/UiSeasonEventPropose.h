#pragma once

#include <optional>

#include "engine/animation/Animator.h"
#include "levels/looks/IdleEffect.h"
#include "liveops/UiLiveOpsPropose.h"
#include "liveops/season/SeasonEventStage.h"
#include "liveops/season/UiSeasonEventBar.h"

namespace Trazzle::Proposal {

// Base of the two buttons that lead from the menu to the season. A season that has just begun is introduced first. What
// the player has earned since he last looked is announced.
class UiSeasonEventProposeBase : public UiLiveOpsPropose {
public:
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    bool ShouldDestroyTutorialCanvasAfterClick() const override;
    void OnClickOpenButton(bool isForcePropose) override;
    Trazzle::LiveOpsProposeController& LiveOpsProposeController() const override;
    Trazzle::LiveOpsEventController* LiveOpsEventController() const override;

    // The points before and now.
    struct Gain {
        float previous = 0;
        float current = 0;
        bool IsNew() const;
    };
    // Nothing when there is no season to look at.
    std::optional<Gain> InitializeWithGain();
    void Announce(const Gain& gain);

    SeasonEventProposeController* controller = nullptr;

private:
    Engine::Ref<Engine::Animator> announcerAnimator;
    Engine::Ref<Engine::UiText> announcerKeysNumberText;
};

// With the main reward on its stage, and the way to the next level.
class UiSeasonEventPropose final : public UiSeasonEventProposeBase {
public:
    void Initialize() override;
    void Deinitialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void RefreshRootSceneNode() override;
    void OnShouldRefreshVisual() override;

private:
    void ShowPet();
    void FillBar();

    Engine::Ref<Engine::Node> petRewardRoot;
    Engine::Ref<Engine::Node> commonRewardRoot;
    Engine::Ref<Engine::SkeletonGraphic> petSkeletonGraphic;
    Engine::Ref<Engine::UiImage> commonRewardImage;
    Engine::Ref<UiSeasonEventBar> progressBar;
    Engine::Ref<AnimationEventsListener> animationEventsListener;
    SeasonEventStage stage;
    std::optional<SkeletonGraphicEffect> petIdleEffect;
    std::optional<Gain> gain;
};

// With a picture of the main reward, and only while there is a season.
class UiSeasonEventSmallPropose final : public UiSeasonEventProposeBase {
public:
    bool ShouldShowProposalRoot() const override;
    void Initialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShouldRefreshVisual() override;

private:
    Engine::Ref<Engine::UiImage> rewardImage;
};

}  // namespace Trazzle::Proposal
