#include "MenuUser.h"
#include "devmenu/game/MazewickDevContent.h"
#include "engine/device/Screen.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "play/LevelPlayTest.h"

using namespace Trazzle;
using UaMenu::V2::DropdownModel;

namespace {

// Levels for films, chosen in the menu and played with the device on its side.
class WideLevelsTest : public LevelPlayTest, public MenuUser {
protected:
    using MenuUser::Press;

    WideLevelsTest() : LevelPlayTest(AddPages()) {
        Press(Key::F1);
        Use(18);
        Press(Key::F2);
        EXPECT_GT(Engine::Screen::Width(), Engine::Screen::Height());
        Widget<DropdownModel>(47).SetValue(1);
    }
    static void Choose(const std::string& level) {
        auto& levels = Widget<DropdownModel>(48);
        const std::vector<std::string> names = levels.Options();
        const auto found = std::ranges::find_if(names, [&](const auto& name) { return name.ends_with(":" + level); });
        ASSERT_NE(found, names.end());
        levels.SetValue(static_cast<int>(found - names.begin()));
        Press(Key::F1);
        Play(7);
        EXPECT_EQ(Level().CurrentState(), LevelState::Playing);
    }

private:
    static int AddPages() {
        Ua::MazewickDevContent::AddToGame();
        return 1;
    }
};

struct Solution {
    const char* level;
    std::vector<Engine::Vector2> line;
};
void PrintTo(const Solution& solution, std::ostream* out) { *out << solution.level; }

const Solution solutions[] = {
    {"landscape_001", {{-84, -28}, {-60, -10}, {-20, 10}, {10, -10}, {26, -25}, {36, 0}, {60, 20}, {80, 10}}},
    {"landscape_002", {{-88, -28}, {-48, -22}, {0, -20}, {36, -20}, {44, 10}, {60, 25}, {76, 15}}},
    {"landscape_003", {{-84, -28}, {-40, 0}, {-8, 0}}},
    {"a_lvl_for_marketing1", {{-84, -28}, {-40, 10}, {0, 10}, {18, -35}}}};

class WideSolutionsTest : public WideLevelsTest, public testing::WithParamInterface<Solution> {};
INSTANTIATE_TEST_SUITE_P(All, WideSolutionsTest, testing::ValuesIn(solutions),
                         [](const auto& test) { return std::string(test.param.level); });

TEST_P(WideSolutionsTest, Win) {
    const auto& [level, line] = GetParam();
    Choose(level);
    Film(level, 1, 0);
    Draw(line);
    EXPECT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    Film(level + std::string("_won"), 1, 0);
}

TEST_F(WideLevelsTest, LeadBackToThoseOfPlayers) {
    EXPECT_EQ(Widget<DropdownModel>(48).Options().back(), "4:MarketingLevel:a_lvl_for_marketing1");
    const float sizeOfLevels = IngameCamera::Instance()->Camera()->Size();
    Choose("landscape_001");
    EXPECT_LT(IngameCamera::Instance()->Camera()->Size(), sizeOfLevels);
    EXPECT_FALSE(Widget<UaMenu::V2::TumblerModel>(17).Value()) << "the menu says that the camera is not upright";
    Press(Key::F1);
    Use(27, "2");
    Use(31);
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
    EXPECT_EQ(Context()->Mode(), GameMode::Draw);
    EXPECT_FLOAT_EQ(IngameCamera::Instance()->Camera()->Size(), sizeOfLevels / 2) << "the menu is nearer";
}

}  // namespace
