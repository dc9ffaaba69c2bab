#pragma once

#include "presentation/screens/AnimatorScreen.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle::Ui {

// Offers a bonus level. It only remembers the answer; whoever has opened it reads that when it has gone. Who would
// rather not can say so a moment later.
class UiBonusLevelProposeScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::BonusLevelPropose; }

    bool WasProposeAccepted() const { return wasProposeAccepted; }
    void SetWasProposeAccepted(bool value) { wasProposeAccepted = value; }

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Accept();
    void ShowCloseButton();
    void CloseButton_OnClick() { Hide(); }
    void GoAdsButton_OnVideoShowEnded(RewardedVideoButton::AdActionResultType result);

    Engine::Ref<RewardedVideoButton> goAdsButton;
    Engine::Ref<Engine::Button> goFreeButton;
    Engine::Ref<Engine::Button> closeButton;
    bool wasProposeAccepted = false;
};

}  // namespace Trazzle::Ui
