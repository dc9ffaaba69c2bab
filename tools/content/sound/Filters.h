#pragma once

#include <array>
#include <vector>

#include "Recipe.h"

namespace Content {

// A soft slope at both sides of one frequency; any of its outputs can be used.
class Filter {
public:
    // Resonance from 0 to nearly 1.
    void Tune(double frequency, double resonance);

    struct Output {
        double low;
        double band;
        double high;
    };
    Output Next(double sample);

private:
    double g = 0;
    double k = 2;
    double first = 0;
    double second = 0;
};

// The mouth of a voice: it lets three regions pass, which make the vowel.
class Mouth {
public:
    Mouth(const Layer& layer) : layer(layer) {}
    void Tune(double seconds);
    double Next(double sample);

private:
    const Layer& layer;
    std::array<Filter, 3> regions;
};

}  // namespace Content
