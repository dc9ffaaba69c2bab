#include <cmath>

#include "LevelPlayTest.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/render/Graphics.h"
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
    struct Outlines {
        int all = 0;
        int clear = 0;
    };
    // Looks along the left edges of all figures. Either their ink or the colour inside it has to be three times as
    // light or dark as what is behind them.
    static Outlines Measure() {
        constexpr double wanted = 3;
        constexpr int inside = 12, outside = 2;  // pixels
        const Engine::Image shown = Engine::Graphics::Picture();
        std::vector<Engine::SkeletonAnimation*> figures;
        for (const auto& object : Level().LevelObjects()) {
            if (!dynamic_cast<const LevelTarget*>(object.Get())) continue;
            for (auto* part : object->Owner().GetAllBelow<Engine::SkeletonAnimation>()) figures.push_back(part);
        }
        for (auto* part : figures) part->SetEnabled(false);
        const Engine::Image behind = Engine::Graphics::Picture();
        for (auto* part : figures) part->SetEnabled(true);
        const auto isFigure = [&](int x, int y) {
            return !std::equal(shown.At(x, y), shown.At(x, y) + 3, behind.At(x, y));
        };
        Outlines found;
        for (int y = 0; y < shown.height; ++y) {
            for (int x = outside; x < shown.width - inside; ++x) {
                if (!isFigure(x, y) || isFigure(x - 1, y) || !isFigure(x + inside, y)) continue;
                const double back = Light(behind.At(x - outside, y));
                double most = 1;
                for (int step = 0; step < inside; ++step) {
                    const double light = Light(shown.At(x + step, y));
                    most = std::max(most, std::max(light, back) / std::min(light, back));
                }
                ++found.all;
                found.clear += most >= wanted;
            }
        }
        return found;
    }
    // As eyes weigh it, with what a screen reflects.
    static double Light(const uint8_t* pixel) {
        const auto linear = [](uint8_t value) { return std::pow(value / 255.0, 2.2); };
        return 0.2126 * linear(pixel[0]) + 0.7152 * linear(pixel[1]) + 0.0722 * linear(pixel[2]) + 0.05;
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
TEST_P(PlacesTest, EverybodyStandsOutFromWhatIsBehindHim) {
    const auto& order = GameServices::Instance()->LevelOrderService();
    const auto levelAt = [&order](int i) { return order.FindDataWithoutOverflowCheck(GameMode::Draw, i); };
    for (int i = LevelOf(GetParam()); i < order.FindLevelsCount(GameMode::Draw); ++i) {
        if (levelAt(i)->ChapterIndex != GetParam()) break;
        const std::string name = levelAt(i)->NameId;
        Load(i);
        Play(1.5);  // banners go
        const Outlines outlines = Measure();
        EXPECT_GT(outlines.clear, 0.7 * outlines.all)
            << name << ": " << 100 * outlines.clear / std::max(outlines.all, 1) << " %";
        Film(Engine::Format("stage_{0:D3}_{1}", i, name), 1, 0);
    }
}
INSTANTIATE_TEST_SUITE_P(Chapters, PlacesTest, testing::Range(0, 12));

}  // namespace
