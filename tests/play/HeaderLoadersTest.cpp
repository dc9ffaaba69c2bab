#include "PlayTest.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameMode.h"
#include "game/types/WeaponType.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"

using namespace Trazzle;

namespace {

// The first level of the drawing mode is a boss, and nothing else is special.
class HeaderLoadersTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        for (int i = 0; i < Order().FindLevelsCount(GameMode::Draw); ++i) Level(i)->levelType = LevelType::Simple;
        Level(0)->levelType = LevelType::Boss;
    }
    static ILevelOrderService& Order() { return LevelsOrderServiceSelector::Select(GameMode::Draw); }
    static LevelHeader* Level(int index) { return LevelsContainer::GetSublevelHeader(Order(), GameMode::Draw, index); }
    static LevelHeader* Load(int index, GameMode scene = GameMode::None) {
        const auto loader = LevelHeaderLoaderCreator::CreateLoader(GameMode::Draw, scene, false);
        EXPECT_FALSE(loader->LoadedHeader());
        LevelHeader* header = loader->LoadHeader(GameMode::Draw, index, scene, WeaponType::None);
        EXPECT_EQ(loader->LoadedHeader(), header);
        return header;
    }
    static void AllowBosses(bool value) { RemoteValues().isBossLevelsEnabled = value; }
};

TEST_F(HeaderLoadersTest, TheBonusLevelOfItsChapterStandsInForABoss) {
    AllowBosses(true);
    EXPECT_EQ(Load(0), Level(0));
    AllowBosses(false);
    EXPECT_FALSE(Load(0));
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info),
              "Missing header loader. Mode = Draw, level type = Bonus, chapter index = 0");
    Level(2)->levelType = LevelType::Bonus;
    EXPECT_EQ(Load(0), Level(2));
    EXPECT_EQ(Load(1), Level(1));
}

TEST_F(HeaderLoadersTest, ASceneHasItsOwnLevel) {
    EXPECT_EQ(Load(3, GameMode::MenuScene), LevelsContainer::GetSceneHeader(GameMode::MenuScene));
    ForcemeterHeaderLoader forcemeter;
    EXPECT_EQ(forcemeter.LoadHeader(GameMode::Draw, 0, GameMode::MenuScene, WeaponType::None),
              LevelsContainer::GetSceneHeader(GameMode::ForcemeterScene));
}

}  // namespace
