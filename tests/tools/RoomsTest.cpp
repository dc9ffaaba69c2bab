#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <string>
#include <vector>

namespace {

namespace fs = std::filesystem;

// From the ground up: a room includes only rooms that stand before it here.
const std::vector<std::string> Rooms = {"engine",   "core",  "game",    "presentation", "publisher",
                                        "services", "uikit", "levels",  "meta",         "liveops",
                                        "screens",  "app",   "devmenu", "apphost"};

auto Height(const std::string& file) {
    return std::ranges::find(Rooms, file.substr(0, file.find('/'))) - Rooms.begin();
}

std::set<std::string> IncludesUp(const fs::path& source) {
    const std::regex include("#include \"([^\"/]+/[^\"]+)\"");
    std::set<std::string> found;
    for (const auto& entry : fs::recursive_directory_iterator(source)) {
        const std::string file = fs::relative(entry.path(), source).string();
        if (entry.is_directory() || file.find('/') == std::string::npos) continue;
        std::ifstream text(entry.path());
        std::smatch match;
        for (std::string line; std::getline(text, line);) {
            if (std::regex_search(line, match, include) && Height(match[1]) > Height(file)) {
                found.insert(file + " -> " + match[1].str());
            }
        }
    }
    return found;
}

}  // namespace

TEST(Rooms, IncludeOnlyWhatStandsBelowThem) {
    const fs::path project = TRAZZLE_SOURCE;
    for (const auto& entry : fs::directory_iterator(project / "src")) {
        if (entry.is_directory()) {
            EXPECT_TRUE(std::ranges::count(Rooms, entry.path().filename().string()))
                << entry.path() << " has no place among the rooms";
        }
    }
    std::set<std::string> excused;
    std::ifstream list(project / "tests/tools/includes_up.txt");
    for (std::string line; std::getline(list, line);) {
        if (!line.empty() && line[0] != '#') excused.insert(line);
    }
    const std::set<std::string> found = IncludesUp(project / "src");
    for (const std::string& include : found) {
        EXPECT_TRUE(excused.contains(include))
            << include << " points up: let it go through an interface or event in src/game";
    }
    for (const std::string& include : excused) {
        EXPECT_TRUE(found.contains(include)) << include << " is gone: strike it off tests/tools/includes_up.txt";
    }
}
