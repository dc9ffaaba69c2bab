#include <sndfile.h>

#include "Build.h"
#include "sound/Mix.h"

namespace Content {

namespace {

// The seam of a short loop would be heard. So its file begins with a copy of its end, which the game fades into that
// end.
constexpr size_t seam = 2048;
bool HasSeam(const Recipe& recipe) { return recipe.isLoop && recipe.length < 8; }

void RepeatEnd(std::vector<float>& samples) {
    const std::vector<float> end(samples.end() - std::min(seam, samples.size()), samples.end());
    samples.insert(samples.begin(), end.begin(), end.end());
}

void WriteSound(const Sound& sound, const fs::path& file) {
    const size_t channels = sound.IsSameInBothEars() ? 1 : 2;
    SF_INFO info{};
    info.samplerate = sampleRate;
    info.channels = static_cast<int>(channels);
    info.format = SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    SNDFILE* writer = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!writer) throw Failure(sf_strerror(nullptr));
    double quality = 0.2;
    sf_command(writer, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    constexpr size_t part = 4096;
    std::vector<float> samples;
    for (size_t start = 0; start < sound.left.size(); start += part) {
        samples.clear();
        for (size_t i = start; i < std::min(start + part, sound.left.size()); ++i) {
            samples.push_back(sound.left[i]);
            if (channels == 2) samples.push_back(sound.right[i]);
        }
        sf_writef_float(writer, samples.data(), static_cast<sf_count_t>(samples.size() / channels));
    }
    if (sf_close(writer) != 0) throw Failure("the sound cannot be written");
}

struct Work {
    const Source* source;
    Recipe recipe;
    std::string extension;
    fs::path cached;
};

void Make(const Work& work) {
    const fs::path unfinished = work.cached.string() + ".new";
    try {
        Sound sound = Mix(work.recipe);
        if (HasSeam(work.recipe)) {
            RepeatEnd(sound.left);
            RepeatEnd(sound.right);
        }
        WriteSound(sound, unfinished);
    } catch (const Failure& error) {
        throw Failure(work.source->path + ": " + error.what());
    }
    fs::rename(unfinished, work.cached);
}

}  // namespace

void BuildSounds(Build& build) {
    Hash maker;  // a changed tool may make other sounds of the same recipes
    maker.Add(Read("/proc/self/exe"));
    Instruments instruments;
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "instrument") continue;
        instruments[source.Name()] = Parse(source);
        maker.Add(source.path).Add(source.content);
    }
    std::vector<Work> works;
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "sound") continue;
        Recipe recipe = ReadRecipe(source, instruments);
        const std::string extension = HasSeam(recipe) ? ".loop.ogg" : ".ogg";
        const fs::path cached = build.Cached(Hash(maker).Add(source.path).Add(source.content), extension);
        works.push_back({&source, std::move(recipe), extension, cached});
    }
    AllAtOnce(works.size(), [&](size_t i) {
        if (!fs::exists(works[i].cached)) Make(works[i]);
    });
    for (const Work& work : works) {
        const std::string path = work.source->AssetPath();
        build.WriteFile(path + work.extension, Read(work.cached));
        build.AddAsset(path, "sound", path + work.extension);
    }
}

}  // namespace Content
