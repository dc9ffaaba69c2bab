#include "EngineTest.h"
#include "game/SceneActorLifecycle.h"
#include "presentation/utility/CurvedLineRenderer.h"

using namespace Trazzle;
using Points = CurvedLineRenderer::Points;

class CurvedLineRendererTest : public EngineTest {
protected:
    CurvedLineRendererTest() : line(Engine::Node::Create("line").Add<Engine::LineRenderer>()) {}

    Engine::LineRenderer& line;
    CurvedLineRenderer curve{&line, 0.3f};
};

TEST_F(CurvedLineRendererTest, AddsPointsWhereThereIsRoomForThem) {
    curve.SetPoints({{0, 0, 0}, {1, 0, 0}, {1.5f, 0, 0}});
    curve.Draw();
    ASSERT_EQ(line.PointCount(), 5u);
    EXPECT_EQ(line.Points()[0], Engine::Vector3(0, 0, 0));
    EXPECT_LT(line.Points()[1].x, line.Points()[2].x);
    EXPECT_EQ(line.Points()[3], Engine::Vector3(1, 0, 0));
    EXPECT_EQ(line.Points()[4], Engine::Vector3(1.5f, 0, 0));
}

TEST_F(CurvedLineRendererTest, TurnsSmoothly) {
    curve.SetPoints({{0, 0, 0}, {10, 10, 0}, {20, 0, 0}});
    curve.Draw();
    float sharpest = 1;
    for (size_t i = 1; i + 1 < line.PointCount(); ++i) {
        const Engine::Vector3 before = (line.Points()[i] - line.Points()[i - 1]).Normalized();
        const Engine::Vector3 after = (line.Points()[i + 1] - line.Points()[i]).Normalized();
        sharpest = std::min(sharpest, Dot(before, after));
    }
    EXPECT_GT(sharpest, 0.98f);
}

TEST_F(CurvedLineRendererTest, DrawsOnlyWhatChangesAndOnlyMeanwhile) {
    SceneActorLifecycle::Initialize();
    const Points points{{1, 2, 0}};
    curve.StartDrawing();
    curve.SetPoints(points);
    Frames(1);
    EXPECT_EQ(curve.VertexPositions(), points);

    line.Clear();
    curve.SetPoints(points);
    Frames(1);
    EXPECT_EQ(line.PointCount(), 0u) << "the same points are drawn once";

    curve.FinishDrawing();
    curve.SetPoints({{3, 4, 0}});
    Frames(1);
    EXPECT_EQ(line.PointCount(), 0u);
}
