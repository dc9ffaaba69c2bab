#pragma once

#include "engine/ui/Button.h"
#include "uikit/core/UiBaseItem.h"

namespace Trazzle::Ui {

// Asks before the game ends, unless the platform does. The back key opens it, and the game waits for the answer.
class ExitGamePopup final : public Modules::UiKit::UiPopup {
public:
    // Nothing happens while it is open.
    static void ShowScreen();

    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShown() override;
    void OnHide() override;

private:
    void HideButton_OnClick();
    void ExitButton_OnClick();

    static inline Engine::Ref<ExitGamePopup> inst;

    Engine::Ref<Engine::Button> hideButton;
    Engine::Ref<Engine::Button> exitButton;
};

}  // namespace Trazzle::Ui
