#pragma once

#include <string>
#include <vector>

#include "engine/animation/Easing.h"
#include "engine/base/Fields.h"

namespace Engine {

// A value at a moment, and how it is reached from the one before.
struct ClipKey {
    float time = 0;
    float value = 0;
    Ease ease = DefaultEase;

    void Fields(FieldVisitor& visit);
};

// Moves one number or switch of a node or component.
//     {"field": "scale", "keys": [[0, 0.8], [0.25, 1, "OutBack"]]}
//     {"target": "Panel:CanvasGroup", "field": "alpha", "keys": [[0.1, 1]]}
struct ClipTrack {
    // Seen from the animator: "" is its own node, "Body/Head" one below, "Body:SpriteRenderer" a component.
    std::string target;
    // Of a node: "active", "position.x", "rotation" (about z), "scale" (evenly) and their parts. Of a component:
    // "enabled" and whatever it authors; a part stands behind a dot, as in "color.a".
    std::string field;
    // By time. Without one at 0 the way begins where the field stands when the state is entered.
    std::vector<ClipKey> keys;

    float Evaluate(float time, float entry) const;
    // Switches take the value of the last key that was passed.
    float EvaluateSwitch(float time, float entry) const;
    void Fields(FieldVisitor& visit);
};

// Calls a method by name on every component of the animator's node that has it; see ComponentMethods.
struct ClipEvent {
    float time = 0;
    std::string call;
    std::string argument;

    void Fields(FieldVisitor& visit);
};

struct Clip {
    // Without one in the content: until the last key or event.
    float duration = 0;
    bool isLooping = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;  // by time

    void Fields(FieldVisitor& visit);

private:
    void Complete();
};

}  // namespace Engine
