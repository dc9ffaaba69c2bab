#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimatedPart.h"
#include "engine/animation/AnimatorController.h"

namespace Engine {

// All fields that a controller's clips move, bound below one node. Every state shows a whole pose: what its clip does
// not move stands as it was authored. A field that stands there is left alone, so that others may move it.
class ClipPose {
public:
    bool IsBound() const { return isBound; }
    void Bind(Node& root, const AnimatorController& controller);
    // Puts everything back and forgets it.
    void Unbind();

    // From here on this clip is shown, or none. It begins with what the fields have now.
    void Enter(const Clip* clip);
    // A moment of the clip. The weight grows from 0, the pose at the beginning, to 1.
    void Show(float time, float weight);

private:
    struct Binding {
        size_t part;
        size_t slot;
        float rest = 0;   // as authored
        float entry = 0;  // at the beginning of the clip
        float shown = 0;  // as last written from here
        float wanted = 0;
        bool isMoved = false;  // by the present clip
    };
    AnimatedPart::Slot& SlotOf(const Binding& binding) { return parts[binding.part].Slots()[binding.slot]; }

    std::vector<AnimatedPart> parts;
    std::vector<Binding> bindings;
    struct BoundClip {
        const Clip* clip;
        std::vector<size_t> tracks;  // the binding of each
    };
    std::vector<BoundClip> clips;
    const BoundClip* current = nullptr;
    bool isBound = false;
};

}  // namespace Engine
