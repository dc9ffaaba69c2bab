#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "../../tools/skins/SkinSheets.h"
#include "engine/net/TestServer.h"

namespace fs = std::filesystem;

namespace {

std::string Read(const fs::path& path) {
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

// A copy of what the sheets change in the project.
class SkinSheetsTest : public testing::Test {
protected:
    void SetUp() override {
        fs::create_directories(project / "src/game/types");
        fs::create_directories(project / "content/settings");
        fs::create_directories(project / "content/art/cards");
        std::ofstream(project / "content/art/cards/knight.svg") << "<svg/>";
        fs::copy(TRAZZLE_SOURCE "/src/game/types/SkinTypes.h", types);
        for (const char* name : {"ShooterSkinsSettings", "WeaponSkinSettings", "PetSkinsSettings"})
            fs::copy(fs::path(TRAZZLE_SOURCE) / "content/settings" / (name + std::string(".settings.json")),
                     Settings(name));
    }
    void TearDown() override { fs::remove_all(project); }

    fs::path Settings(const std::string& name) const {
        return project / "content/settings" / (name + ".settings.json");
    }
    nlohmann::json Table(const std::string& name) const { return nlohmann::json::parse(Read(Settings(name))); }

    const fs::path project = fs::path(testing::TempDir()) / ("sheets" + std::to_string(getpid()));
    const fs::path types = project / "src/game/types/SkinTypes.h";
    const std::string header = "name,build,icon,voice,red,blue,green,default,outline,owned\n";
    const std::string knight = "Knight,Athlete,knight,Male,K_Red,K_Blue,K_Green,K_Default,,\n";
};

TEST_F(SkinSheetsTest, ATableComesFromItsSheet) {
    ShooterSkinsSheet(project).ReimportContent(header + knight + "\nArcher,,\n");
    const nlohmann::json table = Table("ShooterSkinsSettings");
    ASSERT_EQ(table["skinsData"].size(), 1u) << "an empty line ends the sheet";
    EXPECT_EQ(table["skinsData"][0]["skinsData"].dump(),
              R"([["None","K_Red"],["Red","K_Red"],["Blue","K_Blue"],["Green","K_Green"],["Default","K_Default"]])");
    EXPECT_EQ(table["visualInfo"].dump(), R"([{"type":"Knight","uiSprite":"art/cards/knight"}])");
    EXPECT_FALSE(table["linkInfo"].empty()) << "what no sheet has stays";
}

// Players have saved them by number.
TEST_F(SkinSheetsTest, NewNamesGoToTheEndAndNoneChangesItsNumber) {
    const std::string before = Read(types);
    ShooterSkinsSheet(project).RefreshFromMenuItem(header + "Plumber,,\n" + knight);
    const std::string after = Read(types);
    EXPECT_NE(after.find("Queen = 72,\n    Plumber = 73\n}"), std::string::npos);
    EXPECT_NE(after.find("Queen,\n           Plumber)"), std::string::npos);
    EXPECT_EQ(after.size(), before.size() + std::string(",\n    Plumber = 73,\n           Plumber").size());
}

TEST_F(SkinSheetsTest, AFailedImportChangesNothing) {
    const std::string sheets[] = {
        "",
        "<html>\n<body>Not found</body>\n",
        header,
        header + knight + "Archer,Round,archer,Male,a,b,c,d,,\n",
        header + knight + "Plumber,Athlete\n",
    };
    const std::string table = Read(Settings("ShooterSkinsSettings"));
    const std::string names = Read(types);
    for (const std::string& sheet : sheets) {
        EXPECT_ANY_THROW(ShooterSkinsSheet(project).ReimportContent(sheet)) << sheet;
        EXPECT_EQ(Read(Settings("ShooterSkinsSettings")), table) << sheet;
        EXPECT_EQ(Read(types), names) << sheet;
    }
}

TEST_F(SkinSheetsTest, WeaponsKeepTheirPrices) {
    nlohmann::json table = Table("WeaponSkinSettings");
    table["priceInfo"] = {{{"type", "BowDefault"}, {"price", 5}}};
    std::ofstream(Settings("WeaponSkinSettings")) << table;
    WeaponSkinsSheet(project).ReimportContent("header\nBowDefault,,,,,,,,Sniper,Hand,Bow,,,,,,,,,,,,,\n");
    EXPECT_EQ(Table("WeaponSkinSettings")["priceInfo"], table["priceInfo"]);
    EXPECT_EQ(Table("WeaponSkinSettings")["data"].dump(), R"([["BowDefault","Sniper","Hand","Bow"]])");
}

TEST_F(SkinSheetsTest, APetHasItsEffectsInEveryColour) {
    std::string row = "PartyCat,cat,r,b,g,d,cat";
    for (int cell = 7; cell <= 26; ++cell) row += "," + std::to_string(cell);
    PetSkinsSheet(project).ReimportContent("header\n" + row + "\n");
    EXPECT_EQ(Table("PetSkinsSettings")["skinsData"][0]["fxData"].dump(),
              R"([["Red","19","7","11","15","23"],["Blue","20","8","12","16","24"],["Green","21","9","13","17","25"],)"
              R"(["None","22","10","14","18","26"],["Default","22","10","14","18","26"]])");
}

TEST_F(SkinSheetsTest, ASheetThatDoesNotComeIsNoSheet) {
    int status = 200;
    TestServer server([&status](const std::string&) { return TestServer::Reply(status, "a,b\n"); });
    const CSVDownloader downloader{server.Url("")};
    std::string text;
    const auto keep = [&text](const std::string& value) { text = value; };
    downloader.ReadDataAsync("looks", 7, keep);
    EXPECT_EQ(text, "a,b\n");
    EXPECT_EQ(server.Requests().front().substr(0, 54), "GET /spreadsheets/d/looks/export?format=csv&gid=7 HTTP");
    status = 404;
    text.clear();
    EXPECT_ANY_THROW(downloader.ReadDataAsync("looks", 7, keep));
    EXPECT_EQ(text, "");
}

TEST(CSVParseUtility, CutsCells) {
    EXPECT_EQ(CSVParseUtility::ParseRowsToArray("a,,b,"), (std::vector<std::string>{"a", "", "b", ""}));
    EXPECT_EQ(CSVParseUtility::ParseToIntArray("3/14"), (std::vector<int>{3, 14}));
    EXPECT_TRUE(CSVParseUtility::ParseToIntArray("").empty());
    EXPECT_ANY_THROW(CSVParseUtility::ParseToIntArray("3/x"));
}

}  // namespace
