/*
 * Measures a painted frame of the season's ladder while it is scrolled there and back. The event
 * is asked to start, given points and marked before its screen is proposed, so all that is in
 * place when the ladder opens. After 300 frames the first scroll area in the scene is taken, and
 * every pass moves it, runs one frame and paints.
 */
#include "../Measured.h"
#include "engine/render/Graphics.h"
#include "engine/ui/ScrollRect.h"
#include "game/ApplicationManager.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;

namespace {

// From the foot of the ladder to the main reward and back, half of it reached.
void ScrollingSeason(benchmark::State& state) {
    StartEngine();
    if (!Ui::UiScreenManager::HasFoundInstance()) ApplicationManager::OpenFirstScene();
    RunFrames(180);
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
    SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
    season.AttemptStartProposal();
    // Has to come before the marking, which would otherwise not find these points.
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 40);
    season.MarkAllReachedRewardAnimated();
    Ui::UiScreenManager::Instance()->HideAll(true);
    season.Propose();
    RunFrames(300);
    Engine::ScrollRect& ladder = *Engine::Scene::FindAll<Engine::ScrollRect>().front();
    int frame = 0;
    for (auto _ : state) {
        // Frame 150 gives 1.25, which is mirrored to 0.75 on the way back.
        const float place = static_cast<float>(frame++ % 240) / 120;
        ladder.SetNormalizedPosition({0, place < 1 ? place : 2 - place});
        RunFrames(1);
        Engine::Graphics::Refresh();
        Engine::Graphics::Paint();
    }
    state.counters["calls"] = Engine::Graphics::LastFrame().drawCalls;
}
BENCHMARK(ScrollingSeason)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
