/*
 * Reads an authored sound from JSON into a Recipe and stops with a Failure that names the place of
 * the mistake. ReadRecipe reads the fields of the whole sound, lays each layer over its instrument
 * with Merge, and hands the outcome to ReadLayer. There Members reads the fields by name and
 * ScoreReader turns the text of the notes into times and pitches. The length is worked out last,
 * as it may depend on all layers. Curve::At is used later, when the tones are made.
 */
#include "Recipe.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <sstream>

namespace Content {

namespace {

const std::map<std::string, Wave> waves = {{"Sine", Wave::Sine},   {"Triangle", Wave::Triangle},
                                           {"Saw", Wave::Saw},     {"Square", Wave::Square},
                                           {"Noise", Wave::Noise}, {"Pluck", Wave::Pluck}};

Pitch ReadPitch(const std::string& name) {
    static const std::map<char, int> semitones = {{'c', 0}, {'d', 2}, {'e', 4}, {'f', 5},
                                                  {'g', 7}, {'a', 9}, {'b', 11}};
    // An empty name becomes a blank, which is not found, so the test below throws before it asks
    // for the last letter.
    const auto found = semitones.find(name.empty() ? ' ' : name[0]);
    // A sign needs a third character: "b4" is the note b, "bb3" is b flat.
    const size_t sign = name.size() > 2 && (name[1] == '#' || name[1] == 'b') ? 1 : 0;
    if (found == semitones.end() || name.size() != 2 + sign || name.back() < '0' || name.back() > '9')
        throw Failure("\"" + name + "\" is no note");
    const int shift = sign == 0 ? 0 : name[1] == '#' ? 1 : -1;
    // Counts semitones from a4, which is 9 above c4. "c4" gives 0 + 0 + 0 - 9 = -9 and so 261.6
    // hertz; "eb3" gives 4 - 1 - 12 - 9 = -18 and so 155.6 hertz.
    const int fromA4 = found->second + shift + (name.back() - '4') * 12 - 9;
    return {440 * std::exp2(static_cast<float>(fromA4) / 12)};
}

// Reads the members of one object by name. What is of a wrong kind or unknown stops the build.
class Members {
public:
    // Keeps a reference, so the object must outlive the reader. The message uses this->place
    // because the parameter has already been moved from.
    Members(const Json& object, std::string place) : object(object), place(std::move(place)) {
        if (!object.is_object()) throw Failure(this->place + ": expected a record in braces");
    }

    template <class T>
    void operator()(const char* name, T& value) {
        // The name is noted even if the field is absent, because Finish compares against all names
        // that were asked for. An absent field leaves the value at its default.
        known.insert(name);
        const auto found = object.find(name);
        if (found == object.end()) return;
        try {
            Read(*found, value);
        } catch (const Json::exception& error) {
            throw Failure(place + "." + name + ": " + error.what());
        } catch (const Failure& error) {
            // Failures from Read know only what is wrong; the place and the field are put in front
            // here.
            throw Failure(place + "." + name + ": " + error.what());
        }
    }
    // A number that must lie between two others.
    void operator()(const char* name, float& value, float least, float most) {
        (*this)(name, value);
        // Both limits are allowed, and a default is checked like an authored value.
        if (value >= least && value <= most) return;
        std::ostringstream text;
        text << place << "." << name << ": " << value << " is not between " << least << " and " << most;
        throw Failure(text.str());
    }
    // Must come after all fields have been read, or it would reject those still to come. It
    // catches misspelt names, which would otherwise leave a default in place unnoticed.
    void Finish() {
        for (const auto& [name, value] : object.items()) {
            if (!known.contains(name)) throw Failure(place + ": there is no field \"" + name + "\"");
        }
    }

private:
    // Serves the types that JSON converts by itself; the overloads below take precedence for their
    // own types.
    template <class T>
    static void Read(const Json& json, T& value) {
        value = json.get<T>();
    }
    static void Read(const Json& json, Curve& curve) {
        if (json.is_number()) {
            curve = json.get<float>();
            return;
        }
        curve.points = json.get<std::vector<std::pair<float, float>>>();
        // Curve::At relies on both checks: it takes the first or last point without asking, and
        // searches by time. Two points may share a time, which makes a jump.
        if (curve.points.empty()) throw Failure("a curve needs a point");
        if (!std::is_sorted(curve.points.begin(), curve.points.end(),
                            [](const auto& a, const auto& b) { return a.first < b.first; }))
            throw Failure("the points are not in order of time");
    }
    static void Read(const Json& json, Pitch& pitch) {
        pitch = json.is_string() ? ReadPitch(json.get<std::string>()) : Pitch{json.get<float>()};
    }
    static void Read(const Json& json, Wave& wave) {
        const auto found = waves.find(json.get<std::string>());
        if (found == waves.end()) throw Failure("there is no wave " + json.dump());
        wave = found->second;
    }
    static void Read(const Json& json, std::vector<Partial>& partials) {
        for (const auto& [ratio, volume, decay] : json.get<std::vector<std::tuple<float, float, float>>>())
            partials.push_back({ratio, volume, decay});
    }
    static void Read(const Json& json, std::vector<std::pair<float, char>>& vowels) {
        // A lone "a" is treated as [[0, "a"]], so one loop serves both ways of writing.
        const Json list = json.is_string() ? Json{{0, json}} : json;
        vowels.clear();
        for (const auto& [time, vowel] : list.get<std::vector<std::pair<float, std::string>>>()) {
            if (vowel.size() != 1 || std::string("aeiou").find(vowel) == std::string::npos)
                throw Failure("expected a vowel");
            vowels.push_back({time, vowel[0]});
        }
    }
    static void Read(const Json& json, Vibrato& value) { Pair(json, value.rate, value.semitones); }
    static void Read(const Json& json, Echo& value) { Pair(json, value.seconds, value.factor); }
    static void Read(const Json& json, Room& value) { Pair(json, value.volume, value.seconds); }
    // The order in the file is the order of the arguments: an echo of [0.25, 0.5] comes after 0.25
    // seconds at half the volume.
    static void Pair(const Json& json, float& first, float& second) {
        std::tie(first, second) = json.get<std::pair<float, float>>();
    }

    const Json& object;
    std::string place;
    std::set<std::string> known;
};

// What the layer says goes over what its instrument says.
Json Merge(const Json& layer, const Instruments& instruments, const std::string& place, int depth = 0) {
    const auto like = layer.is_object() ? layer.find("like") : layer.end();
    // What is no record is passed on as it is, and Members complains about it with its place.
    if (!layer.is_object() || like == layer.end()) return layer;
    const auto instrument = instruments.find(like->is_string() ? like->get<std::string>() : like->dump());
    // The depth ends instruments that are like each other in a circle. Nine steps from one to the
    // next pass, a tenth fails.
    if (instrument == instruments.end() || depth > 8)
        throw Failure(place + ".like: there is no instrument " + like->dump());
    // The instrument is resolved first, then the layer's fields replace its fields whole: a layer
    // with its own phrases loses all phrases of the instrument. "like" has to go, since ReadLayer
    // does not know the name and Finish would reject it.
    Json merged = Merge(instrument->second, instruments, place, depth + 1);
    merged.update(layer);
    merged.erase("like");
    return merged;
}

using Phrases = std::map<std::string, std::string>;

// One pass over the words of a layer's notes.
class ScoreReader {
public:
    ScoreReader(Pitch own, const Phrases& phrases) : own(own), phrases(phrases) {}

    // A phrase is read in place, as if its words stood in the text. It can hold bar lines and
    // further phrases, and its notes go on from the step reached so far.
    void Read(const std::string& text, int depth = 0) {
        if (depth > 8) throw Failure("a phrase contains itself");
        std::istringstream words(text);
        for (std::string word; words >> word;) {
            if (word == "|") {
                EndBar();
            } else if (std::isupper(static_cast<unsigned char>(word[0]))) {
                const auto phrase = phrases.find(word);
                if (phrase == phrases.end()) throw Failure("there is no phrase " + word);
                Read(phrase->second, depth + 1);
            } else {
                ReadChord(word);
            }
        }
    }
    Score Finish() {
        // The last bar needs no line after it. A text without any bar lines has barStart at 0 and
        // is not checked.
        if (barStart > 0) EndBar();
        return std::move(score);
    }

private:
    void EndBar() {
        // The exchange gives the start of the bar that ends and sets the start of the next. With
        // lines at steps 8 and 16 the second bar has 16 - 8 = 8 steps.
        const double length = score.length - std::exchange(barStart, score.length);
        // A line right after another, as when a phrase ends with one and the text adds its own,
        // makes no bar.
        if (length == 0) return;
        // The first bar sets the length for all that follow.
        if (barLength == 0) barLength = length;
        if (length == barLength) return;
        std::ostringstream text;
        text << "the bar that ends at step " << score.length << " has " << length << " steps instead of " << barLength;
        throw Failure(text.str());
    }
    void ReadChord(std::string word) {
        double length = 1;
        if (const size_t colon = word.find(':'); colon != std::string::npos) {
            // The length is taken off before the mark for loudness is looked for, so the mark
            // stands before the colon: "g4!:2". Text that is no number reads as 0 and is refused.
            length = std::atof(word.c_str() + colon + 1);
            if (!(length > 0 && length <= 1000)) throw Failure("\"" + word + "\" has no length");
            word.resize(colon);
        }
        float volume = 1;
        if (word.ends_with('!')) volume = 1.4f;
        if (word.ends_with(',')) volume = 0.6f;
        if (volume != 1) word.pop_back();
        std::istringstream tones(word);
        // All tones of "c4+e4+g4" begin at the same step, with the volume of the whole word. A
        // rest adds no note, but time moves on below.
        for (std::string tone; word != "." && std::getline(tones, tone, '+');)
            score.notes.push_back({score.length, length, tone == "x" ? own : ReadPitch(tone), volume, tone != "x"});
        score.length += length;
    }

    Pitch own;
    const Phrases& phrases;
    Score score;
    double barStart = 0;
    // In steps, and not the constant of the same name, which is in seconds.
    double barLength = 0;
};

Layer ReadLayer(const Json& json, const std::string& chords, const std::string& place) {
    Layer layer;
    Members read(json, place);
    read("at", layer.at, 0, 60);
    read("wave", layer.wave);
    read("pitch", layer.pitch);
    read("bend", layer.bend);
    read("vibrato", layer.vibrato);
    read("unison", layer.unison, 0, 100);
    read("partials", layer.partials);
    read("breath", layer.breath, 0, 1);
    read("attack", layer.attack, 0, 60);
    read("hold", layer.hold, 0, 60);
    read("decay", layer.decay, 0, 60);
    read("isSustained", layer.isSustained);
    read("volume", layer.volume);
    read("low", layer.low);
    read("high", layer.high);
    read("resonance", layer.resonance, 0, 0.98f);
    read("vowels", layer.vowels);
    read("throat", layer.throat, 0.3f, 3);
    read("drive", layer.drive, 0, 20);
    read("pan", layer.pan, -1, 1);
    read("room", layer.room, 0, 1);
    read("echo", layer.echo);
    std::string notes;
    Phrases phrases;
    read("notes", notes);
    read("phrases", phrases);
    read.Finish();
    // With chords "C G" the layer plays its phrase "C" and then its phrase "G"; a chord without a
    // phrase is a failure.
    if (notes.empty() && !phrases.empty()) notes = chords;
    try {
        // Needs the pitch read above, as "x" stands for it.
        ScoreReader reader(layer.pitch, phrases);
        reader.Read(notes);
        layer.score = reader.Finish();
    } catch (const Failure& error) {
        throw Failure(place + ".notes: " + error.what());
    }
    return layer;
}

double EndOf(const Layer& layer, const Recipe& recipe) {
    const double faded = layer.attack + layer.decay;
    if (layer.score.length == 0) return layer.at + layer.hold + faded;
    return layer.at + layer.score.length * recipe.step + (recipe.isLoop ? 0 : faded);
}

}  // namespace

float Curve::At(double seconds) const {
    const auto time = static_cast<float>(seconds);
    // Finds the first point after the time, so the point before it is never at the same time and
    // the division below is never by 0. With [[0, 1], [0.2, 0]] the value at 0.05 is 1 - 0.05 /
    // 0.2 = 0.75. Outside the points the nearest one holds.
    const auto next = std::upper_bound(points.begin(), points.end(), time,
                                       [](float value, const auto& point) { return value < point.first; });
    if (next == points.begin()) return next->second;
    if (next == points.end()) return points.back().second;
    const auto last = std::prev(next);
    return last->second + (next->second - last->second) * (time - last->first) / (next->first - last->first);
}

Recipe ReadRecipe(const Source& source, const Instruments& instruments) {
    const Json json = Parse(source);
    Recipe recipe;
    Json layers = Json::array();
    Members read(json, source.path);
    read("layers", layers);
    read("step", recipe.step, 0.01f, 10);
    read("isLoop", recipe.isLoop);
    read("length", recipe.length);
    read("loudness", recipe.loudness, -60, -6);
    read("room", recipe.room);
    std::string chords;
    read("chords", chords);
    read.Finish();
    std::istringstream words(chords);
    for (std::string chord; words >> chord;) recipe.chords.push_back(chord);
    for (size_t i = 0; i < layers.size(); ++i) {
        const std::string place = source.path + ": layers[" + std::to_string(i) + "]";
        recipe.layers.push_back(ReadLayer(Merge(layers[i], instruments, place), chords, place));
    }
    // EndOf uses step and isLoop, so both must have been read. The layer that ends last decides.
    if (recipe.length == 0) {
        for (const Layer& layer : recipe.layers) recipe.length = std::max(recipe.length, EndOf(layer, recipe));
    }
    // Also refuses a recipe with neither a length nor layers, whose length is still 0.
    if (!(recipe.length > 0 && recipe.length <= longestSound))
        throw Failure(source.path + ": the sound needs a length of up to 120 seconds");
    return recipe;
}

}  // namespace Content
