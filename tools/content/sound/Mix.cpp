/*
 * Turns a recipe into stereo samples. Mixer walks through the layers and makes each tone with
 * MakeTone, then adds it to two sounds at once: dry, which is the result, and inRoom, which feeds
 * the reverb. The reverb is added to dry once all tones are in. Mix then sets the loudness and
 * trims the end, while MixLayers leaves both out so that layers can be measured as they are.
 */
#include "Mix.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Loudness.h"
#include "Reverb.h"
#include "Waves.h"

namespace Content {

namespace {

// Rounds to the nearest sample, so that a time just below a whole sample through floating point
// does not lose one.
size_t Samples(double seconds) { return static_cast<size_t>(std::llround(seconds * sampleRate)); }

// Lays the tones of all layers over each other. In a loop, what rings on past the end goes on at the beginning.
class Mixer {
public:
    explicit Mixer(const Recipe& recipe) : recipe(recipe), length(recipe.length) {
        // Only a sound that ends needs extra samples for the room to fade in; a loop has its
        // ringing wrapped to its beginning.
        const double tail = recipe.isLoop ? 0 : recipe.room.volume > 0 ? recipe.room.seconds : 0;
        dry = Sound(Samples(length + tail));
        inRoom = dry;
    }

    // Moves dry out, so a Mixer can mix only once.
    Sound Mix() {
        for (size_t i = 0; i < recipe.layers.size(); ++i) {
            const Layer& layer = recipe.layers[i];
            // Each layer counts its tones from its own thousand, the first from 1001, the second
            // from 2001. So a note added to one layer does not change the seeds of the others.
            seed = static_cast<uint32_t>(i + 1) * 1000;
            if (layer.score.notes.empty()) {
                Play(layer, layer.at, {layer.pitch.hertz, layer.hold}, 1);
            } else {
                PlayNotes(layer);
            }
        }
        if (recipe.room.volume > 0) AddReverb(inRoom, recipe.room, recipe.isLoop, dry);
        return std::move(dry);
    }

private:
    // In a loop a short layer begins anew until the longest one has ended.
    void PlayNotes(const Layer& layer) {
        const double own = layer.score.length * recipe.step;
        const double whole = recipe.isLoop ? length : own;
        // A score of 4 seconds in a loop of 10 starts at 0, 4 and 8, and the third time its notes
        // from 2 seconds on are left out. The 0.001 keeps a rounding error from starting one more
        // round. A score with notes has a length above 0, so start moves on.
        for (double start = 0; start < whole - 0.001; start += own) {
            for (const Note& note : layer.score.notes) {
                const double at = start + note.at * recipe.step;
                if (at > whole - 0.001) break;
                // A hand is never quite in time, nor quite even.
                const double late = 0.003 * (1 + NoiseAt(0, seed));
                const float force = 1 + 0.08f * NoiseAt(1, seed);
                const double hold = layer.isSustained ? note.hold * recipe.step : layer.hold;
                PlayWithEcho(layer, layer.at + at + late, {note.pitch.hertz, hold}, note.volume * force);
            }
        }
    }

    void PlayWithEcho(const Layer& layer, double at, const ToneSettings& settings, float volume) {
        Play(layer, at, settings, volume);
        if (layer.echo.seconds <= 0) return;
        // With a factor of 0.5 a tone of volume 1 is repeated at 0.5, 0.25, 0.125, 0.0625 and
        // 0.03125; the next would be below 0.03.
        for (volume *= layer.echo.factor; volume > 0.03f; volume *= layer.echo.factor)
            Play(layer, at += layer.echo.seconds, settings, volume);
    }

    void Play(const Layer& layer, double at, ToneSettings settings, float volume) {
        const bool isEndless = recipe.isLoop && layer.decay == 0;
        settings.seed = ++seed;
        settings.loop = isEndless ? length : 0;
        // The first half of an endless tone only brings the filters into their stride.
        settings.longest = isEndless ? 2 * length : recipe.isLoop ? longestSound : std::max(length - at, 0.0);
        const std::vector<float> tone = MakeTone(layer, settings);
        // Pan -1 to 1 becomes an angle from 0 to a quarter turn. In the middle both ears get a
        // factor of 1, at the far left they get 1.41 and 0: the squares still add up to 2, so the
        // power stays the same.
        const float angle = (layer.pan + 1) * std::numbers::pi_v<float> / 4;
        const float left = volume * std::numbers::sqrt2_v<float> * std::cos(angle);
        const float right = volume * std::numbers::sqrt2_v<float> * std::sin(angle);
        for (size_t i = isEndless ? tone.size() / 2 : 0; i < tone.size(); ++i) {
            size_t place = Samples(at) + i;
            // A tone longer than the loop is laid over itself as often as it goes round. Without a
            // loop, what lies past the end is dropped.
            if (recipe.isLoop) place %= dry.left.size();
            if (place >= dry.left.size()) break;
            dry.left[place] += left * tone[i];
            dry.right[place] += right * tone[i];
            inRoom.left[place] += left * tone[i] * layer.room;
            inRoom.right[place] += right * tone[i] * layer.room;
        }
    }

    const Recipe& recipe;
    double length;
    Sound dry;
    Sound inRoom;
    uint32_t seed = 0;
};

// Ends where nothing can be heard any more.
void CutSilence(Sound& sound) {
    constexpr float silence = 0.0005f;
    size_t end = sound.left.size();
    while (end > 1 && std::abs(sound.left[end - 1]) < silence && std::abs(sound.right[end - 1]) < silence) --end;
    sound.left.resize(end);
    sound.right.resize(end);
    // The last sample becomes 0 and the one 199 before it keeps 0.995, so the cut makes no click.
    const size_t fade = std::min<size_t>(end, 200);
    for (size_t i = 0; i < fade; ++i) {
        const float volume = static_cast<float>(i) / static_cast<float>(fade);
        sound.left[end - 1 - i] *= volume;
        sound.right[end - 1 - i] *= volume;
    }
}

}  // namespace

Sound MixLayers(const Recipe& recipe) { return Mixer(recipe).Mix(); }

Sound Mix(const Recipe& recipe) {
    Sound sound = MixLayers(recipe);
    // The loudness comes first, since CutSilence compares with a fixed level. A loop is not cut,
    // because its length sets when it begins anew.
    SetLoudness(sound, recipe.loudness, recipe.isLoop);
    if (!recipe.isLoop) CutSilence(sound);
    return sound;
}

}  // namespace Content
