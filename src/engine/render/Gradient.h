#pragma once

#include <vector>

#include "engine/base/Fields.h"

namespace Engine {

// A colour over 0..1: colour keys and alpha keys, each with its own times.
class Gradient {
public:
    struct ColorKey {
        Color color;
        float time = 0;
        void Fields(FieldVisitor& visit) { FIELDS(color, time); }
        bool operator==(const ColorKey&) const = default;
    };
    struct AlphaKey {
        float alpha = 1;
        float time = 0;
        void Fields(FieldVisitor& visit) { FIELDS(alpha, time); }
        bool operator==(const AlphaKey&) const = default;
    };

    // White throughout.
    Gradient() = default;
    explicit Gradient(Color color) : colorKeys{{color, 0}}, alphaKeys{{color.a, 0}} {}
    Gradient(Color from, Color to) : colorKeys{{from, 0}, {to, 1}}, alphaKeys{{from.a, 0}, {to.a, 1}} {}

    Color Evaluate(float time) const;

    const std::vector<ColorKey>& ColorKeys() const { return colorKeys; }
    const std::vector<AlphaKey>& AlphaKeys() const { return alphaKeys; }
    // Sorted by time when they are taken.
    void SetKeys(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas);
    // Change one end and leave the other keys.
    void SetStart(Color value);
    void SetEnd(Color value);

    void Fields(FieldVisitor& visit);
    bool operator==(const Gradient&) const = default;

private:
    std::vector<ColorKey> colorKeys{{Color(), 0}};
    std::vector<AlphaKey> alphaKeys{{1, 0}};
};

}  // namespace Engine
