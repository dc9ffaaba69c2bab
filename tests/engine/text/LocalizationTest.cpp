#include <fstream>

#include "EngineTest.h"
#include "engine/scene/Asset.h"
#include "engine/text/Localization.h"

using namespace Engine;

namespace {

class LocalizationTest : public EngineTest {
protected:
    LocalizationTest() {
        std::ofstream(folder + "/manifest.json")
            << R"({"assets": [{"path": "menu", "kind": "texts", "file": "menu.json"}]})";
        std::ofstream(folder + "/menu.json") << R"({
            "level": {"English": "Level {0} of {1}", "Chinese": "关卡{0}"},
            "play": {"English": "PLAY", "Russian": "ИГРАТЬ"},
            "waiting": {"Chinese": "等待新活动"},
            "language/code": {"English": "en", "Russian": "ru"}})";
        Assets::Close();
        Assets::Open(folder);
        Localization::Load();
    }
};

TEST_F(LocalizationTest, TextsFollowTheLanguageAndFallBackToOneThatIsThere) {
    EXPECT_EQ(Localization::Languages(), (std::vector<std::string>{"English", "Chinese", "Russian"}));
    EXPECT_EQ(Localization::Text("level", 3, 10), "Level 3 of 10");
    EXPECT_EQ(Localization::Text("waiting"), "等待新活动");

    std::string heard;
    Localization::OnLanguageChanged.Add([&] { heard += Localization::Text("level", 3); });
    Localization::SetLanguage("Chinese");
    Localization::SetLanguage("Chinese");
    Localization::SetLanguage("Klingon");
    EXPECT_EQ(heard, "关卡3");
    EXPECT_EQ(Localization::Language(), "Chinese");
    EXPECT_EQ(Localization::Text("play"), "PLAY");
}

TEST_F(LocalizationTest, TheFirstKnownCodeCounts) {
    Localization::SetLanguageByCode({"zh", "ru", "en"});
    EXPECT_EQ(Localization::Language(), "Russian") << "Chinese has no code here";
    Localization::SetLanguageByCode({"tlh"});
    EXPECT_EQ(Localization::Language(), "Russian");
}

TEST_F(LocalizationTest, AnUnknownTermIsItsOwnTextAndLoggedOnce) {
    const int before = Log::Count(LogType::Error);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Localization::Text("menu/nothing"), "menu/nothing");
    EXPECT_EQ(Log::Count(LogType::Error), before + 1);
    EXPECT_FALSE(Localization::Has("menu/nothing"));
}

}  // namespace
