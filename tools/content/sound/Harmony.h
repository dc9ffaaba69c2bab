#pragma once

#include "Recipe.h"

namespace Content {

// A tune as a musician reads it. Only named notes count; drums have none.
struct Harmony {
    std::string key;  // of the scale that holds most of it, such as "C" or "Am"
    // Notes that are not in the chord of their bar and neither pass by quickly nor lead on to a neighbour.
    std::vector<std::string> wrongNotes;
    int differentBars = 0;
};
Harmony ReadHarmony(const Recipe& recipe);

// The seconds at which a tune's first two bars return, in whichever voice and octave: what one hums afterwards.
std::vector<double> FindHooks(const Recipe& recipe);

// Whether two chords have a tone in common. Those that have none clash when they are heard together.
bool ShareTone(const std::string& chord, const std::string& other);

// Bars and chords with the notes of each layer below them, to read along.
std::string PrintScore(const Recipe& recipe);

}  // namespace Content
