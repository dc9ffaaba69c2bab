#include "EngineTest.h"
#include "engine/render/SpriteShape.h"

using namespace Engine;

namespace {

// Two kinds of strips, 2 units thick, outside the outline: one for what faces up, one for the rest.
class SpriteShapeTest : public EngineTest {
protected:
    SpriteShapeTest() { profile.edges = {{130, 410, side.get()}, {50, 130, top.get()}}; }
    std::unique_ptr<Sprite> Strip() const {
        return std::make_unique<Sprite>(
            texture.get(),
            Sprite::Description{.area = {0, 0, 40, 20}, .size = {40, 20}, .offset = {}, .pivot = {0.5f, 0}});
    }
    Rect Around(const ShapeStrip::Part& part) const {
        Rect around(part.corners[0].position.x, part.corners[0].position.y, 0, 0);
        for (const ShapeStrip::Corner& corner : part.corners)
            around = around.Around({corner.position.x, corner.position.y, 0, 0});
        return around;
    }
    void Build(const Spline& outline) {
        std::vector<Spline::Sample> samples;
        outline.SampleInto(samples);
        strip.Build(samples, outline.IsOpen(), profile);
    }
    static Spline Through(std::initializer_list<Vector2> points) {
        Spline outline;
        for (Vector2 point : points) outline.Insert(outline.Count(), point);
        return outline;
    }

    std::unique_ptr<Texture> texture = std::make_unique<Texture>(Image::Blank(40, 20));
    std::unique_ptr<Sprite> side = Strip();
    std::unique_ptr<Sprite> top = Strip();
    ShapeProfile profile;
    ShapeStrip strip;
};

TEST_F(SpriteShapeTest, LaysEachStripWhereItsEdgesFaceAndClosesTheCorners) {
    Build(Through({{0, 0}, {0, 20}, {30, 20}, {30, 0}}));
    const Rect sides = Around(strip.Parts()[0]);
    EXPECT_NEAR(sides.x, -2, 0.01f);
    EXPECT_NEAR(sides.Max().x, 32, 0.01f);
    EXPECT_NEAR(sides.y, -2, 0.01f);
    EXPECT_NEAR(sides.Max().y, 22, 0.2f) << "the upper strip goes on into the corner";
    const Rect grass = Around(strip.Parts()[1]);
    EXPECT_NEAR(grass.y, 20, 0.01f);
    EXPECT_NEAR(grass.Max().y, 22, 0.01f);
    EXPECT_NEAR(grass.x, -1, 0.1f) << "and the lower one ends below it";
}

TEST_F(SpriteShapeTest, InAnInnerCornerTheLowerStripEndsWhereTheOtherBegins) {
    Build(Through({{0, 0}, {0, 30}, {10, 30}, {10, 10}, {40, 10}, {40, 0}}));
    float lowest = 100;
    for (const ShapeStrip::Corner& corner : strip.Parts()[1].corners) {
        if (corner.position.y < 20) lowest = std::min(lowest, corner.position.x);
    }
    EXPECT_NEAR(lowest, 12, 0.2f);
}

// Anything a level or a moving surface may hand in: no vertex may leave the neighbourhood of its outline.
TEST_F(SpriteShapeTest, KeepsToTheOutline) {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    const Spline outlines[] = {Through({}),
                               Through({{1, 1}}),
                               Through({{0, 0}, {10, 0}}),
                               Through({{0, 0}, {0, 0}, {0, 10}, {0, 10}, {10, 10}, {0, 0}}),
                               Through({{0, 0}, {10, 0}, {0, 0}, {10, 0}}),
                               Through({{0, 0}, {10, 0.001f}, {0, 0.002f}}),
                               Through({{0, 0}, {5, 10}, {none, none}, {10, 0}})};
    for (Spline outline : outlines) {
        for (const bool isOpen : {false, true}) {
            outline.SetOpen(isOpen);
            Build(outline);
            for (const ShapeStrip::Part& part : strip.Parts()) {
                for (const ShapeStrip::Corner& corner : part.corners) {
                    ASSERT_TRUE(std::abs(corner.position.x) < 30 && std::abs(corner.position.y) < 30);
                    ASSERT_TRUE(std::isfinite(corner.uv.x));
                }
            }
        }
    }
}

TEST_F(SpriteShapeTest, CurvesGetAsManyPointsAsTheyNeed) {
    Spline outline = Through({{0, 0}, {10, 0}, {20, 0}});
    outline.SetOpen(true);
    for (size_t i = 0; i < 3; ++i) {
        outline.SetMode(i, TangentMode::Continuous);
        outline.SetLeftTangent(i, {-3, 0});
        outline.SetRightTangent(i, {3, 0});
    }
    std::vector<Spline::Sample> samples;
    outline.SampleInto(samples);
    EXPECT_EQ(samples.size(), 3u) << "still water is straight";
    const uint32_t version = outline.Version();
    outline.SetPosition(1, {10, 4});
    EXPECT_GT(outline.Version(), version);
    outline.SampleInto(samples);
    EXPECT_GT(samples.size(), 8u);
    for (size_t i = 1; i < samples.size(); ++i) EXPECT_GT(samples[i].position.x, samples[i - 1].position.x);
}

}  // namespace
