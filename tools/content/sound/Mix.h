#pragma once

#include "Tone.h"

namespace Content {

struct Sound {
    std::vector<float> left;
    std::vector<float> right;

    explicit Sound(size_t length = 0) : left(length), right(length) {}
    bool IsSameInBothEars() const { return left == right; }
};

// Plays all layers of a recipe together, in their room, as loud as they are.
Sound MixLayers(const Recipe& recipe);
// The same, at the loudness that the recipe asks for.
Sound Mix(const Recipe& recipe);

}  // namespace Content
