#pragma once

#include "meta/proposals/HuntController.h"
#include "presentation/screens/AnimatorScreen.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle::Ui {

// Offers a bonus level. It only remembers the answer; whoever has opened it reads that when it has gone.
class UiBonusLevelProposeScreen final : public AnimatorScreen, public IHuntOffer {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::BonusLevelPropose; }

    bool WasProposeAccepted() const override { return wasProposeAccepted; }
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
    void CloseButton_OnClick() { Hide(); }
    void GoAdsButton_OnVideoShowEnded(RewardedVideoButton::AdActionResultType result);

    Engine::Ref<RewardedVideoButton> goAdsButton;
    Engine::Ref<Engine::Button> goFreeButton;
    Engine::Ref<Engine::Button> closeButton;
    bool wasProposeAccepted = false;
};

}  // namespace Trazzle::Ui
