#include "../Measured.h"
#include "game/ApplicationManager.h"
#include "game/modes/GameMode.h"
#include "levels/flow/LevelsManager.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;

namespace {

// With its scene, and marks that move.
void IdleFrameOfTheMenu(benchmark::State& state) {
    StartEngine();
    if (!Ui::UiScreenManager::HasFoundInstance()) ApplicationManager::OpenFirstScene();
    RunFrames(180);
    Ui::UiScreenManager::Instance()->HideAll(true);
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
    RunFrames(180);
    const int64_t before = AllocationCount();
    for (auto _ : state) RunFrames(1);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(IdleFrameOfTheMenu)->Unit(benchmark::kMicrosecond);

}  // namespace
