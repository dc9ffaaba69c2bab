/*
 * Measures what a frame costs, painting included, while the league's list of rows is scrolled. The
 * event is started first, other screens are hidden, and the leader board is then proposed and
 * given 300 frames before its scroll area is looked up. Each pass sets one position, runs one
 * frame and paints it.
 */
#include "../Measured.h"
#include "engine/render/Graphics.h"
#include "engine/ui/ScrollRect.h"
#include "game/ApplicationManager.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "liveops/league/LeagueProposeController.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;

namespace {

// Twenty rivals and the player, all the way down and back.
void ScrollingLeague(benchmark::State& state) {
    StartEngine();
    if (!Ui::UiScreenManager::HasFoundInstance()) ApplicationManager::OpenFirstScene();
    RunFrames(180);
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
    LeagueProposeController& league = Proposals().LeagueProposeController();
    league.AttemptStartProposal();
    Ui::UiScreenManager::Instance()->HideAll(true);
    league.ProposeLeaderBoard();
    RunFrames(300);
    Engine::ScrollRect& rows = *Engine::Scene::FindAll<Engine::ScrollRect>().front();
    int frame = 0;
    for (auto _ : state) {
        // From 0 to 1 in 120 frames and back in 120: frame 60 gives 0.5, frame 180 gives 1.5,
        // mirrored to 0.5.
        const float place = static_cast<float>(frame++ % 240) / 120;
        rows.SetNormalizedPosition({0, place < 1 ? place : 2 - place});
        RunFrames(1);
        Engine::Graphics::Refresh();
        Engine::Graphics::Paint();
    }
    state.counters["calls"] = Engine::Graphics::LastFrame().drawCalls;
}
BENCHMARK(ScrollingLeague)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
