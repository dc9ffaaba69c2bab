#pragma once

#include "Loudness.h"

namespace Content {

// A sound as it is heard in the game.
struct Measures {
    Loudness loudness;
    double peak = 0;     // in decibels; above 0 it is cut off
    double seconds = 0;  // of a loop, until it begins anew
    double seam =
        0;  // how sharp a loop bends where it begins anew, against the sharpest bend nearby: above 1 it clicks
};
Measures Measure(const Sound& sound, bool isLoop);

// How loud each layer is against the whole, in decibels: who leads, and who is not heard.
std::vector<double> MeasureLayers(const Recipe& recipe);

// What nobody wants to hear. Sounds of one folder are of a kind, and must not drown each other.
std::vector<std::string> FindFaults(const std::string& path, const Recipe& recipe, const Measures& measures);

}  // namespace Content
