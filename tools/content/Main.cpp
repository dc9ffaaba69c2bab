#include <cstdio>
#include <set>

#include "Build.h"

using namespace Content;

// Pictures and sounds take most of the time; edits are mostly elsewhere.
static bool IsMedium(const Source& source) {
    static const std::set<std::string> kinds{"svg", "sound", "instrument"};
    return kinds.contains(source.Kind()) || source.path.ends_with("/sprites.json");
}

// content_build SOURCE OUTPUT [FOLDER...]
// Turns the authored content into what the game loads, without those folders of it. Does nothing when nothing has
// changed.
int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: content_build SOURCE OUTPUT [FOLDER...]\n");
        return 2;
    }
    try {
        const fs::path output = arguments[2];
        std::vector<Source> sources = ReadTree(arguments[1]);
        for (int i = 3; i < count; ++i) {
            std::erase_if(sources, [folder = std::string(arguments[i]) + "/"](const Source& source) {
                return source.path.starts_with(folder);
            });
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
