#pragma once

#include "devmenu/menu/WidgetModel.h"
#include "engine/ui/Button.h"

namespace UaMenu::V2 {

// Stands over a group of widgets.
class SeparatorView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
};

class SeparatorModel final : public LabelledModel<SeparatorView> {
public:
    SeparatorModel() : LabelledModel(false) {}
};

class ButtonView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void ShowButton(const std::string& text) { ShowText(buttonText, text); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiText> buttonText;
    Engine::Ref<Engine::Button> button;
};

class ButtonModel final : public LabelledModel<ButtonView> {
public:
    Engine::Action<> onClick;

    ButtonModel() : LabelledModel(false) {}
    // What is written on it.
    const std::string& Button() const { return button; }
    void SetButton(std::string text);

private:
    std::string button;
};

// Two buttons beside each other, without a label.
class DoubleButtonView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void ShowMainButton(const std::string& text) { ShowText(buttonText, text); }
    void ShowSecondaryButton(const std::string& text) { ShowText(secondaryButtonText, text); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiText> buttonText, secondaryButtonText;
    Engine::Ref<Engine::Button> button, secondaryButton;
};

class DoubleButtonModel final : public LabelledModel<DoubleButtonView> {
public:
    Engine::Action<> onMainButtonClick;
    Engine::Action<> onSecondaryButtonClick;

    DoubleButtonModel() : LabelledModel(false) {}
    const std::string& MainButton() const { return mainButton; }
    void SetMainButton(std::string text);
    const std::string& SecondaryButton() const { return secondaryButton; }
    void SetSecondaryButton(std::string text);

private:
    std::string mainButton, secondaryButton;
};

}  // namespace UaMenu::V2
