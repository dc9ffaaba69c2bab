/*
 * Runs what is attached to a button when it is clicked or submitted. Both events pass through the
 * check for being interactable, while Click itself skips it and calls the authored listeners
 * before those added by code.
 */
#include "engine/ui/Button.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/storage/ContentCheck.h"

namespace Engine {

static const ComponentClass<Button> button("Button");
static const ContentCheck check([](Button& button, ContentCheck::Problems& problems) {
    for (const Button::Listener& listener : button.Listeners()) {
        if (!listener.target || !Methods::Has(*listener.target, listener.method))
            problems.push_back("there is no method \"" + listener.method + "\" to be clicked");
    }
});

void Button::Click() {
    // Works on a copy, because a called method may change the list while it is being walked.
    const std::vector<Listener> authored = listeners;
    for (const Listener& listener : authored) {
        if (listener.target && !Methods::Call(*listener.target, listener.method))
            Log::Once(LogType::Error, Name() + ": there is no method " + listener.method + " to be clicked");
    }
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
