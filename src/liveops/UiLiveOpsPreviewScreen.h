#pragma once

#include <memory>

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "game/player/LoopedInvokeTimer.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

class LiveOpsProposeController;

// Introduces an event that has just begun. Both its open button and its close buttons lead away from the menu's scene,
// and the latter back to it.
class UiLiveOpsPreviewScreen : public AnimatorScreen {
public:
    using AnimatorScreen::Hide;
    using AnimatorScreen::Show;
    void Show() override;
    void Hide() override;
    void Deinitialize() override;
    void InitializeButtons() override;

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual LiveOpsProposeController& GetController() const = 0;
    virtual void OnShouldShowLiveOpsScreen() = 0;
    virtual void RefreshVisual() {}

private:
    void Controller_OnLiveOpsStarted();
    void OpenButton_OnClick();
    void End();
    void RefreshTimeLeft();

    std::vector<Engine::Ref<Engine::Button>> closeButtons;
    Engine::Ref<Engine::Button> openButton;
    Engine::Ref<Engine::UiText> timerText;  // may be missing
    std::unique_ptr<LoopedInvokeTimer> timeLeftRefreshTimer;
    Engine::Listening eventChanges;
};

}  // namespace Trazzle
