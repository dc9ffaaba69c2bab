#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"

namespace Trazzle {

// Touches a button in place of the player.
struct PressButtonUtility {
    // In seconds.
    struct Data {
        float beginInteractibleDelay = 0;  // before the button can be pressed
        float tapDelay = 0;
        float tapDuration = 0;
        float afterTapDelay = 0;  // from the release to the click

        void Fields(Engine::FieldVisitor& visit) {
            FIELDS(beginInteractibleDelay, tapDelay, tapDuration, afterTapDelay);
        }
    };

    // These two do something only while the button is selected.
    static void ImmitateButtonUp(Engine::Button& target, Engine::PointerEventData& pointerEventData);
    static void ImmitateButtonClick(Engine::Button& target, Engine::PointerEventData& pointerEventData);

    // Presses it for all to see; the player cannot touch anything meanwhile. Ends when the button is gone.
    static Engine::Routine PressRoutine(Engine::Ref<Engine::Button> target, Data data, Engine::Action<> onPress);
};

}  // namespace Trazzle
