#pragma once

#include "engine/ui/SkeletonGraphic.h"
#include "levels/looks/IdleEffect.h"
#include "screens/level/ResultPanel.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle::Ui {

// The look that the player has reached, dancing: for a video, or not at all.
class ResultClaimSkinBehaviour final : public ResultPanel {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerRootObject;
        Engine::Ref<Engine::SkeletonGraphic> animation;
        IdleEffect openSkinVfx;
        Engine::Ref<RewardedVideoButton> getSkinButton;
        Engine::Ref<Engine::Button> skipSkinButton;
        float delayAfterClaim = 0;  // seconds

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultClaimSkinBehaviour(Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerRootObject}), data(data) {}

    // In the look that the player can reach next.
    static void DressAsProposed(Engine::SkeletonGraphic& figure);

    void Enable() override;
    void Disable() override;
    void DisableButtons() override;
    void Deinitialize() override { StopWaiting(); }

private:
    void PlayReceivedAnimation();
    void ShowSkipButton();
    void GetSkinButton_OnVideoShowEnded(AdActionResultType result);
    void SkipSkinButton_OnClick();
    // A claimed look is admired until the player touches the screen, or long enough.
    void WaitToLeave();
    void StopWaiting();
    void LoadModeHideAction();

    Data& data;
};

}  // namespace Trazzle::Ui
