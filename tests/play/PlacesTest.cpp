#include "LevelPlayTest.h"
#include "engine/render/SpriteRenderer.h"
#include "levels/objects/visual/BackgroundVisualObject.h"

using namespace Trazzle;

namespace {

class PlacesTest : public LevelPlayTest, public testing::WithParamInterface<int> {
protected:
    PlacesTest() : LevelPlayTest(1) {}

    // The first level of a chapter; -1 when it has none.
    static int LevelOf(int chapter) {
        const auto& order = GameServices::Instance()->LevelOrderService();
        for (int i = 0; i < order.FindLevelsCount(GameMode::Draw); ++i)
            if (order.FindDataWithoutOverflowCheck(GameMode::Draw, i)->ChapterIndex == chapter) return i;
        return -1;
    }
    // Pictures by name, and where they are.
    static std::map<std::string, Engine::Matrix> Scenery() {
        std::map<std::string, Engine::Matrix> found;
        for (const auto& object : Level().LevelObjects()) {
            if (!dynamic_cast<BackgroundVisualObject*>(object.Get())) continue;
            for (const auto* picture : object->Owner().GetAllBelow<Engine::SpriteRenderer>())
                found[picture->Picture()->Path() + picture->Owner().Name()] = picture->Owner().World();
        }
        return found;
    }
};

TEST_P(PlacesTest, SomethingMovesInThePlaceOfAChapter) {
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, LevelOf(GetParam()));
    PlayLoaded();
    const auto before = Scenery();
    EXPECT_GE(before.size(), 2u);
    Film(Engine::Format("place_{0:D2}", GetParam() + 1), 3, 2.3);
    EXPECT_NE(Scenery(), before);
}
INSTANTIATE_TEST_SUITE_P(Chapters, PlacesTest, testing::Range(0, 12));

}  // namespace
