#pragma once

#include "Mix.h"

namespace Content {

// How loud an ear finds a sound, as broadcasters measure it (ITU-R BS.1770): in decibels below the loudest tone.
struct Loudness {
    double whole;    // on average, without its quiet parts
    double loudest;  // of its loudest 0.4 seconds
};
Loudness MeasureLoudness(const Sound& sound);

// The highest point of the wave that a loudspeaker makes of the samples, which may lie between two of them; 1 is full.
double FindPeak(const Sound& sound);

// A loop is heard as a whole, anything else by its loudest moment.
double LoudnessOf(const Sound& sound, bool isLoop);
// Scales it; a sound of short peaks stays quieter, so that nothing is cut off.
void SetLoudness(Sound& sound, double decibels, bool isLoop);

}  // namespace Content
