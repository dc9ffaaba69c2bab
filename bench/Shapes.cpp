/*
 * Measures renderers that work out their own geometry: a line, a filled shape, particles and a
 * mesh. The benchmarks make one node with one renderer, change something in each round and pass it
 * to DrawOnce, which gathers it into a DrawList without painting. No engine is started here. The
 * nodes are destroyed by hand at the end, while the sprites and meshes they point to still exist.
 */
#include <benchmark/benchmark.h>

#include "engine/render/LineRenderer.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SpriteShape.h"

using namespace Engine;

namespace {

// What a renderer costs in a frame, without the graphics card.
void DrawOnce(Renderer& renderer) {
    // Shared by all calls, so its memory can be reused; Begin starts it over each time.
    static DrawList list;
    list.Begin(nullptr, {-62, -110, 124, 220}, {});
    renderer.Draw(list);
}

// A path as a finger draws it, smoothed, while its start is being erased.
void DrawLine(benchmark::State& state) {
    Node& node = Node::Create();
    LineRenderer& line = node.Add<LineRenderer>();
    std::vector<Vector3> points;
    for (int i = 0; i < state.range(0); ++i) {
        const float way = static_cast<float>(i) * 0.02f;
        // A winding curve within 50 to the sides and 90 up and down. With 200 points way ends at
        // 3.98, with 2000 at 39.98, so the longer line crosses itself many times.
        points.emplace_back(50 * std::sin(way), 90 * std::cos(way * 1.3f));
    }
    Gradient colors;
    // The second list is opacity with its place along the line: nothing up to 0.3, full from 0.5
    // to 0.97, and nothing again at the end.
    colors.SetKeys({{Color(), 0}, {Color(), 1}}, {{0, 0.3f}, {1, 0.5f}, {1, 0.97f}, {0, 1}});
    for (auto _ : state) {
        line.SetPoints(points);
        line.SetColors(colors);
        DrawOnce(line);
    }
    node.DestroyNow();
}
BENCHMARK(DrawLine)->Arg(200)->Arg(2000)->Unit(benchmark::kMicrosecond);

void RefillLiquid(benchmark::State& state) {
    Texture texture(Image::Blank(80, 24));
    const std::unique_ptr<Sprite> surface = Sprite::FromTexture(texture);
    Node& node = Node::Create();
    SpriteShape& shape = node.Add<SpriteShape>();
    shape.Profile().edges = {{45, 135, surface.get()}};
    Spline& outline = shape.Outline();
    outline.Insert(0, {-50, -30});
    // Two of the points are the lower corners, so 40 leaves 38 for the surface. The spacing
    // divides by count - 1, so the argument must be at least 4.
    const auto count = static_cast<size_t>(state.range(0)) - 2;
    for (size_t i = 0; i < count; ++i) {
        // Spreads the surface evenly from x = -50 at i = 0 to x = 50 at i = 37.
        SplinePoint point{{-50 + 100 * static_cast<float>(i) / static_cast<float>(count - 1), 0}};
        point.mode = TangentMode::Continuous;
        point.leftTangent = {-1, 0};
        point.rightTangent = {1, 0};
        outline.Insert(i + 1, point);
    }
    outline.Insert(count + 1, {50, -30});
    float time = 0;
    for (auto _ : state) {
        time += 0.1f;
        // Indices 1 and 38 are the ends of the surface and stay in place, so the liquid does not
        // leave its walls; only the 36 points between them move.
        for (size_t i = 2; i < count; ++i) {
            const float x = outline.At(i).position.x;
            outline.SetPosition(i, {x, 2 * std::sin(time + x * 0.3f)});
        }
        DrawOnce(shape);
    }
    node.DestroyNow();
}
BENCHMARK(RefillLiquid)->Arg(40)->Unit(benchmark::kMicrosecond);

void MoveAndDrawParticles(benchmark::State& state) {
    Node& node = Node::Create();
    ParticleSystem& system = node.Add<ParticleSystem>();
    system.SetLooping(true);
    system.Recipe().mostParticles = static_cast<int>(state.range(0));
    // A step of 1/60 asks for about 1667 new particles, far above the 500 allowed, so the system
    // should stay full while it is measured.
    system.Recipe().rate = 1e5f;
    system.Recipe().speed = {10, 40};
    system.Recipe().sizeOverLife = Curve::EaseInOut(0, 1, 1, 0);
    system.Recipe().colorOverLife = Gradient(Color(), Color(1, 0, 0, 0));
    for (auto _ : state) {
        system.Simulate(1.0f / 60, false, false);
        DrawOnce(system);
    }
    node.DestroyNow();
}
BENCHMARK(MoveAndDrawParticles)->Arg(500)->Unit(benchmark::kMicrosecond);

void DrawCoin(benchmark::State& state) {
    Mesh coin;
    Node& node = Node::Create();
    MeshRenderer& renderer = node.Add<MeshRenderer>();
    renderer.SetBody(&coin);
    float angle = 0;
    for (auto _ : state) {
        // Turns 3 degrees a round, so the renderer has a new rotation to work with each time.
        node.SetLocalEuler({0, angle += 3, 0});
        DrawOnce(renderer);
    }
    node.DestroyNow();
}
BENCHMARK(DrawCoin)->Unit(benchmark::kMicrosecond);

}  // namespace
