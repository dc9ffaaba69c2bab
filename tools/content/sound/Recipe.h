#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "../Build.h"

namespace Content {

// A value that changes over time, in straight lines between its points: 3, or [[0, 1], [0.2, 0]] in seconds.
struct Curve {
    Curve(float constant) : points{{0, constant}} {}
    float At(double seconds) const;

    std::vector<std::pair<float, float>> points;
};

// In hertz, or the name of a note: "a4", "c#5", "eb3".
struct Pitch {
    float hertz = 440;
};

struct Note {
    double at;    // in steps
    double hold;  // in steps
    Pitch pitch;
    float volume;
    bool isTuned;  // by its own name
};
// Written as "c4 e4:2 . c4+e4+g4 | g4! e4, Verse": notes with their length in steps, a rest, a chord, a loud and a soft
// one, and a phrase by its name. All bars must have the same length. "x" is a note at the layer's own pitch.
struct Score {
    std::vector<Note> notes;
    double length = 0;  // in steps
};

// Pluck is a string, with all that it does by itself; Noise has no pitch.
enum class Wave { Sine, Triangle, Saw, Square, Noise, Pluck };

// A pure tone in a struck thing: [how often the pitch, how loud, how much of the whole decay].
struct Partial {
    float ratio = 1;
    float volume = 1;
    float decay = 1;
};

struct Vibrato {
    float rate = 0;       // in a second
    float semitones = 0;  // up and down
};

struct Echo {
    float seconds = 0;
    float factor = 0;  // how loud each repetition is against the one before
};

// One voice of a sound. It makes one tone or, with notes, a tone for each note.
struct Layer {
    float at = 0;
    Wave wave = Wave::Sine;
    Pitch pitch;
    Curve bend = 0;  // semitones
    Vibrato vibrato;
    float unison = 0;               // cents between three equal waves
    std::vector<Partial> partials;  // instead of the wave
    float breath = 0;               // noise mixed into the wave

    // Seconds to rise, to stay and to fade by 60 dB. One that never fades lasts as long as the whole sound.
    float attack = 0.002f;
    float hold = 0;
    float decay = 0.2f;
    bool isSustained = false;  // holds each note for its length

    Curve volume = 1;
    Curve low = 20'000;  // only what is lower than this passes
    Curve high = 0;      // only what is higher
    float resonance = 0;
    std::vector<std::pair<float, char>> vowels;  // "a", or [[0, "o"], [0.2, "a"]]
    float throat = 1;                            // more is a smaller head
    float drive = 0;

    float pan = 0;
    float room = 1;  // its part of the sound's room
    Echo echo;
    Score score;
};

struct Room {
    float volume = 0;
    float seconds = 0.8f;
};

constexpr double longestSound = 120;  // seconds
// Of every tune, so that one can take over from another without a stumble.
constexpr double barLength = 2;  // seconds

// A sound as it is authored.
struct Recipe {
    // Of a tune, one a bar: "C", "F#m7". A layer that has phrases but no notes plays those that are named after them.
    std::vector<std::string> chords;
    std::vector<Layer> layers;
    float step = 0.125f;  // seconds of a note
    bool isLoop = false;
    double length = 0;  // seconds; unless it is authored, until everything has faded
    float loudness = -18;
    Room room;
};

// Layers may be like an instrument, and change some of it. Names the file and the field in every complaint.
using Instruments = std::map<std::string, Json>;
Recipe ReadRecipe(const Source& source, const Instruments& instruments);

}  // namespace Content
