#pragma once

#include "Mix.h"

namespace Content {

// How loud an ear finds the loud parts of a sound, in decibels below the loudest possible tone.
double LoudnessOf(const Sound& sound);
// Scales it; a sound of short peaks stays quieter, so that nothing is cut off.
void SetLoudness(Sound& sound, double decibels);

}  // namespace Content
