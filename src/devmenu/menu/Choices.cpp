#include "devmenu/menu/Choices.h"

#include "engine/scene/Template.h"

namespace UaMenu::V2 {

static const Engine::ComponentClass<DropdownView> dropdown("DropdownView");
static const Engine::ComponentClass<SwitchView> switchView("SwitchView");
static const Engine::ComponentClass<RadioView> radio("RadioView");

// Dropdown

void DropdownView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<DropdownModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    SetOptions(model->Options());
    ShowValue(model->Value());
    dropdown->OnValueChanged.Add(model, [this, model](int index) {
        if (!isShowing && index != model->Value()) model->SetValue(index);
    });
}

// Nothing for a place without an option, so that every option can be chosen.
void DropdownView::ShowValue(int index) {
    isShowing = true;
    dropdown->SetValue(index < static_cast<int>(dropdown->Options().size()) ? index : -1);
    isShowing = false;
}

void DropdownView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(dropdown);
}

void DropdownModel::SetOptions(std::vector<std::string> texts) {
    options = std::move(texts);
    DropdownView* view = BoundView();
    if (!view) return;
    view->SetOptions(options);
    view->ShowValue(value);
}

void DropdownModel::SetValue(int index) {
    if (index == value) return;
    value = index;
    DropdownView* view = BoundView();
    if (!view) return;
    view->ShowValue(value);
    if (value >= 0 && value < static_cast<int>(options.size())) Tell();
}

// Switch

void SwitchView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<SwitchModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    const auto place = static_cast<size_t>(model->Value());
    if (place < model->Options().size()) ShowOption(model->Options()[place]);
    leftButton->OnClick.Add(model, [model] { model->SetValue(model->Value() - 1); });
    rightButton->OnClick.Add(model, [model] { model->SetValue(model->Value() + 1); });
}

void SwitchView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(value, leftButton, rightButton);
}

void SwitchModel::SetValue(int index) {
    if (index == value) return;
    value = index;
    if (options.empty()) return;
    const int last = static_cast<int>(options.size()) - 1;
    value = value < 0 ? last : value > last ? 0 : value;
    SwitchView* view = BoundView();
    if (!view) return;
    view->ShowOption(options[static_cast<size_t>(value)]);
    Tell();
}

// Radio

void RadioView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<RadioModel*>(&widget);
    if (!model) return;
    radioModel = model;
    ShowLabel(model->Label());
    SetOptions(model->Options());
    SetToggleOn(model->Value());
}

void RadioView::SetOptions(const std::vector<std::string>& options) {
    for (size_t i = 0; i < options.size(); ++i) {
        if (toggles.size() <= i) {
            Engine::Toggle& toggle = Engine::Instantiate(*toggleBlueprint, &toggleGroup->Owner());
            toggle.Owner().SetActive(true);
            toggle.SetOnSilently(false);
            toggle.SetGroup(toggleGroup.Get());
            toggle.OnValueChanged.Add(this, &RadioView::Toggle_OnValueChanged);
            toggles.emplace_back(&toggle);
        }
        ShowText(toggles[i]->Owner().GetBelow<Engine::UiText>(true), options[i]);
    }
    while (toggles.size() > options.size()) {
        toggles.back()->Owner().Destroy();
        toggles.pop_back();
    }
}

void RadioView::SetToggleOn(int index) {
    const auto place = static_cast<size_t>(index);
    if (place >= toggles.size()) return;
    for (size_t i = 0; i < toggles.size(); ++i) {
        if (i != place) toggles[i]->SetOnSilently(false);  // a hidden group does not do it
    }
    toggles[place]->SetOn(true);
}

void RadioView::Toggle_OnValueChanged(bool) {
    for (int i = 0; i < static_cast<int>(toggles.size()) && radioModel; ++i) {
        if (toggles[static_cast<size_t>(i)]->IsOn() && i != radioModel->Value()) radioModel->SetValue(i);
    }
}

void RadioView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(toggleBlueprint, toggleGroup);
}

void RadioModel::SetOptions(std::vector<std::string> texts) {
    options = std::move(texts);
    if (RadioView* view = BoundView()) view->SetOptions(options);
}

}  // namespace UaMenu::V2
