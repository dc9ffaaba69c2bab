#include <cstdio>
#include <set>
#include <span>

#include "Build.h"

using namespace Content;

// Pictures and sounds take most of the time; edits are mostly elsewhere.
static bool IsMedium(const Source& source) {
    static const std::set<std::string> kinds{"svg", "sound", "instrument"};
    return kinds.contains(source.Kind()) || source.path.ends_with("/sprites.json");
}

// Where the content of a game of one's own goes, such as "games/pebbles=/home/me/pebbles/content". It has a folder
// there also while it is empty, so that the check finds it.
static void AddTree(std::vector<Source>& sources, const fs::path& output, const std::string& place,
                    const fs::path& folder) {
    if (!fs::is_directory(folder)) return;
    fs::create_directories(output / place);
    for (Source& source : ReadTree(folder)) {
        source.path = place + "/" + source.path;
        sources.push_back(std::move(source));
    }
}

// content_build SOURCE OUTPUT [FOLDER | PLACE=TREE]...
// Turns the authored content into what the game loads, without those folders of it, and with those other trees at their
// places. Does nothing when nothing has changed.
int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: content_build SOURCE OUTPUT [FOLDER | PLACE=TREE]...\n");
        return 2;
    }
    try {
        const fs::path output = arguments[2];
        std::vector<Source> sources = ReadTree(arguments[1]);
        for (const std::string argument : std::span(arguments, static_cast<size_t>(count)).subspan(3)) {
            if (const size_t sign = argument.find('='); sign != std::string::npos) {
                AddTree(sources, output, argument.substr(0, sign), argument.substr(sign + 1));
            } else {
                std::erase_if(sources, [&](const Source& source) { return source.path.starts_with(argument + "/"); });
            }
        }
        Hash everything;
        everything.Add(Read("/proc/self/exe"));  // a changed tool builds anew
        Hash media = everything;
        for (const Source& source : sources) {
            everything.Add(source.path).Add(source.content);
            if (IsMedium(source)) media.Add(source.path).Add(source.content);
        }

        const fs::path stamp = output.string() + ".stamp";
        if (fs::exists(stamp) && fs::exists(output / "manifest.json") && Read(stamp) == everything.Text()) return 0;
        fs::remove(stamp);

        Build build(output, std::move(sources));
        build.RunOnce(media, [&build] {
            BuildPictures(build);
            BuildSounds(build);
        });
        CheckTexts(build);
        BuildFonts(build);
        BuildTables(build);
        BuildRecords(build);
        build.Finish();
        Write(stamp, everything.Text());
    } catch (const std::exception& error) {
        std::fprintf(stderr, "content: %s\n", error.what());
        return 1;
    }
    return 0;
}
