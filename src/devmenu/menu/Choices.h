#pragma once

#include "devmenu/menu/WidgetModel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Toggle.h"

namespace UaMenu::V2 {

// Base of the kinds that tell which option was chosen, by its place, by its text, and by both.
template <class View>
class OptionsModel : public LabelledModel<View> {
public:
    Engine::Action<int> onIndexChange;
    Engine::Action<const std::string&> onValueChange;
    Engine::Action<int, const std::string&> onChange;

    const std::vector<std::string>& Options() const { return options; }
    int Value() const { return value; }
    virtual void SetValue(int index) = 0;

    void Fields(Engine::FieldVisitor& visit) override {
        LabelledModel<View>::Fields(visit);
        this->Member(visit, "Value", value, [this](int saved) { SetValue(saved); });
    }

protected:
    void Tell() {
        const int index = value;
        const std::string option = options[static_cast<size_t>(index)];
        onIndexChange(index);
        onValueChange(option);
        onChange(index, option);
        this->onWidgetValueChanged.Raise();
    }

    std::vector<std::string> options;
    int value = 0;
};

// A list that opens.
class DropdownView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void SetOptions(const std::vector<std::string>& options) { dropdown->SetOptions(options); }
    void ShowValue(int index);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Dropdown> dropdown;
    bool isShowing = false;
};

// A value outside its options is kept and tells nobody.
class DropdownModel final : public OptionsModel<DropdownView> {
public:
    void SetOptions(std::vector<std::string> texts);
    void SetValue(int index) override;
};

// Goes to the next option and the one before, round and round.
class SwitchView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void ShowOption(const std::string& text) { ShowText(value, text); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiText> value;
    Engine::Ref<Engine::Button> leftButton, rightButton;
};

class SwitchModel final : public OptionsModel<SwitchView> {
public:
    void SetOptions(std::vector<std::string> texts) { options = std::move(texts); }
    void SetValue(int index) override;
};

// All options in view, of which one is on.
class RadioView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void SetOptions(const std::vector<std::string>& options);
    void SetToggleOn(int index);
    void ShowValue(int index) { SetToggleOn(index); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Toggle_OnValueChanged(bool);

    Engine::Ref<Engine::Toggle> toggleBlueprint;
    Engine::Ref<Engine::ToggleGroup> toggleGroup;
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    Engine::Ref<class RadioModel> radioModel;
};

class RadioModel final : public ValueModel<RadioView, int> {
public:
    const std::vector<std::string>& Options() const { return options; }
    void SetOptions(std::vector<std::string> texts);

private:
    std::vector<std::string> options;
};

}  // namespace UaMenu::V2
