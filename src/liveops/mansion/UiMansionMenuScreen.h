#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/AnimatorScreen.h"
#include "uikit/core/UiBaseItem.h"

namespace Trazzle {

// Says after which level the mansion opens.
class UiMansionMenuScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MansionMenu; }

    using AnimatorScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void SetBodyText();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void CloseButton_OnClick() { Hide(); }

    Engine::Ref<Engine::UiText> bodyText;  // with a place for the number
    std::vector<Engine::Ref<Engine::Button>> closeButtons;
};

// Tells on the first visit what the mansion is for.
class UiMansionScreenPopup final : public Modules::UiKit::UiPopup {
public:
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShown() override;

private:
    void HideButton_OnClicked();

    Engine::Ref<Engine::Button> closeButton;
};

}  // namespace Trazzle
