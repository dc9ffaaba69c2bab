#pragma once

#include <memory>

#include "engine/ui/UiText.h"
#include "game/player/LoopedInvokeTimer.h"
#include "levels/looks/IdleEffect.h"
#include "presentation/screens/AnimatorScreen.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class GoldenTicketOffer;

// Offers the golden ticket. Who has used it comes to the season, where the new rewards open.
class UiGoldenTicketScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::GoldenTicket; }

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HideWhenOver();
    void RefreshTimeLeft();
    void VideoButton_OnVideoShowEnded(Ui::RewardedVideoButton::AdActionResultType result);

    Engine::Ref<Ui::RewardedVideoButton> videoButton;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::UiText> timeLeftText;
    IdleEffect shine;
    GoldenTicketOffer* offer = nullptr;
    std::unique_ptr<LoopedInvokeTimer> timeLeftRefreshTimer;
};

}  // namespace Trazzle
