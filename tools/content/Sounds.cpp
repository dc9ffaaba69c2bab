/*
 * Turns the "sound" sources into encoded files and registers them as assets, with a cache so that
 * only changed sounds are mixed again. Instruments are parsed first, because the recipes are read
 * against them. Each recipe then gets a cache path, the missing files are made through AllAtOnce,
 * and only after that does a plain loop copy the cached files into the build, in the order of the
 * sources.
 */
#include "Build.h"
#include "sound/Measures.h"
#include "sound/SoundFile.h"

namespace Content {

namespace {

struct Work {
    // Points into what build.Sources() returns, so that list has to outlive the works.
    const Source* source;
    Recipe recipe;
    std::string extension;
    fs::path cached;
};

void Make(const Work& work) {
    // Written under another name and renamed once it is whole: a run that breaks off leaves
    // nothing that the exists check in BuildSounds would take for a finished sound.
    const fs::path unfinished = work.cached.string() + ".new";
    try {
        const Sound sound = Mix(work.recipe);
        const auto faults = FindFaults(work.source->path, work.recipe, Measure(sound, work.recipe.isLoop));
        if (!faults.empty()) throw Failure(faults.front());
        WriteSound(sound, work.recipe.isLoop, unfinished);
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
        // Each instrument goes into the hash that all sounds start from, so a change to one of
        // them makes every sound anew, even those that don't play it.
        maker.Add(source.path).Add(source.content);
    }
    std::vector<Work> works;
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "sound") continue;
        Recipe recipe = ReadRecipe(source, instruments);
        const std::string extension = SoundExtension(recipe);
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
