#pragma once

#include "engine/ui/UiText.h"
#include "presentation/screens/AnimatorScreen.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class IProposable;
class UiPanelRewardController;

// Base of a screen that offers one look for a video, once in a while.
class UiPanelRewardScreen : public AnimatorScreen {
public:
    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual UiPanelRewardController& Controller() const = 0;
    virtual IProposable& Proposal() const = 0;
    virtual const char* VideoPlacementKey() const = 0;
    virtual void OnRewardReceived() {}

private:
    using AdActionResultType = Ui::RewardedVideoButton::AdActionResultType;
    static constexpr float updateFrameRate = 0.5f;

    void Refresh();
    void MenuButton_OnClick();
    void RewardButton_OnVideoShowEnded(AdActionResultType result);

    Engine::Ref<Engine::Node> rewardRoot;
    Engine::Ref<Ui::RewardedVideoButton> rewardButton;
    Engine::Ref<Engine::Node> disabledRewardButton;
    Engine::Ref<Engine::UiText> timeLeftRewardText;
    Engine::Ref<Engine::UiText> currentLevelText;
    std::vector<Engine::Ref<Engine::Button>> menuButtons;
    float updateDelay = 0;  // seconds since the last refresh
    Engine::Listening videos;
};

}  // namespace Trazzle
