#include <fstream>
#include <sstream>

#include "EngineTest.h"
#include "core/assets/AssetLink.h"
#include "core/assets/AsyncOperation.h"
#include "core/assets/CSVReader.h"
#include "core/assets/PathUtils.h"
#include "core/assets/TextureManager.h"
#include "core/platform/PlatformBridges.h"
#include "engine/net/WebRequest.h"
#include "engine/render/Sprite.h"

using namespace Modules::General;

namespace {

class AssetLinkTest : public EngineTest {};

Engine::Routine Count(int& frames) {
    for (;; ++frames) co_await Engine::NextFrame();
}

}  // namespace

TEST(PathUtils, CutsAndCleans) {
    EXPECT_EQ(PathUtils::RemovePathExtension("Textures/bg.png"), "Textures/bg");
    EXPECT_EQ(PathUtils::RemovePathExtension("Textures/bg"), "");
    EXPECT_EQ(PathUtils::RemovePathExtension("My.Folder/bg"), "My");
    EXPECT_EQ(PathUtils::RemovePathExtension(".png"), "");
    EXPECT_EQ(PathUtils::RemoveLastPathComponent("a/b/c"), "a/b");
    EXPECT_EQ(PathUtils::RemoveLastPathComponent("a/"), "");
    EXPECT_EQ(PathUtils::ValidatePathSeparators("\\a//b\\c\\"), "a/b/c");
    EXPECT_TRUE(PathUtils::IsDirectoryInDirectoriesPattern("/x/a/b", "a/b"));
    EXPECT_FALSE(PathUtils::IsDirectoryInDirectoriesPattern("/x/aa/b", "a/b"));
}

TEST(CSVReader, SplitsCellsAndBringsJsonBack) {
    using Cells = std::vector<std::string>;
    const std::pair<const char*, Cells> cases[] = {
        {"a,b,c", {"a", "b", "c"}}, {"a,,c", {"a", "", "c"}}, {"a,b,", {"a", "b,"}}, {",a", {"", "a"}}, {"", {}}};
    for (const auto& [line, cells] : cases) EXPECT_EQ(CSVReader::SplitCsvLine(line), cells) << line;
    const std::string json = R"({"a":1,"b":"x"})";
    EXPECT_EQ(CSVReader::SplitCsvLine("key," + CSVReader::GetJsonStringWithCsvFormat(json)), (Cells{"key", json}));
    EXPECT_EQ(CSVReader::SplitCsvGridByRows("a\nb [@comment]\nc"), (Cells{"a", "c"}));
    EXPECT_EQ(CSVReader::SplitCsvGrid("a\nb,c"), (CSVReader::Grid{{"a", "b", ""}, {"", "c", ""}, {"", "", ""}}));
}

TEST_F(AssetLinkTest, ATableGrowsLineByLineAndIsReadBack) {
    std::filesystem::current_path(folder);
    EXPECT_FALSE(CSVReader::SaveLineToCSV("key", "1", "table"));
    std::filesystem::create_directories("Assets/Resources/Texts");
    EXPECT_TRUE(CSVReader::SaveLineToCSV("key", "1", "table"));
    EXPECT_TRUE(CSVReader::SaveLineToCSV("", "2", "table"));
    std::ostringstream text;
    text << std::ifstream("Assets/Resources/Texts/table.csv").rdbuf();
    EXPECT_EQ(text.str(), "key,1\n,2\n");
    CSVReader::DebugOutputGrid(CSVReader::SplitCsvGrid(text.str()));
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "key, 1, ");
}

TEST_F(AssetLinkTest, TellsWhereAPathLeads) {
    const AssetLink coin("Assets/Game/Resources/Icons/Coin.png");
    EXPECT_EQ(coin.Name(), "Coin");
    EXPECT_EQ(coin.ResourcePath(), "Icons/Coin");
    EXPECT_FALSE(coin.IsStreamingAsset());
    const AssetLink file("Assets/StreamingAssets/Textures/bg.png");
    EXPECT_EQ(file.StreamingAssetPath(), Engine::Assets::Folder() + "/Textures/bg.png");
    EXPECT_FALSE(AssetLink("Assets/Resources/Coin").IsResource());
}

TEST_F(AssetLinkTest, LoadsOnFirstUseAndAgainAfterUnloading) {
    AssetResource coin("art/props/coin");
    EXPECT_FALSE(coin.IsLoaded());
    EXPECT_NE(coin.GetAsset<Engine::Sprite>(), nullptr);
    coin.Unload();
    bool isCalled = false;
    coin.GetAssetAsync([&](Engine::Object* object) { isCalled = object != nullptr; });
    EXPECT_FALSE(isCalled);
    Frames(2);
    EXPECT_TRUE(isCalled);

    AssetLink text("StreamingAssets/layers.json");
    ASSERT_NE(text.GetWWW(), nullptr);
    EXPECT_NE(text.GetWWW()->Text().find("LevelObject"), std::string::npos);

    AssetStreaming sameText(Engine::Assets::Folder() + "/layers.json"), absent("StreamingAssets/Resources/none.txt");
    ASSERT_NE(sameText.GetWWW(), nullptr);
    EXPECT_EQ(sameText.GetWWW()->Text(), text.GetWWW()->Text());
    EXPECT_EQ(absent.GetWWW(), nullptr);

    AssetLink none("nowhere");
    int answers = 0;
    none.GetAssetAsync([&](Engine::Object* object) { answers += object ? 100 : 1; });
    Frames(2);
    EXPECT_EQ(answers, 1);
}

TEST_F(AssetLinkTest, FindsPathsByIdentifier) {
    EXPECT_EQ(GUIDMapper::GUIDToAssetPath("art/props/coin"), "Resources/art/props/coin.sprite");
    EXPECT_EQ(GUIDMapper::GUIDToAssetPath("none"), "");
}

TEST_F(AssetLinkTest, GivesATextureWhateverBecomesOfItsPicture) {
    EXPECT_EQ(TextureManager::LoadTexture("none.png", false)->Width(), 4);
    const int width = TextureManager::LoadTexture("StreamingAssets/splash.png", false)->Width();
    EXPECT_GT(width, 4);
    const auto later = TextureManager::LoadTextureAsync("StreamingAssets/splash.png", false),
               dropped = TextureManager::LoadTextureAsync("StreamingAssets/splash.png", false);
    TextureManager::UnloadTexture(dropped);
    EXPECT_EQ(later->Width(), 4);
    Frames(3);
    EXPECT_EQ(later->Width(), width);
    EXPECT_EQ(dropped->Width(), 4);
    EXPECT_EQ(TextureManager::LoadTextureEditor(Engine::Assets::Folder() + "/splash.png", false)->Width(), width);
    EXPECT_EQ(TextureManager::LoadTextureEditor(Engine::Assets::Folder() + "/layers.json", false), nullptr);
}

TEST_F(AssetLinkTest, TheRunnerStopsOnlyWhatItHasStarted) {
    int frames = 0, asked = 0;
    AsyncOperationExtension::StopFiberlet(Engine::Routines::Start(Count(frames)));
    AsyncOperationExtension::StopFiberlet(AsyncOperationExtension::StartFiberlet([&asked] { return ++asked > 9; }, {}));
    Frames(3);
    EXPECT_EQ(frames, 3);
    EXPECT_EQ(asked, 1);
}

TEST(LLTextureLoader, MayBeEndedByWhoeverHearsOfAPicture) {
    LLTextureManager::LLTextureLoader loader;
    std::weak_ptr<int> held;
    loader.Init(
        [&, own = std::make_shared<int>()](int, const Engine::Image&) {
            held = own;
            loader.Deinit();
            EXPECT_FALSE(held.expired());
        },
        nullptr);
    loader.OnTextureLoad(1, {});
    EXPECT_TRUE(held.expired());
}
