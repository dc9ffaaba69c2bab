#include "EngineTest.h"
#include "devmenu/LevelWorkshop.h"
#include "engine/input/Input.h"
#include "game/ApplicationManager.h"
#include "game/Shortcuts.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "presentation/screens/UiScreenManager.h"

namespace fs = std::filesystem;
using namespace Trazzle;

namespace {

// The built content, with levels that may be edited.
void CopyLevels(const std::string& folder) {
    const fs::path content = std::getenv("TRAZZLE_CONTENT"), copy = fs::path(folder) / "content";
    fs::create_directories(copy);
    for (const auto& entry : fs::directory_iterator(content)) {
        const fs::path place = copy / entry.path().filename();
        entry.path().filename() == "LevelsRepository" ? fs::copy(entry.path(), place, fs::copy_options::recursive)
                                                      : fs::create_symlink(entry.path(), place);
    }
    setenv("TRAZZLE_CONTENT", copy.c_str(), true);
}

class LevelWorkshopTest : public EngineTest {
protected:
    LevelWorkshopTest() : EngineTest(&CopyLevels) {}
};

TEST_F(LevelWorkshopTest, OpensALevelAndShowsItAnewAfterAnEdit) {
    std::string arguments[] = {"trazzle", "--level", "draw_018"};
    char* pointers[] = {arguments[0].data(), arguments[1].data(), arguments[2].data()};
    const std::string edit = "sed -i 's/hostage/enemy_thin/' ";  // in place of a build
    LevelWorkshop workshop(3, pointers, edit + folder + "/content/LevelsRepository/Bodies/draw_018.body.json");
    workshop.Start();
    ApplicationManager::OpenFirstScene();
    Play(5);
    ASSERT_TRUE(Context());
    EXPECT_EQ(Context()->LevelId(), "draw_018");
    EXPECT_TRUE(Context()->IsHostagesLevel());

    auto& screens = *Ui::UiScreenManager::Instance();
    const AnimatorView::Callback leadOn([&screens](AnimatorView&) { screens.ShowScreen(ScreenType::MainMenu); });
    screens.ShowScreen(ScreenType::Settings, {}, leadOn);  // as a result does
    Engine::Input::FeedKey(Engine::KeyCode::F5, true);
    Engine::Input::FeedKey(Engine::KeyCode::F5, false);
    Play(5);
    EXPECT_EQ(Context()->LevelId(), "draw_018");
    EXPECT_FALSE(Context()->IsHostagesLevel());
    EXPECT_FALSE(screens.IsScreenActive(ScreenType::MainMenu));
    EXPECT_EQ(LevelsManager::Instance()->Level().CurrentState(), LevelState::Playing);
}

}  // namespace
