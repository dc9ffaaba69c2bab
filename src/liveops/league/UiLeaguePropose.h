#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/UiImage.h"
#include "liveops/UiLiveOpsPropose.h"

namespace Trazzle::Proposal {

// The league's button in the menu: where the player stands, and what his last level has brought.
class UiLeaguePropose : public UiLiveOpsPropose {
public:
    void Initialize() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Trazzle::LiveOpsProposeController& LiveOpsProposeController() const override;
    Trazzle::LiveOpsEventController* LiveOpsEventController() const override;
    bool ShouldDestroyTutorialCanvasAfterClick() const override;
    void OnShouldRefreshVisual() override;
    void OnRefreshTimeLeft() override;
    void OnClickOpenButton(bool isForcePropose) override;

private:
    void PlayAnnouncer();

    Engine::Ref<Engine::UiImage> currentLeagueImage;
    Engine::Ref<Engine::UiImage> currentLeagueImageStore;
    Engine::Ref<Engine::UiImage> nextLeagueImage;  // while the league rests
    Engine::Ref<Engine::UiText> placeText;
    Engine::Ref<Engine::Animator> announcerAnimator;
    Engine::Ref<Engine::UiText> announcerKeysNumberText;
};

// A small one that is gone while the league rests.
class UiLeagueSmallPropose final : public UiLeaguePropose {
public:
    bool ShouldShowProposalRoot() const override;
};

}  // namespace Trazzle::Proposal

namespace Trazzle {
using Proposal::UiLeaguePropose;
using Proposal::UiLeagueSmallPropose;
}  // namespace Trazzle
