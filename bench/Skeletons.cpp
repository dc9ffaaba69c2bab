/*
 * Measures a frame of ten skeleton figures by calling Update and Draw on them directly, without
 * the frame loop. The time covers both calls, but the allocations are counted for Update alone.
 * The figures have no common parent, so they are kept in a list and destroyed one by one.
 */
#include "Measured.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"

using namespace Engine;

namespace {

// Ten figures, each with a body animation and a face over it: one frame of posing them and adding them to the picture.
void TenFigures(benchmark::State& state) {
    StartEngine();
    std::vector<SkeletonAnimation*> figures;
    for (int i = 0; i < 10; ++i) {
        auto& figure = Node::Create("figure").Add<SkeletonAnimation>();
        figure.SetData(Assets::Load<SkeletonData>("skeletons/enemy"));
        figure.SetInitialSkin("Red");
        // Data and skin are set before this, and the animation state is used only after it.
        figure.Initialize(true);
        // Odd figures stand idle and even ones dance, so five of each are posed. Track 1 plays
        // over this one.
        figure.State()->SetAnimation(0, i % 2 ? "idle" : "dance_floss", true);
        figure.State()->SetAnimation(1, "pain", true);
        figures.push_back(&figure);
    }
    int64_t allocations = 0;
    for (auto _ : state) {
        const int64_t before = AllocationCount();
        for (SkeletonAnimation* figure : figures) figure->Update(1 / 60.0f);
        allocations += AllocationCount() - before;
        // New in each round, so the growth of its memory is in the time, though not in the
        // allocation count.
        DrawList list;
        for (SkeletonAnimation* figure : figures) figure->Draw(list);
        benchmark::DoNotOptimize(list);
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations), benchmark::Counter::kAvgIterations);
    for (SkeletonAnimation* figure : figures) figure->Owner().DestroyNow();
}
BENCHMARK(TenFigures)->Unit(benchmark::kMicrosecond);

}  // namespace
