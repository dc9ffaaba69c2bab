#include <malloc.h>

#include "../Measured.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "game/modes/GameMode.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelHeaderLoaderCreator.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/LevelObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/order/LevelsContainer.h"

using namespace Trazzle;

namespace {

using Engine::Vector2;
using Record = std::shared_ptr<LevelObjectData>;

// The running game with a level as large as the largest: a background, five walls, a pool of acid, a laser
// that shines at a stone, and 33 crates of all kinds.
class LargeLevel {
public:
    explicit LargeLevel(int figures = 0, int crates = 33) {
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
        if (figures == 0) {
            Add(160, {-40, 85, 0});
            Add(123, {40, 85, 0});
        }
        // On the floors. Many also hang beside them, since what is outside of the field breaks.
        const bool areMany = crates > 70;
        const Vector2 first = areMany ? Vector2(-96, -141) : Vector2(-48, -51);
        const int across = areMany ? 13 : 7;
        for (int i = 0; i < (figures == 0 ? crates : 28); ++i) {
            const Vector2 place(static_cast<float>(i % across), static_cast<float>(i / across));
            Add(101 + i % 3, first + place * Vector2(16, areMany ? 25 : 30));
        }
        // Thin enemies, on the upper floor.
        for (int i = 0; i < figures; ++i) Add(12, {-45 + 10 * static_cast<float>(i), 60, 0});
        // In the place of the running level, whose shooter goes.
        Level& level = LevelsManager::Instance()->Level();
        body = LevelsContainer::GetLevelData(level.HeaderLoader()->LoadedHeader());
        body->levelObjectsData.swap(records);
        level.ClearObjects(Level::Objects(level.LevelObjects()));
        BeginAnew();
        RunFrames(120);
    }
    ~LargeLevel() { body->levelObjectsData.swap(records); }

    // As every new drawing does.
    static void BeginAnew() { LevelsManager::Instance()->Level().BeginAnew(); }

    template <class T>
    static std::vector<T*> All() {
        std::vector<T*> all;
        for (const auto& object : LevelsManager::Instance()->Level().LevelObjects()) {
            for (T* each : object->Owner().template GetAllBelow<T>()) all.push_back(each);
        }
        return all;
    }

private:
    void Add(int index, Engine::Vector3 position) {
        records.push_back(std::make_shared<LevelObjectData>());
        records.back()->index = index;
        records.back()->position = position;
    }

    std::vector<Record> records;  // while this lives, those of the running level
    LevelData* body = nullptr;
};

// With the crates of the largest level, and with four times as many.
void BeginOfANewDrawing(benchmark::State& state) {
    LargeLevel level(0, static_cast<int>(state.range()));
    for (auto _ : state) {
        level.BeginAnew();
        state.PauseTiming();
        RunFrames(1);
        state.ResumeTiming();
    }
}
BENCHMARK(BeginOfANewDrawing)->Arg(33)->Arg(132)->Unit(benchmark::kMicrosecond);

// Logic, physics, and the list of what to draw; without a window nothing is painted.
void IdleFrameOfALevel(benchmark::State& state) {
    LargeLevel level;
    const int64_t before = AllocationCount();
    for (auto _ : state) RunFrames(1);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(IdleFrameOfALevel)->Unit(benchmark::kMicrosecond);

// So many crates are thrown about.
void FrameWithMovingObjects(benchmark::State& state) {
    LargeLevel level(0, static_cast<int>(state.range()));
    Engine::Random random(1);
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 30 == 0) {
            state.PauseTiming();
            level.BeginAnew();
            RunFrames(1);
            for (auto* body : level.All<Engine::Rigidbody>())
                body->SetVelocity({random.Range(-60.0f, 60.0f), random.Range(0.0f, 60.0f)});
            state.ResumeTiming();
        }
        RunFrames(1);
    }
}
BENCHMARK(FrameWithMovingObjects)->Arg(10)->Arg(40)->Arg(160)->Unit(benchmark::kMicrosecond);

// Ten enemies, first on their feet, then falling.
void FrameWithFigures(benchmark::State& state) {
    LargeLevel level(10);
    for (auto _ : state) RunFrames(1);
}
BENCHMARK(FrameWithFigures)->Unit(benchmark::kMicrosecond);

void FrameWithFallingFigures(benchmark::State& state) {
    LargeLevel level(10);
    int frame = 0;
    for (auto _ : state) {
        if (frame++ % 60 == 0) {
            state.PauseTiming();
            level.BeginAnew();
            RunFrames(2);
            for (auto* target : level.All<LevelTarget>()) target->ApplyRagdoll();
            state.ResumeTiming();
        }
        RunFrames(1);
    }
}
BENCHMARK(FrameWithFallingFigures)->Unit(benchmark::kMicrosecond);

// From the finger's touch to the end of the flight: the first level, won.
void FrameOfAShot(benchmark::State& state) {
    { LargeLevel open; }
    auto& levels = *LevelsManager::Instance();
    int frame = 0;
    const auto touch = [](Engine::TouchPhase phase, Engine::Vector2 place) {
        const Engine::Vector3 screen = IngameCamera::Instance()->Camera()->WorldToScreen({place.x, place.y, 0});
        Engine::Input::FeedTouch(0, phase, screen.XY());
    };
    for (auto _ : state) {
        const int moment = frame++ % 150;
        if (moment == 0) {
            state.PauseTiming();
            levels.UnloadLevel();
            levels.LoadLevel(GameMode::Draw, 0);
            levels.PlayLevel();
            RunFrames(90);
            state.ResumeTiming();
        }
        constexpr Engine::Vector2 path[] = {{-32, -42}, {-20, -34}, {-5, -27}, {12, -27}, {28, -32}};
        if (moment < 5) touch(moment == 0 ? Engine::TouchPhase::Began : Engine::TouchPhase::Moved, path[moment]);
        if (moment == 5) touch(Engine::TouchPhase::Ended, path[4]);
        RunFrames(1);
    }
}
BENCHMARK(FrameOfAShot)->Unit(benchmark::kMicrosecond);

// What the running game holds with this level painted, in megabytes.
void MemoryOfALevel(benchmark::State& state) {
    LargeLevel level(10);
    for (auto _ : state) Engine::Graphics::Paint();
    constexpr double mega = 1 << 20;
    state.counters["heap"] = static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / mega;
    state.counters["textures"] = static_cast<double>(Engine::Texture::BytesInUse()) / mega;
}
BENCHMARK(MemoryOfALevel)->Iterations(1);

}  // namespace
