#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

namespace {

namespace fs = std::filesystem;
using Json = nlohmann::json;

// Runs the real tool on a small source tree.
class ContentBuildTest : public testing::Test {
protected:
    ContentBuildTest() {
        char pattern[] = "/tmp/trazzle-content-XXXXXX";
        root = mkdtemp(pattern);
    }
    ~ContentBuildTest() override { fs::remove_all(root); }

    void Write(const std::string& file, const std::string& text) {
        fs::create_directories((root / "source" / file).parent_path());
        std::ofstream(root / "source" / file) << text;
    }
    // Its empty edges are 3 pixels wider than what is cut off.
    static std::string Square(int size, const std::string& color) {
        const std::string s = std::to_string(size);
        return "<svg xmlns='http://www.w3.org/2000/svg' width='" + s + "' height='" + s +
               "'><rect x='5' y='4' width='" + std::to_string(size - 11) + "' height='" + std::to_string(size - 9) +
               "' fill='" + color + "'/></svg>";
    }
    // The complaint, empty when all went well.
    std::string Build() {
        const std::string tool = (fs::path(std::getenv("TRAZZLE_CONTENT")).parent_path() / "content_build").string();
        const std::string command = tool + " " + (root / "source").string() + " " + (root / "built").string() + " 2>&1";
        FILE* pipe = popen(command.c_str(), "r");
        std::string output;
        for (int c = fgetc(pipe); c != EOF; c = fgetc(pipe)) output += static_cast<char>(c);
        const int status = pclose(pipe);
        EXPECT_EQ(status == 0, output.empty()) << output;
        return output;
    }
    Json Read(const std::string& file) { return Json::parse(std::ifstream(root / "built" / file)); }
    std::map<std::string, fs::file_time_type> Times() {
        std::map<std::string, fs::file_time_type> times;
        for (const auto& entry : fs::recursive_directory_iterator(root / "built"))
            times[entry.path()] = entry.last_write_time();
        return times;
    }

    fs::path root;
};

}  // namespace

TEST_F(ContentBuildTest, PacksPicturesWithoutOverlapAndKeepsTheirSize) {
    for (int i = 0; i < 40; ++i) Write("art/square" + std::to_string(i) + ".svg", Square(20 + i * 7, "red"));
    ASSERT_EQ(Build(), "");
    const Json sprites = Read("art/sprites.json");
    ASSERT_EQ(sprites.size(), 40u);
    struct Area {
        std::string page;
        int x, y, width, height;
    };
    std::vector<Area> areas;
    for (const auto& [path, sprite] : sprites.items()) {
        const Json& a = sprite["area"];
        areas.push_back({sprite["page"], a[0], a[1], a[2], a[3]});
        const int size = sprite["size"][0];
        EXPECT_EQ(areas.back().width, size - 5);
        EXPECT_EQ(sprite["offset"], Json({2, 2}));
    }
    for (size_t i = 0; i < areas.size(); ++i) {
        for (size_t j = 0; j < i; ++j) {
            const Area &a = areas[i], &b = areas[j];
            const bool isApart = a.page != b.page || a.x >= b.x + b.width || b.x >= a.x + a.width ||
                                 a.y >= b.y + b.height || b.y >= a.y + a.height;
            EXPECT_TRUE(isApart) << i << " and " << j;
        }
    }
}

TEST_F(ContentBuildTest, DoesNothingForUnchangedContentAndForgetsWhatIsGone) {
    Write("art/a.svg", Square(20, "red"));
    Write("things/b.settings.json", "{\"type\": \"B\" /* a comment */}");
    ASSERT_EQ(Build(), "");
    const auto before = Times();
    ASSERT_EQ(Build(), "");
    EXPECT_EQ(Times(), before);
    EXPECT_EQ(Read("manifest.json")["assets"].size(), 3u);

    fs::remove(root / "source/things/b.settings.json");
    ASSERT_EQ(Build(), "");
    EXPECT_FALSE(fs::exists(root / "built/things/b.settings.json"));
    EXPECT_EQ(Read("manifest.json")["assets"].size(), 2u);
}

TEST_F(ContentBuildTest, NamesTheFileThatIsWrong) {
    const std::map<std::string, std::string> broken = {
        {"art/a.svg", "<svg"},
        {"things/a.settings.json", "{\"type\": "},
        {"art/sprites.json", "{\"*\": {\"pivott\": [0, 0]}}"},
    };
    for (const auto& [file, text] : broken) {
        fs::remove_all(root / "source");
        Write("art/fine.svg", Square(20, "red"));
        Write(file, text);
        EXPECT_NE(Build().find(file), std::string::npos) << file;
        EXPECT_FALSE(fs::exists(root / "built.stamp"));
    }
}
