#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/AnimatorScreen.h"
#include "presentation/ui/SettingsScreenButton.h"

namespace Trazzle::Ui {

// Switches vibration, music and sounds, and leads to the publisher's terms; in test builds, to the testers' tool.
class SettingsScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Settings; }

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Hide;
    using AnimatorScreen::HideImmediately;
    using AnimatorScreen::Show;
    void Show() override;
    void Hide() override;
    void HideImmediately() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void HideButton_OnClick() { Hide(); }
    void ToolButton_OnClick();
    void TermOfUseButton_OnClick();
    void UserAgreementButton_OnClick();

    void SetVibration(bool isOn);
    void SetMusic(bool isOn);
    void SetSound(bool isOn);
    void Refresh();

    struct Toggle {
        SettingsScreenButton& button;
        Engine::Action<> turnOn;
        Engine::Action<> turnOff;
    };
    std::vector<Toggle> Toggles();

    Engine::Ref<Engine::Button> hideButton;
    Engine::Ref<Engine::Button> toolButton;
    Engine::Ref<Engine::Button> termOfUseButton;
    Engine::Ref<Engine::Button> userAgreementButton;
    SettingsScreenButton musicButton;
    SettingsScreenButton soundButton;
    SettingsScreenButton vibrationButton;
    Engine::Ref<Engine::UiText> txtEmail;
};

}  // namespace Trazzle::Ui
