#include "LevelPlayTest.h"
#include "engine/render/SpriteRenderer.h"
#include "levels/objects/base/LevelTarget.h"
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
    static void Load(int level) {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, level);
        PlayLoaded();
    }
    // What grows on the ground, and what lies in it.
    static std::vector<Engine::Rect> Decor() {
        std::vector<Engine::Rect> areas;
        for (const auto* picture : Engine::Scene::FindAll<Engine::SpriteRenderer>()) {
            const Engine::Node* parent = picture->Owner().Parent();
            if (parent && parent->Name() == "Decor") areas.push_back(picture->Bounds());
        }
        return areas;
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
    Load(LevelOf(GetParam()));
    const auto before = Scenery();
    EXPECT_GE(before.size(), 2u);
    Film(Engine::Format("place_{0:D2}", GetParam() + 1), 3, 2.3);
    EXPECT_NE(Scenery(), before);
}

TEST_P(PlacesTest, ALevelIsDecoratedBesideItsFiguresAndAlwaysAlike) {
    const int first = LevelOf(GetParam());
    for (int level = first; level < first + 5; ++level) {
        Load(level);
        const auto decor = Decor();
        EXPECT_FALSE(decor.empty());
        for (const auto& object : Level().LevelObjects()) {
            if (!dynamic_cast<const LevelTarget*>(object.Get())) continue;
            const Engine::Vector2 feet = object->Owner().Position().XY();
            for (const Engine::Rect& area : decor) EXPECT_FALSE(area.Overlaps({feet.x - 8, feet.y + 2, 16, 28}));
        }
        Load(level);
        EXPECT_EQ(Decor(), decor);
    }
    LevelsManager::Instance()->UnloadLevel();
    EXPECT_TRUE(Decor().empty());
}
INSTANTIATE_TEST_SUITE_P(Chapters, PlacesTest, testing::Range(0, 12));

}  // namespace
