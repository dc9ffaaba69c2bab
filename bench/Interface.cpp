/*
 * Measures a canvas of a hundred buttons in three states: unchanged, with one cell switched on or
 * off, and built from nothing. BuildScreen makes the screen and returns its Canvas, and the caller
 * has to destroy the canvas's owner. Draw gathers the canvas into a DrawList, which is kept across
 * rounds in the first two benchmarks; no pixels are drawn.
 */
#include "Measured.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/UiText.h"

using namespace Engine;

namespace {

// A full screen: a hundred buttons with a label each, in a grid.
Canvas& BuildScreen() {
    Node& node = Node::Create("screen");
    auto& canvas = node.Add<Canvas>();
    const auto* button = Assets::Load<Template>("ui/button");
    Node& cells = Node::Create("cells", &node);
    auto& grid = cells.Add<GridLayoutGroup>();
    // A row has room for ten cells: 10 * 110 + 9 * 10 = 1190 fits into 1242, while eleven would
    // need 1310.
    RectTransform::Of(cells).SetSizeDelta({1242, 2208});
    grid.SetCellSize({110, 100});
    grid.SetSpacing({10, 10});
    // The button template must have a "Label" with a UiText, as neither result is checked.
    for (int i = 0; i < 100; ++i) Instantiate(button->Root(), &cells).Find("Label")->Get<UiText>()->SetText("PLAY");
    return canvas;
}

void Draw(Canvas& canvas, DrawList& list) {
    list.Begin(nullptr, {0, 0, 540, 960}, {});
    canvas.Draw(list);
}

// What an idle frame asks of it, without the graphics card.
void DrawnScreen(benchmark::State& state) {
    StartEngine();
    Canvas& canvas = BuildScreen();
    DrawList list;
    // The first drawing of a new screen does work that an idle frame does not, so it is done
    // before the loop.
    Draw(canvas, list);
    int64_t allocations = 0;
    for (auto _ : state) {
        const int64_t before = AllocationCount();
        Canvas::FitAll();
        Draw(canvas, list);
        allocations += AllocationCount() - before;
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations), benchmark::Counter::kAvgIterations);
    canvas.Owner().DestroyNow();
}
BENCHMARK(DrawnScreen)->Unit(benchmark::kMicrosecond);

// A cell changes, so everything is placed and gathered anew.
void ChangedScreen(benchmark::State& state) {
    StartEngine();
    Canvas& canvas = BuildScreen();
    DrawList list;
    // The first button: child 0 of the screen is the grid, and child 0 of the grid is its first
    // cell.
    Node& cell = canvas.Owner().Child(0).Child(0);
    for (auto _ : state) {
        // Flips at each round, so there is a change every time and the screen swings between 99
        // and 100 active buttons.
        cell.SetActive(!cell.IsActiveSelf());
        Draw(canvas, list);
    }
    canvas.Owner().DestroyNow();
}
BENCHMARK(ChangedScreen)->Unit(benchmark::kMicrosecond);

void BuiltScreen(benchmark::State& state) {
    StartEngine();
    for (auto _ : state) {
        Canvas& canvas = BuildScreen();
        benchmark::DoNotOptimize(canvas.Owner().Child(0).Child(99).Position());
        // Inside the timing, so the figure covers taking the screen down too. Without it the
        // screens would pile up from round to round.
        Discard(canvas.Owner());
    }
}
BENCHMARK(BuiltScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
