/*
 * Times a level of sprites drawn from random pixels, once up to the finished batches and once
 * through a whole Graphics::DrawFrame. Here Level starts the engine itself and stops it in its
 * destructor, so each run of a benchmark has an engine of its own. It sets no content folder and
 * makes its three textures and their sprites by hand. Starting and stopping lie outside the loops
 * and are not timed.
 */
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include "engine/Application.h"
#include "engine/render/Batches.h"
#include "engine/render/GradientBackground.h"
#include "engine/render/Graphics.h"
#include "engine/render/SpriteRenderer.h"

using namespace Engine;

namespace {

// A level's worth of pictures: sky, two hills across the view, and 40 objects on them.
class Level {
public:
    Level() {
        Application::Options options;
        options.isUnseen = true;
        options.dataFolder = "/tmp/trazzle-bench";
        Application::Start(options);
        camera = &Node::Create("camera").Add<Camera>();
        camera->Owner().Add<GradientBackground>().SetColors(Gradient(Color::Hex(0xd8f2ff), Color::Hex(0x5cc0f5)));
        // Sprites are added in the order of the pages, so one index serves for both.
        for (auto& page : pages) {
            page = std::make_unique<Texture>(Noise());
            sprites.push_back(Sprite::FromTexture(*page));
        }
        // Order 10 sorts these two after the objects, whose orders run from 0 to 4.
        for (int i = 0; i < 2; ++i) Put(0, {0, -60}, 10, {130, 60});
        // Fixed places, so that runs can be compared. Object 4 gets page 1, order 4, x = 148 % 110
        // - 55 = -17 and y = 244 % 200 - 100 = -56.
        for (int i = 0; i < 40; ++i) Put(i % 3, {float(i * 37 % 110) - 55, float(i * 61 % 200) - 100}, i % 5, {13, 13});
    }
    ~Level() {
        // Sprites go before the textures they were made from, and both before the engine stops.
        // Left to the members' own destructors, they would outlive Application::Stop.
        sprites.clear();
        for (auto& page : pages) page = nullptr;
        Application::Stop();
    }

    Camera* camera;

private:
    static Image Noise() {
        Image image = Image::Blank(128, 128);
        // The cast keeps the lowest eight bits of each random number.
        for (uint8_t& byte : image.pixels) byte = static_cast<uint8_t>(Random::Shared().Next());
        return image;
    }
    void Put(int page, Vector2 place, int order, Vector2 size) {
        Node& node = Node::Create("object");
        node.SetLocalPosition(place);
        auto& renderer = node.Add<SpriteRenderer>();
        renderer.SetPicture(sprites[static_cast<size_t>(page)].get());
        renderer.SetSortingOrder(order);
        renderer.SetMode(SpriteMode::Sliced);
        renderer.SetSize(size);
    }

    std::unique_ptr<Texture> pages[3];
    std::vector<std::unique_ptr<Sprite>> sprites;
};

void BuildDrawList(benchmark::State& state) {
    Level level;
    DrawList list;
    Batches batches;
    for (auto _ : state) {
        list.Begin(level.camera, level.camera->View(), level.camera->Projection());
        for (Renderer* renderer : Renderer::All()) renderer->Draw(list);
        batches.Build(list);
        benchmark::DoNotOptimize(batches.Indices().data());
    }
    // Taken from the last round; the level does not change between rounds.
    state.counters["calls"] = static_cast<double>(batches.Visible().size());
}
BENCHMARK(BuildDrawList)->Unit(benchmark::kMicrosecond);

void DrawLevel(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        Graphics::DrawFrame();
        // Waits for the card, so that a round includes its own drawing and not just the handing
        // over of commands.
        glFinish();
    }
    state.counters["calls"] = Graphics::LastFrame().drawCalls;
}
BENCHMARK(DrawLevel)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
