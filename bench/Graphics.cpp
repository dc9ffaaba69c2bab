/*
 * Measures a level of sprites in two halves, and the upload of a large texture. BuildLevelDrawList
 * stays on the processor: the renderers write into a DrawList and Batches turns that into draw
 * calls. DrawLevel goes through Graphics and waits for the card. Both build the same Level, whose
 * destructor takes its nodes away again, since Renderer::All would otherwise hand them to the next
 * benchmark too.
 */
#include "engine/render/Graphics.h"

#include <epoxy/gl.h>

#include "Measured.h"
#include "engine/render/Batches.h"
#include "engine/render/GradientBackground.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/FrameLoop.h"

using namespace Engine;

namespace {

// A level's worth of pictures: sky, two hills across the view, and 40 objects on them.
class Level {
public:
    Level() {
        StartEngine();
        camera = &Node::Create("camera", &root).Add<Camera>();
        camera->Owner().Add<GradientBackground>().SetColors(Gradient(Color::Hex(0xd8f2ff), Color::Hex(0x5cc0f5)));
        // Orders -2 and -1 sort the two wide pictures before the objects, whose orders run from 0
        // to 4.
        Put("crate_wood", {0, -80}, -2, {130, 60});
        Put("crate_metal", {0, -70}, -1, {130, 60});
        const char* const pictures[] = {"crate_wood", "coin", "crate_metal"};
        for (int i = 0; i < 40; ++i) {
            // Scatters without chance, so that runs can be compared: x falls in -55 to 54 and y in
            // -100 to 99. For i = 3, 111 % 110 - 55 gives -54 and 183 % 200 - 100 gives 83.
            const Vector2 place(static_cast<float>(i * 37 % 110) - 55, static_cast<float>(i * 61 % 200) - 100);
            // Three pictures against five orders: as 3 and 5 share no factor, each order holds all
            // three pictures, which keeps the batching from being too easy.
            Put(pictures[i % 3], place, i % 5, {13, 13});
        }
    }
    ~Level() { root.DestroyNow(); }

    Camera* camera;

private:
    void Put(const std::string& picture, Vector2 place, int order, Vector2 size) {
        Node& node = Node::Create(picture, &root);
        node.SetLocalPosition(place);
        auto& renderer = node.Add<SpriteRenderer>();
        renderer.SetPicture(Assets::Load<Sprite>("art/props/" + picture));
        renderer.SetSortingOrder(order);
        renderer.SetMode(SpriteMode::Sliced);
        renderer.SetSize(size);
    }

    // Made before the constructor's body runs, which hangs the camera and the pictures below it.
    Node& root = Node::Create("level");
};

void BuildLevelDrawList(benchmark::State& state) {
    Level level;
    DrawList list;
    Batches batches;
    std::vector<PixelArea> covers;
    for (auto _ : state) {
        list.Begin(level.camera, level.camera->View(), level.camera->Projection());
        for (Renderer* renderer : Renderer::All()) renderer->Draw(list);
        // Emptied but not freed, so later rounds reuse its memory.
        covers.clear();
        batches.Build(list, covers);
        benchmark::DoNotOptimize(batches.Indices().data());
    }
    state.counters["calls"] = static_cast<double>(batches.Visible().size());
}
BENCHMARK(BuildLevelDrawList)->Unit(benchmark::kMicrosecond);

// With software in the place of a graphics card this is mostly the filling of pixels.
void DrawLevel(benchmark::State& state) {
    Level level;
    // One whole frame goes first, so that what is allocated only once is not counted in the
    // average.
    FrameLoop::RunFrame();
    Graphics::Refresh();
    Graphics::Paint();
    const int64_t before = AllocationCount();
    for (auto _ : state) {
        Graphics::Refresh();
        Graphics::Paint();
        // GL may return before the work is done; waiting here puts the drawing into the round that
        // asked for it.
        glFinish();
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
    state.counters["calls"] = Graphics::LastFrame().drawCalls;
}
BENCHMARK(DrawLevel)->Unit(benchmark::kMillisecond)->UseRealTime();

// A full page of pictures, from unpacked pixels to the card.
void FillTexture(benchmark::State& state) {
    StartEngine();
    Image page = Image::Blank(2048, 2048);
    // The cast keeps the low eight bits: i = 37 gives 259, stored as 3. As 7 is odd, all 256
    // values come up before the pattern repeats.
    for (size_t i = 0; i < page.pixels.size(); ++i) page.pixels[i] = static_cast<uint8_t>(i * 7);
    for (auto _ : state) {
        // Made and destroyed within the round, so letting go of the texture is timed as well.
        const Texture texture(page);
        glFinish();
        benchmark::DoNotOptimize(texture.Handle());
    }
}
BENCHMARK(FillTexture)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
