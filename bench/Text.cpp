#include "Measured.h"
#include "engine/text/TextLayout.h"

using namespace Engine;

namespace {

// A screen's worth of labels, drawn as they were in the frame before.
void FortyLabels(benchmark::State& state) {
    StartEngine();
    std::vector<TextLayout> labels(40);
    for (TextLayout& label : labels) label.Set("COMPLETE 1 250", {}, {600, 100});
    const TextLook look{.outlineWidth = 0.07f};
    DrawList list;
    for (auto _ : state) {
        list = {};
        for (TextLayout& label : labels) {
            label.Set("COMPLETE 1 250", {}, {600, 100});
            label.Emit(list, {}, {}, {}, look);
        }
        benchmark::DoNotOptimize(list);
    }
}
BENCHMARK(FortyLabels)->Unit(benchmark::kMicrosecond);

// A counter that counts up.
void ChangedLabel(benchmark::State& state) {
    StartEngine();
    TextLayout label;
    int value = 0;
    for (auto _ : state) label.Set(std::to_string(++value % 100'000), {.minSize = 20}, {200, 100});
}
BENCHMARK(ChangedLabel)->Unit(benchmark::kMicrosecond);

// The first sight of a character: its distances are measured and laid onto a page.
void NewGlyph(benchmark::State& state) {
    StartEngine();
    char32_t character = static_cast<char32_t>(state.range(0));
    for (auto _ : state) Font::Default()->Find(character++);
}
BENCHMARK(NewGlyph)->Arg('A')->Iterations(50)->Unit(benchmark::kMicrosecond);
BENCHMARK(NewGlyph)->Arg(0x5929)->Iterations(300)->Unit(benchmark::kMicrosecond);

}  // namespace
