#pragma once

#include "engine/ui/Selectable.h"

namespace Engine {

class Button : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    // A method of a component, by its registered name.
    struct Listener {
        Ref<Component> target;
        std::string method;

        void Fields(FieldVisitor& visit) { FIELDS(target, method); }
    };

    // Listeners added by code; each one as often as it was added.
    Event<> OnClick;

    // Calls the authored listeners and those added by code, whatever the state of the button.
    void Click();
    // Those that were authored.
    const std::vector<Listener>& Listeners() const { return listeners; }

    void OnPointerClick(PointerEventData& data) override;
    void OnSubmit() override;
    void Fields(FieldVisitor& visit) override;

private:
    std::vector<Listener> listeners;
};

}  // namespace Engine
