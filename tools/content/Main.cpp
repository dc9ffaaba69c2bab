#include <cstdio>

#include "Build.h"

using namespace Content;

// content_build SOURCE OUTPUT
// Turns the authored content into what the game loads. Does nothing when nothing has changed.
int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "usage: content_build SOURCE OUTPUT\n");
        return 2;
    }
    try {
        const fs::path output = arguments[2];
        std::vector<Source> sources = ReadTree(arguments[1]);
        Hash everything;
        everything.Add(Read("/proc/self/exe"));  // a changed tool builds anew
        for (const Source& source : sources) everything.Add(source.path).Add(source.content);

        const fs::path stamp = output.string() + ".stamp";
        if (fs::exists(stamp) && fs::exists(output / "manifest.json") && Read(stamp) == everything.Text()) return 0;
        fs::remove(stamp);

        Build build(output, std::move(sources));
        BuildPictures(build);
        BuildSounds(build);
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
