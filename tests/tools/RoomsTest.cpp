#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <string>
#include <vector>

namespace {

namespace fs = std::filesystem;

// From the ground up: a folder includes only what stands before it here. The dot stands for the files beside the
// folders. What is not named stands on top, such as a new feature.
struct House {
    std::string path;  // below src
    std::vector<std::string> rooms;
};

const std::vector<House> Houses = {
    {"",
     {"engine", "core", "game", "presentation", "publisher", "services", "uikit", "levels", "meta", "liveops",
      "screens", "app", "devmenu", "apphost"}},
    {"engine/",
     {"base", "scene", "storage", "render", "physics", "animation", "device", "input", "audio", "net", "text", "ui"}},
    {"core/", {"async", "ioc", "store", "ext", "assets", "init", "platform", "pool", "tools"}},
    {"game/", {"types", "modes", ".", "player", "content"}},
    {"presentation/",
     {"device", "sounds", "utility", "time", "tweens", "effects", "screens", "input", "skeletons", "tutorials", "ui"}},
    {"publisher/", {"sdk"}},
    {"services/", {"http", "notifications", "analytics", "abtest", "advertising"}},
    {"uikit/",
     {"core", "sounds", "widgets", "data", "content", "rewards", "popups", "builder", "flow", "chests", "gallery",
      "meter", "result", "roulette", "screens", "shop"}},
    {"levels/",
     {"repository", "order", "progress", "looks", "objects", "shooting", "targets", "modes", "controllers", "flow"}},
    {"meta/", {"shop", "rewards", "proposals", "roulette", "strength", "offers", "skins", ".", "hunt"}},
    {"liveops/", {"mansion", ".", "board", "aiming", "happyhours", "league", "season"}},
    {"screens/", {"tutorials", "popups", "menu", "level"}},
    {"devmenu/", {"colors", "controls", "menu", "older", "example", "game"}},
    {"apphost/", {".", "utilities", "io", "serialization", "interop", "pipeline", "host", "storage"}},
};

void ExpectNoIncludeUp(const fs::path& source, const House& house) {
    const auto height = [&house](const std::string& file) {
        const size_t slash = file.find('/');
        const std::string room = slash == std::string::npos ? "." : file.substr(0, slash);
        return std::ranges::find(house.rooms, room) - house.rooms.begin();
    };
    const std::regex include("#include \"" + house.path + "([^\"]+)\"");
    for (const auto& entry : fs::recursive_directory_iterator(source / house.path)) {
        if (entry.is_directory()) continue;
        const std::string file = fs::relative(entry.path(), source / house.path).string();
        std::ifstream text(entry.path());
        std::smatch match;
        for (std::string line; std::getline(text, line);) {
            if (!std::regex_search(line, match, include)) continue;
            EXPECT_LE(height(match[1]), height(file))
                << house.path << file << " -> " << house.path << match[1]
                << " points up: let it go through an interface or event further down";
        }
    }
}

}  // namespace

TEST(Rooms, IncludeOnlyWhatStandsBelowThem) {
    const fs::path source = fs::path(TRAZZLE_SOURCE) / "src";
    for (const House& house : Houses) ExpectNoIncludeUp(source, house);
}
