#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace Engine {

// A node or component of which named numbers and switches are read and written from outside.
class AnimatedPart {
public:
    struct Slot {
        std::string field;
        float value = 0;
        bool isDue = false;     // to be written
        bool isSwitch = false;  // these two are known once it was read
        bool isFound = false;
    };

    // "" is the node itself, "Body/Head" one below, "Body:SpriteRenderer" a component. Nothing is bound when there is
    // none.
    AnimatedPart(Node& root, std::string_view address);

    bool IsThere() const { return static_cast<bool>(object); }
    // Gives the slot of a field, the same one when it is asked for again.
    size_t Add(std::string_view field);
    std::vector<Slot>& Slots() { return slots; }

    // Takes all values.
    void Read();
    // Gives the due ones to the fields, in one pass.
    void Write();

private:
    void Visit(bool isWriting);

    Ref<Object> object;  // one of these two
    Node* node;
    Component* component;
    std::vector<Slot> slots;
};

}  // namespace Engine
