#include "engine/ui/Button.h"


namespace Engine {

static const ComponentClass<Button> button("Button");

void Button::Click() {
    OnClick.Raise();
}

void Button::OnPointerClick(PointerEventData&) {
    if (IsInteractable()) Click();
}

void Button::OnSubmit() {
    if (IsInteractable()) Click();
}

void Button::Fields(FieldVisitor& visit) {
    Selectable::Fields(visit);
    visit("onClick", listeners);
}

}  // namespace Engine
