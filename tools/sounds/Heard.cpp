/*
 * Measures a recorded stretch of the game against notes of which sound began and ended when, and
 * prints the results. A listener first loads the recording, since its length closes the plays
 * whose end was not noted, and then sorts the plays into tunes and noises. Loudness is measured on
 * pieces cut from the whole mix, so whatever else sounds at that moment counts too. Changes,
 * clashes and repeats are worked out from the notes and recipes alone, and rely on the order in
 * which the notes were written.
 */
#include "Heard.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <functional>

#include "content/sound/Harmony.h"
#include "content/sound/Loudness.h"
#include "content/sound/SoundFile.h"

using namespace Content;

namespace {

// One sounding of a sound, with begin and end in seconds of the recording.
struct Play {
    double begin = 0;
    double end = 0;
    std::string sound;
    double pitch = 1;
    double place = 0;  // in its recording, when it began
};

// Turns the notes into plays. A begin adds a play that lasts to the end of the recording until a
// later note shortens it, and one that begins at or after that end is dropped.
std::vector<Play> ReadPlays(const std::string& file, double length) {
    std::vector<Play> plays;
    std::ifstream notes(file);
    Play play;
    for (std::string what; notes >> what >> play.begin >> play.sound;) {
        if (what == "begin") {
            notes >> play.pitch >> play.place;
            play.end = length;
            if (play.begin < length) plays.push_back(play);
            continue;
        }
        // Searches from the newest play back, so that with two of the same sound running the one
        // begun last is closed. An end equal to length marks a play as still open; the comparison
        // is exact because that very value was stored. An end without an open play is passed over.
        const auto ended = std::find_if(plays.rbegin(), plays.rend(), [&](const Play& each) {
            return each.sound == play.sound && each.end == length;
        });
        if (ended != plays.rend()) ended->end = std::min(play.begin, length);
    }
    return plays;
}

// Takes a copy, so the caller's order stays. An even count gives the upper of the two middle
// values: of 1, 2, 3, 4 it is 3. NAN stands for no values.
double MiddleOf(std::vector<double> values) {
    if (values.empty()) return NAN;
    std::ranges::sort(values);
    return values[values.size() / 2];
}

class Listener {
public:
    Listener(const std::string& folder, const std::map<std::string, Recipe>& recipes)
        : all(ReadSound(folder + "/heard.ogg")), length(static_cast<double>(all.left.size()) / sampleRate) {
        for (const Play& play : ReadPlays(folder + "/heard.txt", length)) {
            const auto recipe = recipes.find(play.sound);
            // A tune needs a loop with chords, which lets ChordAt divide by their number. Sounds
            // without a recipe and loops without chords go to the noises.
            const bool isTune = recipe != recipes.end() && recipe->second.isLoop && !recipe->second.chords.empty();
            isTune ? tunes.push_back({play, &recipe->second}) : noises.push_back(play);
        }
    }

    void PrintLoudness() const {
        std::printf("loudness in decibels, in the middle and of the loudest: tunes alone %.1f\n",
                    LoudnessOfTunesAlone());
        // Parts of names, found anywhere in the name of a sound. A kind that was never played
        // prints no line.
        const std::pair<const char*, std::vector<std::string>> kinds[] = {
            {"shots", {"ingame/bow_release", "ingame/shot_", "ingame/throw"}},
            {"hits", {"ingame/hit_body"}},
            {"wins", {"ui/win"}},
            {"halves of levels", {"ui/stage_sting"}},
            {"losses", {"ui/lose"}},
            {"presses", {"ui/click"}}};
        for (const auto& [name, sounds] : kinds) {
            std::vector<double> loudness;
            for (const Play& play : noises) {
                const auto isIn = [&](const std::string& part) { return play.sound.find(part) != std::string::npos; };
                // Two seconds at most, so that a long sound is judged by its start.
                if (std::ranges::any_of(sounds, isIn))
                    loudness.push_back(MeasureLoudness(Cut(play.begin, std::min(play.end - play.begin, 2.0))).loudest);
            }
            if (!loudness.empty())
                std::printf("    %-18s %6.1f %6.1f  (%zu)\n", name, MiddleOf(loudness), std::ranges::max(loudness),
                            loudness.size());
        }
    }
    void PrintTunes() const {
        int changes = 0;
        int clashes = 0;
        size_t hooks = 0;
        for (size_t i = 0; i < tunes.size(); ++i) {
            // Counted before the skip below, so the first tune and one that starts again have
            // their hooks counted as well.
            hooks += CountHooks(tunes[i]);
            if (i == 0 || tunes[i].play.sound == tunes[i - 1].play.sound) continue;
            ++changes;
            const double now = tunes[i].play.begin;
            // Tunes that overlap or follow within a tenth of a second are compared: after an end
            // at 10.0, a begin at 10.05 can clash and one at 10.2 cannot.
            const bool isClash =
                now - tunes[i - 1].play.end < 0.1 && !ShareTone(ChordAt(tunes[i - 1], now), ChordAt(tunes[i], now));
            clashes += isClash;
            if (isClash)
                std::printf("    clash at %.1f: %s, %s\n", now, tunes[i - 1].play.sound.c_str(),
                            tunes[i].play.sound.c_str());
        }
        std::printf("changes of tune: %d, with chords that share no tone: %d; first bars of a tune heard: %zu times\n",
                    changes, clashes, hooks);
    }
    void PrintRepeats() const {
        std::map<std::string, int> recordings;
        std::map<std::pair<std::string, long>, int> pitched;
        for (const Play& play : noises) {
            ++recordings[play.sound];
            // Pitches are keyed in whole thousandths, so 0.9996 and 1.0004 both count as 1000.
            ++pitched[{play.sound, std::lround(play.pitch * 1000)}];
        }
        std::vector<std::pair<int, std::string>> most;
        for (const auto& [sound, times] : recordings) most.emplace_back(times, sound);
        std::ranges::sort(most, std::greater());
        most.resize(std::min<size_t>(most.size(), 8));
        std::printf("%zu sounds; most often, and of these at one pitch:\n", noises.size());
        for (const auto& [times, sound] : most) {
            int same = 0;
            for (const auto& [key, count] : pitched) same = key.first == sound ? std::max(same, count) : same;
            std::printf("    %-28s %4d %4d\n", sound.c_str(), times, same);
        }
        size_t densest = 0;
        // Windows that start at a noise are enough: any fuller second could be moved on to its
        // first noise without losing one.
        for (const Play& first : noises) {
            const auto isNear = [&](const Play& play) {
                return play.begin >= first.begin && play.begin < first.begin + 1;
            };
            densest = std::max(densest, static_cast<size_t>(std::ranges::count_if(noises, isNear)));
        }
        std::printf("densest second: %zu sounds\n", densest);
    }

private:
    struct Tune {
        Play play;
        const Recipe* recipe;

        // Wraps round the loop: with a length of 32, a play begun at place 30 is at 3 five seconds
        // later. A time far before the begin would give a negative place, which ChordAt cannot use
        // as an index.
        double PlaceAt(double time) const { return std::fmod(play.place + time - play.begin, recipe->length); }
    };

    // A begin before the recording counts as 0, and a piece past its end comes out shorter or
    // empty.
    Sound Cut(double begin, double seconds) const {
        const auto first = static_cast<size_t>(std::max(begin, 0.0) * sampleRate);
        const size_t last = std::min(first + static_cast<size_t>(seconds * sampleRate), all.left.size());
        Sound part;
        part.left.assign(all.left.begin() + static_cast<long>(std::min(first, last)),
                         all.left.begin() + static_cast<long>(last));
        part.right.assign(all.right.begin() + static_cast<long>(std::min(first, last)),
                          all.right.begin() + static_cast<long>(last));
        return part;
    }
    // In the seconds in which nothing else is heard.
    double LoudnessOfTunesAlone() const {
        std::vector<double> loudness;
        for (double second = 1; second + 1 < length; ++second) {
            // A noise holds its second for half a second more, while it dies away: one that ends
            // at 4.6 still rules out the second from 5 to 6.
            const auto isHeard = [&](const Play& play) { return play.begin < second + 1 && play.end + 0.5 > second; };
            if (std::ranges::none_of(noises, isHeard)) loudness.push_back(MeasureLoudness(Cut(second, 1)).whole);
        }
        return MiddleOf(loudness);
    }
    // Each chord lasts one bar, and they start over when the bars outnumber them: with 4 chords,
    // bar 5 counted from zero has chords[1].
    static const std::string& ChordAt(const Tune& tune, double time) {
        const auto& chords = tune.recipe->chords;
        return chords[static_cast<size_t>(tune.PlaceAt(time) / barLength) % chords.size()];
    }
    // Those that were heard from beginning to end.
    static size_t CountHooks(const Tune& tune) {
        size_t count = 0;
        for (const double hook : FindHooks(*tune.recipe)) {
            // When the hook first comes round in this play. With a length of 32, a hook at 8 and a
            // play begun at place 20, that is 20 seconds in, then every 32 seconds. It counts if
            // two bars fit before the end.
            double begin =
                tune.play.begin + std::fmod(hook - tune.play.place + tune.recipe->length, tune.recipe->length);
            for (; begin + 2 * barLength <= tune.play.end; begin += tune.recipe->length) ++count;
        }
        return count;
    }

    // Must stay declared before length, which is computed from it.
    Sound all;
    double length;
    std::vector<Tune> tunes;
    std::vector<Play> noises;
};

}  // namespace

void PrintHeard(const std::string& folder, const std::map<std::string, Recipe>& recipes) {
    const Listener listener(folder, recipes);
    listener.PrintLoudness();
    listener.PrintTunes();
    listener.PrintRepeats();
}
