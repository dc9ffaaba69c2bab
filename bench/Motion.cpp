/*
 * Measures one frame of tweens and one of animators by raising just their phase of the frame loop,
 * so other phases add nothing to the time. Run is shared by both: it steps the phase by a sixtieth
 * of a second per round and reports the average number of allocations. The benchmarks first build
 * the nodes and motions, which must not come to an end while Run is measuring, and destroy the
 * root afterwards.
 */
#include "Measured.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/FrameLoop.h"
#include "engine/storage/ContentReader.h"

using namespace Engine;

namespace {

void Run(benchmark::State& state, Phase phase) {
    int64_t allocations = 0;
    for (auto _ : state) {
        // Read anew in each round, so that only allocations made within the phase are added.
        const int64_t before = AllocationCount();
        FrameLoop::At(phase).Raise(1 / 60.0f);
        allocations += AllocationCount() - before;
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations), benchmark::Counter::kAvgIterations);
}

// Coins, bars and shakes all at once, a third of them in sequences.
void ThreeHundredTweens(benchmark::State& state) {
    StartEngine();
    Node& root = Node::Create("tweens");
    for (int i = 0; i < 100; ++i) {
        Node& node = Node::Create("coin", &root);
        // Three motions on each of 100 nodes make the 300, with the sequence counted as one. All
        // repeat endlessly, so the load stays the same however many rounds are run.
        Tweens::Move(node, {10, 20}, 0.9f).Loops(Endless, LoopType::Yoyo);
        Tweens::Turn(node, {0, 360, 0}, 2).Ease(Ease::Linear).Loops(Endless, LoopType::Incremental);
        // One pass lasts 0.4 + 0.3 = 0.7 and ends at scale 1.
        Tweens::Sequence()
            .Append(Tweens::Scale(node, 1.5f, 0.4f).Ease(Ease::OutElastic))
            .Append(Tweens::Scale(node, 1, 0.3f))
            .Loops(Endless);
    }
    Run(state, Phase::Tweens);
    root.DestroyNow();
}
BENCHMARK(ThreeHundredTweens)->Unit(benchmark::kMicrosecond);

// Twenty animators: half of them move three fields each, the others stand in their last pose.
void TwentyAnimators(benchmark::State& state) {
    StartEngine();
    Node& root = Node::Create("animators");
    auto& controller = static_cast<AnimatorController&>(Assets::Add("bench", std::make_unique<AnimatorController>()));
    // "Rest" has no clip and leaves for "Go" on the trigger. The clip's keys end at 1 and its
    // values join up there: scale returns to 1, position.y to 0, and 360 degrees look like 0, so
    // looping shows no jump.
    ContentReader::Read("bench", R"({
        "triggers": ["Go"],
        "states": [{"name": "Rest", "transitions": [{"to": "Go", "when": ["Go"]}]}, {"name": "Go", "clip": "go"}],
        "clips": {"go": {"loop": true, "tracks": [
            {"field": "scale", "keys": [[0, 1], [0.5, 1.2], [1, 1]]},
            {"target": "child", "field": "position.y", "keys": [[0, 0], [0.5, 10], [1, 0]]},
            {"target": "child", "field": "rotation", "keys": [[0, 0], [1, 360]]}]}}})",
                        controller);
    for (int i = 0; i < 20; ++i) {
        Node& node = Node::Create("node", &root);
        // Two of the tracks look for a node by the name "child", so it has to be there under each
        // animator.
        Node::Create("child", &node);
        auto& animator = node.Add<Animator>();
        animator.SetController(&controller);
        // Even numbers get the trigger, so ten animators play the clip and ten remain in "Rest".
        if (i % 2 == 0) animator.SetTrigger("Go");
    }
    // One whole frame before measuring lets the animators act on their triggers, so the change of
    // state is not part of the figure.
    FrameLoop::RunFrame();
    Run(state, Phase::Animate);
    root.DestroyNow();
}
BENCHMARK(TwentyAnimators)->Unit(benchmark::kMicrosecond);

}  // namespace
