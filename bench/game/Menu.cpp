/*
 * Measures the menu at rest, by time and allocations for each frame, and the wardrobe while its
 * cards are scrolled and painted. Both start the engine, open the first scene only if no screen
 * manager is found yet, and hide what an earlier benchmark in the same process may have left. Each
 * then runs 180 frames before its loop, so that the opening is not part of the measure.
 */
#include "../Measured.h"
#include "engine/render/Graphics.h"
#include "engine/ui/ScrollRect.h"
#include "game/ApplicationManager.h"
#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/modes/GameMode.h"
#include "levels/flow/LevelsManager.h"
#include "meta/shop/ShooterSkinsShop.h"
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
    // Read after the warm-up; the difference is divided by the iterations, so 500 allocations in
    // 100 frames give 5.
    const int64_t before = AllocationCount();
    for (auto _ : state) RunFrames(1);
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(AllocationCount() - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(IdleFrameOfTheMenu)->Unit(benchmark::kMicrosecond);

// With a card for every costume, all the way there and back.
void ScrollingWardrobe(benchmark::State& state) {
    StartEngine();
    if (!Ui::UiScreenManager::HasFoundInstance()) ApplicationManager::OpenFirstScene();
    RunFrames(180);
    GameServices::Instance()->ShopService().ShooterSkins().OpenAll();
    Ui::UiScreenManager::Instance()->HideAll(true);
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::OutfitsSkinScreen);
    RunFrames(180);
    // The first scroll area found in the scene is taken, so other screens have to be hidden
    // before.
    Engine::ScrollRect& cards = *Engine::Scene::FindAll<Engine::ScrollRect>().front();
    int frame = 0;
    for (auto _ : state) {
        const float place = static_cast<float>(frame++ % 240) / 120;
        cards.SetNormalizedPosition({place < 1 ? place : 2 - place, 0});
        RunFrames(1);
        Engine::Graphics::Refresh();
        Engine::Graphics::Paint();
    }
    state.counters["calls"] = Engine::Graphics::LastFrame().drawCalls;
}
BENCHMARK(ScrollingWardrobe)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
