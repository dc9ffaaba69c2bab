#include "../Measured.h"
#include "engine/base/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "levels/flow/LevelsManager.h"
#include "levels/objects/base/LevelObject.h"

using namespace Trazzle;

namespace {

using Record = std::shared_ptr<LevelObjectData>;

void RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        Engine::Clock::Advance(1.0 / 60);
        Engine::FrameLoop::RunFrame();
    }
}

// The running game with a level as large as the largest: a background, five walls, a pool of acid, a laser
// that shines at a stone, and 33 crates of all kinds.
class LargeLevel {
public:
    LargeLevel() {
        static const bool isOpen = [] {
            StartEngine();
            ApplicationManager::OpenFirstScene();
            RunFrames(180);
            return true;
        }();
        benchmark::DoNotOptimize(isOpen);
        Add(3, {});
        for (int i = 0; i < 5; ++i) {
            Add(1, {0, -60 + 30.0f * static_cast<float>(i), 0});
            records.back()->additionalInfo =
                R"({"monolithPointsData": [{"pointIndex": 0, "pointPosition": {"x": -60}}, {"pointIndex": 1, "pointPosition": {"x": 60}},
                {"pointIndex": 2, "pointPosition": {"x": 60, "y": -6}}, {"pointIndex": 3, "pointPosition": {"x": -60, "y": -6}}]})";
        }
        Add(151, {0, -80, 0});
        records.back()->additionalInfo = R"({"size": {"x": 120, "y": 20}, "type": 1})";
        Add(160, {-40, 85, 0});
        Add(123, {40, 85, 0});
        for (int i = 0; i < 33; ++i)
            Add(101 + i % 3, {-48 + 16 * static_cast<float>(i % 7), -51 + 30 * static_cast<float>(i / 7), 0});
        Rebuild();
        RunFrames(120);
    }

    // What the start of a new drawing does.
    void Rebuild() {
        Level& level = LevelsManager::Instance()->Level();
        level.ClearObjects(Level::Objects(level.LevelObjects()));
        for (const Record& record : records) level.CreateObject(record);
        for (const auto& object : Level::Objects(level.LevelObjects())) level.StartObject(*object, level.Owner());
    }

private:
    void Add(int index, Engine::Vector3 position) {
        records.push_back(std::make_shared<LevelObjectData>());
        records.back()->index = index;
        records.back()->position = position;
    }

    std::vector<Record> records;
};

void RebuildForANewDrawing(benchmark::State& state) {
    LargeLevel level;
    for (auto _ : state) {
        level.Rebuild();
        state.PauseTiming();
        RunFrames(1);
        state.ResumeTiming();
    }
}
BENCHMARK(RebuildForANewDrawing)->Unit(benchmark::kMicrosecond);

// Logic, physics, and the list of what to draw; without a window nothing is painted.
void IdleFrameOfALevel(benchmark::State& state) {
    LargeLevel level;
    const int64_t before = AllocationCount();
    for (auto _ : state) RunFrames(1);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(IdleFrameOfALevel)->Unit(benchmark::kMicrosecond);

}  // namespace
