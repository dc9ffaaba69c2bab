#include "devmenu/menu/Buttons.h"

#include "engine/text/Localization.h"
#include "engine/ui/TextOutline.h"

namespace UaMenu::V2 {

static const Engine::ComponentClass<SeparatorView> separator("SeparatorView");
static const Engine::ComponentClass<ButtonView> button("ButtonView");
static const Engine::ComponentClass<DoubleButtonView> doubleButton("DoubleButtonView");

void WidgetView::Explain(const std::string& text, Engine::UiText& place) {
    const std::string term = "devmenu/" + text.substr(0, text.find_last_not_of(": ") + 1);
    const bool isForeign = Engine::Localization::Has(term) && Engine::Localization::Language() != "Russian";
    const char* between = place.Style().wraps ? "\n" : "  ·  ";
    place.SetText(isForeign ? text + between + Engine::Localization::Text(term) : text);
}

void WidgetView::SetOutline(Engine::Color color, Engine::Vector2 distance) {
    auto* outline = label ? label->Get<Engine::TextOutline>() : nullptr;
    if (!outline) return;
    outline->SetTint(color);
    outline->SetDistance(distance);
}

void SeparatorView::Init(WidgetModel& widget) {
    if (auto* model = dynamic_cast<SeparatorModel*>(&widget)) ShowLabel(model->Label());
}

void ButtonView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<ButtonModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    ShowButton(model->Button());
    button->OnClick.Add(model, [model] { model->onClick(); });
}

void ButtonView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(buttonText, button);
}

void ButtonModel::SetButton(std::string text) {
    button = std::move(text);
    if (ButtonView* view = BoundView()) view->ShowButton(button);
}

void DoubleButtonView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<DoubleButtonModel*>(&widget);
    if (!model) return;
    ShowMainButton(model->MainButton());
    ShowSecondaryButton(model->SecondaryButton());
    button->OnClick.Add(model, [model] { model->onMainButtonClick(); });
    secondaryButton->OnClick.Add(model, [model] { model->onSecondaryButtonClick(); });
}

void DoubleButtonView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(buttonText, button, secondaryButtonText, secondaryButton);
}

void DoubleButtonModel::SetMainButton(std::string text) {
    mainButton = std::move(text);
    if (DoubleButtonView* view = BoundView()) view->ShowMainButton(mainButton);
}

void DoubleButtonModel::SetSecondaryButton(std::string text) {
    secondaryButton = std::move(text);
    if (DoubleButtonView* view = BoundView()) view->ShowSecondaryButton(secondaryButton);
}

}  // namespace UaMenu::V2
