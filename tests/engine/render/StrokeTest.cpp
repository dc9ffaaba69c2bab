#include "EngineTest.h"
#include "engine/render/StrokeMesh.h"
#include "engine/render/TrailRenderer.h"

using namespace Engine;

namespace {

constexpr StrokeMesh::Style style{
    .cornerSteps = 8, .isRoundAtStart = true, .isRoundAtEnd = true, .pixel = 0.25f, .depth = 0};

std::vector<StrokeMesh::Point> Along(const std::vector<Vector2>& places) {
    std::vector<StrokeMesh::Point> points;
    for (Vector2 place : places) points.push_back({place, 2, 0xffffffff, 0});
    return points;
}

// How far a place is from the middle line in the nearest triangle over it, in half widths; 9 where there is none.
float DistanceAt(const StrokeMesh& mesh, Vector2 place) {
    const auto area = [](Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - a); };
    float nearest = 9;
    for (size_t i = 0; i < mesh.Indices().size(); i += 3) {
        const Vertex* corners[3];
        for (size_t k = 0; k < 3; ++k) corners[k] = &mesh.Vertices()[mesh.Indices()[i + k]];
        const Vector2 a = corners[0]->position.XY(), b = corners[1]->position.XY(), c = corners[2]->position.XY();
        const float whole = area(a, b, c);
        if (whole == 0) continue;
        const float u = area(place, b, c) / whole, v = area(a, place, c) / whole, w = 1 - u - v;
        if (std::min({u, v, w}) < -1e-4f) continue;
        nearest = std::min(nearest, corners[0]->extra.x * u + corners[1]->extra.x * v + corners[2]->extra.x * w);
    }
    return nearest;
}

TEST(StrokeMesh, HasNoGapAroundSharpTurns) {
    StrokeMesh mesh;
    const std::vector<Vector2> turns[] = {{{0, 0}, {10, 0}, {10, 10}},
                                          {{0, 0}, {10, 0}, {10, -10}},
                                          {{0, 0}, {10, 0}, {0, 1}},
                                          {{0, 0}, {10, 0}, {0, 0}}};
    for (const std::vector<Vector2>& places : turns) {
        mesh.Build(Along(places), style);
        for (int degrees = 0; degrees < 360; degrees += 5) {
            const Vector2 rim = places[1] + Rotated({1.9f, 0}, static_cast<float>(degrees));
            EXPECT_LE(DistanceAt(mesh, rim), 1) << degrees;
        }
    }
}

TEST(StrokeMesh, TakesWhateverAFingerDraws) {
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    StrokeMesh mesh;
    for (const std::vector<Vector2>& places : std::vector<std::vector<Vector2>>{
             {}, {{1, 1}}, {{1, 1}, {1, 1}, {1, 1}}, {{1, 1}, {none, 2}}, {{1, 1}, {1, 1.0001f}}}) {
        mesh.Build(Along(places), style);
        EXPECT_TRUE(mesh.Indices().empty());
    }
    std::vector<Vector2> scribble;
    for (int i = 0; i < 20000; ++i)
        scribble.push_back(Rotated({static_cast<float>(i % 7) * 3, 0}, static_cast<float>(i * 77 % 360)));
    scribble[50] = {none, none};
    mesh.Build(Along(scribble), style);
    EXPECT_GT(mesh.Indices().size(), 1000u);
    ASSERT_LT(mesh.Vertices().size(), 65536u);
    for (const Vertex& vertex : mesh.Vertices())
        ASSERT_TRUE(std::isfinite(vertex.position.x + vertex.position.y + vertex.extra.x + vertex.extra.y));
}

using TrailTest = EngineTest;

TEST_F(TrailTest, ForgetsTheWayAfterItsTime) {
    Node& node = Node::Create();
    TrailRenderer& trail = node.Add<TrailRenderer>();
    trail.SetTime(0.5f);
    trail.SetWidth(2);
    for (int i = 0; i < 60; ++i) {
        node.SetPosition({static_cast<float>(i), 0, 0});
        Frames(1);
    }
    EXPECT_NEAR(trail.Bounds().width, 30 + 2, 1.5f) << "half a second of the way";
    Play(0.25);
    EXPECT_NEAR(trail.Bounds().width, 15 + 2, 1.5f) << "the end comes up behind the standing node";
    Play(0.5);
    EXPECT_NEAR(trail.Bounds().width, 2, 0.1f);
    node.SetPosition({500, 0, 0});
    trail.Clear();
    Frames(1);
    EXPECT_NEAR(trail.Bounds().width, 2, 0.1f);
}

}  // namespace
