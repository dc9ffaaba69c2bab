#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <string>
#include <vector>

namespace {

namespace fs = std::filesystem;

// From the ground up: a folder includes only what stands before it here. Files beside the folders stand on top.
struct House {
    std::string path;  // below src
    std::vector<std::string> rooms;
};

const std::vector<House> Houses = {
    {"",
     {"engine", "core", "game", "presentation", "publisher", "services", "uikit", "levels", "meta", "liveops",
      "screens", "app", "devmenu", "apphost"}},
    {"core/", {"async", "ioc", "store", "ext", "assets", "init", "platform", "pool", "tools"}},
    {"publisher/", {"sdk"}},
    {"services/", {"http", "notifications", "analytics", "abtest", "advertising"}},
    {"levels/",
     {"repository", "order", "progress", "looks", "objects", "shooting", "targets", "modes", "controllers", "flow"}},
    {"devmenu/", {"colors", "controls", "menu", "older", "example", "game"}},
};

void ExpectNoIncludeUp(const fs::path& source, const House& house) {
    const auto height = [&house](const std::string& file) {
        return std::ranges::find(house.rooms, file.substr(0, file.find('/'))) - house.rooms.begin();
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
    for (const House& house : Houses) {
        for (const auto& entry : fs::directory_iterator(source / house.path)) {
            if (entry.is_directory()) {
                EXPECT_TRUE(std::ranges::count(house.rooms, entry.path().filename().string()))
                    << entry.path() << " has no place among the rooms";
            }
        }
        ExpectNoIncludeUp(source, house);
    }
}
