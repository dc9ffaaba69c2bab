/*
 * Reads the score of a recipe as music: its key, notes that clash with the chords, how many bars
 * differ, where the opening returns, and a printed form. A Reader first unrolls each layer over
 * the whole length and turns each chord into a mask of twelve bits; its methods then only read
 * these. Times inside are in steps, while the hooks come out in seconds. Each function at the end
 * builds a Reader of its own, and a chord that can't be read makes it throw.
 */
#include "Harmony.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <set>
#include <sstream>

namespace Content {

namespace {

constexpr std::array<const char*, 12> names = {"c", "c#", "d", "eb", "e", "f", "f#", "g", "g#", "a", "bb", "b"};

// 60 is c4.
int Semitone(const Note& note) { return static_cast<int>(std::lround(69 + 12 * std::log2(note.pitch.hertz / 440))); }
std::string NameOf(int semitone) { return names[semitone % 12] + std::to_string(semitone / 12 - 1); }
bool IsIn(unsigned tones, int semitone) { return tones >> (semitone % 12) & 1; }

// The tones of a chord, one bit each.
unsigned TonesOf(const std::string& chord) {
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},        {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}},   {"m7", {0, 3, 7, 10}},
        {"6", {0, 4, 7, 9}},    {"maj7", {0, 4, 7, 11}}, {"sus4", {0, 5, 7}},    {"dim", {0, 3, 6}},
        {"add9", {0, 2, 4, 7}}, {"m6", {0, 3, 7, 9}},    {"9", {0, 2, 4, 7, 10}}};
    // The index of a letter is its semitone above C, hence the spaces: D is at 2, E at 4, F at 5.
    static const std::string letters = "C D EF G A B";
    // An empty chord looks for '?', which is not among the letters, and so ends in the Failure
    // below.
    const size_t root = letters.find(chord.empty() ? '?' : chord[0]);
    // A flat is eleven up instead of one down, so the sum never gets negative before the
    // remainder. "Bbm7" has root 11 and shift 11; its tones 0, 3, 7 and 10 become 10, 1, 5 and 8.
    const int shift = chord.size() < 2 ? 0 : chord[1] == '#' ? 1 : chord[1] == 'b' ? 11 : 0;
    const auto kind = kinds.find(chord.substr(std::min<size_t>(chord.size(), shift == 0 ? 1 : 2)));
    if (root == std::string::npos || kind == kinds.end()) throw Failure("\"" + chord + "\" is no chord");
    unsigned tones = 0;
    for (const int tone : kind->second) tones |= 1u << (static_cast<int>(root) + shift + tone) % 12;
    return tones;
}

// The notes of all bars, also where a short layer begins anew.
std::vector<Note> Unroll(const Layer& layer, double length) {
    std::vector<Note> notes;
    // The small margin keeps a rounding error from starting one more round at the very end. A
    // score without length gives no notes, where it would otherwise loop forever.
    for (double start = 0; start < length - 0.001 && layer.score.length > 0; start += layer.score.length) {
        for (Note note : layer.score.notes) {
            note.at += start;
            if (note.at < length - 0.001) notes.push_back(note);
        }
    }
    return notes;
}

class Reader {
public:
    // Dividing by the step turns the lengths into steps, the unit of the notes. The length has to
    // be set before the layers are unrolled.
    explicit Reader(const Recipe& recipe)
        : recipe(recipe), length(recipe.length / recipe.step), bar(barLength / recipe.step) {
        for (const Layer& layer : recipe.layers) voices.push_back(Unroll(layer, length));
        for (const std::string& chord : recipe.chords) chords.push_back(TonesOf(chord));
    }

    // Adds up how long each of the twelve tones is held, in all layers and octaves, and takes the
    // major scale that covers the most. On a tie the lowest root wins. Without a tuned note the
    // key is empty.
    std::string FindKey() const {
        std::array<double, 12> heard{};
        for (const auto& voice : voices) {
            for (const Note& note : voice) {
                if (note.isTuned) heard[Semitone(note) % 12] += note.hold;
            }
        }
        int best = 0;
        double most = 0;
        for (int root = 0; root < 12; ++root) {
            double sum = 0;
            for (const int tone : {0, 2, 4, 5, 7, 9, 11}) sum += heard[(root + tone) % 12];
            if (sum > most) best = root, most = sum;
        }
        if (most == 0) return "";
        // The minor key with the same tones lies nine semitones up: C, 0, gives a, 9. It is named
        // only if the tune's first chord is exactly that minor triad; "Am7" has one more bit and
        // leaves the key at C.
        const int minor = (best + 9) % 12;
        const unsigned minorChord = 1u << minor | 1u << (minor + 3) % 12 | 1u << (minor + 7) % 12;
        const bool isMinor = !chords.empty() && chords.front() == minorChord;
        std::string name = names[isMinor ? minor : best];
        name[0] = static_cast<char>(std::toupper(name[0]));
        return name + (isMinor ? "m" : "");
    }

    // A note is held against the chord of the bar in which it begins, even if it sounds on into
    // the next. Fewer chords than bars start over, and a recipe without chords has no wrong notes.
    std::vector<std::string> FindWrongNotes() const {
        std::vector<std::string> wrong;
        for (size_t i = 0; i < voices.size() && !chords.empty(); ++i) {
            for (size_t k = 0; k < voices[i].size(); ++k) {
                const Note& note = voices[i][k];
                const size_t place = BarOf(note);
                if (!note.isTuned || IsIn(chords[place % chords.size()], Semitone(note)) || IsPassing(voices[i], k))
                    continue;
                wrong.push_back(NameOf(Semitone(note)) + " over " + recipe.chords[place % chords.size()] + " in bar " +
                                std::to_string(place + 1) + " of layer " + std::to_string(i + 1));
            }
        }
        return wrong;
    }

    // Two bars are the same only if each layer prints the same text in both. The slash keeps the
    // layers apart, so a note that moves to another layer makes a different bar.
    int CountDifferentBars() const {
        std::set<std::string> bars;
        for (size_t i = 0; i < BarCount(); ++i) {
            std::string all;
            for (const auto& voice : voices) all += Print(voice, i) + "/";
            bars.insert(all);
        }
        return static_cast<int>(bars.size());
    }

    // The hook comes from the first layer that has tuned notes in its first two bars. Each bar is
    // then tried as a start, so finds may overlap. The sets have to be equal: one note more or
    // less and the place doesn't count.
    std::vector<double> FindHooks() const {
        Melody hook;
        for (size_t i = 0; i < voices.size() && hook.empty(); ++i) hook = MelodyOf(voices[i], 0);
        std::vector<double> places;
        for (size_t i = 0; i < BarCount() && !hook.empty(); ++i) {
            if (std::ranges::any_of(voices, [&](const auto& voice) { return MelodyOf(voice, i) == hook; }))
                places.push_back(static_cast<double>(i) * barLength);
        }
        return places;
    }

    std::string PrintAll() const {
        std::ostringstream text;
        for (size_t i = 0; i < BarCount(); ++i) {
            text << "bar " << i + 1 << (chords.empty() ? "" : ": " + recipe.chords[i % chords.size()]) << "\n";
            for (size_t k = 0; k < voices.size(); ++k) {
                const std::string notes = Print(voices[k], i);
                if (std::ranges::any_of(voices[k], &Note::isTuned) && !notes.empty())
                    text << "    layer " << k + 1 << ": " << notes << "\n";
            }
        }
        return text.str();
    }

private:
    // The tones of two bars, wherever they lie, with their places in eighths of a bar.
    using Melody = std::set<std::pair<long, int>>;
    Melody MelodyOf(const std::vector<Note>& voice, size_t place) const {
        Melody melody;
        for (const Note& note : voice) {
            const double at = note.at / bar - static_cast<double>(place);
            // The place is rounded to an eighth of a bar, so small shifts don't matter, and
            // neither does the hold. A c that begins 1.25 bars after the start is stored as (10,
            // 0).
            if (note.isTuned && at > -0.001 && at < 1.999) melody.emplace(std::lround(at * 8), Semitone(note) % 12);
        }
        return melody;
    }

    // Rounds up, so a last bar that is cut short counts too: 3.5 gives 4. The margin keeps a hair
    // above 4 from giving 5.
    size_t BarCount() const { return static_cast<size_t>(std::ceil(length / bar - 0.001)); }
    // Here the margin goes the other way: a note a hair before a bar line belongs to the bar after
    // it.
    size_t BarOf(const Note& note) const { return static_cast<size_t>(note.at / bar + 0.001); }

    // True for a note shorter than a quarter of a bar, or one whose follower is one or two
    // semitones away. Notes that begin together with it are skipped, and the first other one
    // decides alone. The octave counts here: b3 to c4 is a step, b3 to c5 is not.
    bool IsPassing(const std::vector<Note>& voice, size_t index) const {
        const Note& note = voice[index];
        if (note.hold < bar / 4 - 0.001) return true;
        // In a loop the first notes follow the last.
        for (size_t i = 1; i < voice.size(); ++i) {
            const Note& next = voice[(index + i) % voice.size()];
            if (next.at == note.at) continue;
            const int way = std::abs(Semitone(next) - Semitone(note));
            return way == 1 || way == 2;
        }
        return false;
    }

    // Writes the place in the bar in steps, the name or "x", and the hold unless it is 1, such as
    // "0 c4:2  4 x  ". CountDifferentBars compares these texts, so whatever is left out here makes
    // no difference there.
    std::string Print(const std::vector<Note>& voice, size_t place) const {
        std::ostringstream text;
        for (const Note& note : voice) {
            if (BarOf(note) != place) continue;
            text << note.at - static_cast<double>(place) * bar << ' ' << (note.isTuned ? NameOf(Semitone(note)) : "x");
            if (note.hold != 1) text << ':' << note.hold;
            text << "  ";
        }
        return text.str();
    }

    // Not a copy: the recipe has to live as long as the reader, which takes the names of the
    // chords from it.
    const Recipe& recipe;
    double length;  // in steps, as is the bar
    double bar;
    std::vector<std::vector<Note>> voices;
    std::vector<unsigned> chords;
};

}  // namespace

Harmony ReadHarmony(const Recipe& recipe) {
    const Reader reader(recipe);
    return {reader.FindKey(), reader.FindWrongNotes(), reader.CountDifferentBars()};
}

std::vector<double> FindHooks(const Recipe& recipe) { return Reader(recipe).FindHooks(); }

// The masks overlap when a tone is in both: C and Am share c and e, while C and F# share none.
bool ShareTone(const std::string& chord, const std::string& other) { return TonesOf(chord) & TonesOf(other); }

std::string PrintScore(const Recipe& recipe) { return Reader(recipe).PrintAll(); }

}  // namespace Content
