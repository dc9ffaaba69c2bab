// What a player's computer has to bear, in a window of the usual size. Much is made when it is first needed, so each of
// these wants a process of its own; bench/table starts them and tells what is wanted.
#include <sys/resource.h>

#include <chrono>
#include <fstream>
#include <thread>

#include "../Measured.h"
#include "engine/render/Graphics.h"
#include "engine/render/Texture.h"
#include "engine/ui/ScrollRect.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameMode.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/LevelOrderService.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/ProposalsLoader.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "meta/rewards/Rewards.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/roulette/SpinRouletteScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"

using namespace Trazzle;
using Ui::UiScreenManager;
using SteadyClock = std::chrono::steady_clock;

namespace {

constexpr double mega = 1 << 20;

double SecondsSince(SteadyClock::time_point start) {
    return std::chrono::duration<double>(SteadyClock::now() - start).count();
}

// Time spent in user code plus time spent in the kernel, summed over all threads of this process.
// It can therefore grow faster than the clock: two threads busy for 10 ms add 20 ms.
double ProcessorSeconds() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    const auto seconds = [](timeval time) {
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_usec) * 1e-6;
    };
    return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

// The second number in statm is the resident set, counted in pages; the first, the whole address
// space, is read only to get past it. At 4096 bytes a page, 25600 pages are 100 megabytes.
double ProcessMegabytes() {
    size_t pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return static_cast<double>(resident * 4096) / mega;
}

// The first level of somebody who has won many, and to whom all events are open.
void OpenGame(int width = 540, int height = 960) {
    OpenWindow(width, height);
    Qe::GameTest::isSkipPlaqueAd = true;
    ApplicationManager::OpenFirstScene();
    RunFrames(180);
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
    for (IProposalController* event : Proposals().GetAll<IProposalController>()) {
        event->AttemptStartProposal();
        event->MarkForceProposed();
    }
    Proposals().MansionProposeController().MarkForceProposed();
    Proposals().LeagueProposeController().LeaderBoard().StartNewBoard();  // it only begins in a few days
}

void Leave() {
    UiScreenManager::Instance()->HideAll(true);
    LevelsManager::Instance()->UnloadLevel();
}

void ShowMenu() {
    Leave();
    LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
    UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
}

void ShowChest() {
    auto* screen = UiScreenManager::Instance()->ShowScreen(ScreenType::MultipleReward);
    const Rewards rewards = {std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman),
                             std::make_shared<CurrencyReward>(CurrencyType::Simple, 600)};
    // The screen has to be shown first, because the rewards are handed to the instance that
    // ShowScreen returns. The cast to a reference throws if that is another kind of screen.
    dynamic_cast<MultipleRewardScreen&>(*screen).SetupReward(ChestType::Gold, rewards);
}

// The name must be in the order of Draw levels, since the search counts up from 0 and ends only at
// a match. The index found is what LoadLevel takes.
void ShowBoss(const char* name) {
    Leave();
    const ILevelOrderService& order = GameServices::Instance()->LevelOrderService();
    int index = 0;
    while (order.FindDataWithoutOverflowCheck(GameMode::Draw, index)->NameId != name) ++index;
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, index);
    LevelsManager::Instance()->PlayLevel();
}

// The method is a template argument and not a parameter, so each instance is a plain function
// without arguments and fits the open pointer in the table below.
template <void (ProposalsLoader::*show)(GameMode)>
void ShowOffer() {
    UiScreenManager::Instance()->HideAll(true);
    (GameServices::Instance()->ProposalsLoader().*show)(GameMode::Draw);
}

template <ScreenType type>
void Show() {
    UiScreenManager::Instance()->ShowScreen(type);
}

// Each is opened from the menu.
const struct {
    const char* name;
    // A bare function pointer, so the lambdas in the table can capture nothing. The menu has to
    // stay the first entry: FirstOpening takes index 0 as opened straight from the first level,
    // and Memory compares addresses with the start of the table.
    void (*open)();
} screens[] = {
    {"menu", &ShowMenu},
    {"treasures", &ShowOffer<&ProposalsLoader::PremiumShopInstantShow>},
    {"chest", &ShowChest},
    {"wardrobe", &Show<ScreenType::OutfitsSkinScreen>},
    {"shelf", &ShowOffer<&ProposalsLoader::ShopResultInstantShow>},
    {"strength", &ShowOffer<&ProposalsLoader::ForcemeterInstantShow>},
    {"boxes", &ShowOffer<&ProposalsLoader::RouletteInstantShow>},
    {"boss", [] { ShowBoss("draw_boss_001"); }},
    {"season", [] { Proposals().SeasonEventProposeController().Propose(); }},
    {"mansion", &Show<ScreenType::Mansion>},
    {"league", [] { Proposals().LeagueProposeController().ProposeLeaderBoard(); }},
    {"wheel", [] { Proposals().SpinRouletteController().Propose({}); }},
    {"board", [] { Proposals().MonopolyProposeController().Propose(); }},
};

// The longest of the frames from the press on, in milliseconds of the clock and of all processors together.
void FirstOpening(benchmark::State& state, size_t screen) {
    OpenGame();
    // Every other screen is opened from a menu that has had 120 frames to settle; the menu itself
    // is opened from the first level, so its own making is measured.
    if (screen > 0) {
        ShowMenu();
        RunFrames(120);
    }
    double longest = 0, dearest = 0;
    for (auto _ : state) {
        for (int frame = 0; frame < 150; ++frame) {
            const auto start = SteadyClock::now();
            const double before = ProcessorSeconds();
            // Within the measured span, so that work done in the call itself counts toward the
            // first frame.
            if (frame == 0) screens[screen].open();
            RunFrames(1);
            longest = std::max(longest, SecondsSince(start));
            // Kept apart from the longest, since the frame that costs the most processor time need
            // not be the one that lasts longest.
            dearest = std::max(dearest, ProcessorSeconds() - before);
        }
    }
    state.counters["longest"] = longest * 1000;
    state.counters["processor"] = dearest * 1000;
}

// What is held in the menu, and the most of all on the way through the screens.
void Memory(benchmark::State& state) {
    OpenGame();
    double textures = 0, process = 0;
    const auto play = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            RunFrames(1);
            textures = std::max(textures, static_cast<double>(Engine::Texture::BytesInUse()) / mega);
            // Textures are looked at after each frame, the process only in every 30th: 6 times in
            // 180 frames, 8 times in 240.
            if (i % 30 == 0) process = std::max(process, ProcessMegabytes());
        }
    };
    for (auto _ : state) {
        for (const auto& screen : screens) {
            ShowMenu();
            play(180);
            // ShowMenu has already opened the first entry. Its figures are taken here, before any
            // other screen of the table has been opened and left something behind.
            if (&screen == screens) {
                state.counters["menu_textures"] = static_cast<double>(Engine::Texture::BytesInUse()) / mega;
                state.counters["menu_process"] = ProcessMegabytes();
                continue;
            }
            screen.open();
            play(240);
        }
    }
    state.counters["most_textures"] = textures;
    state.counters["most_process"] = process;
}

// The share of one core, at the usual pace.
void RestingMenu(benchmark::State& state) {
    OpenGame();
    ShowMenu();
    RunFrames(300);
    constexpr int frames = 300;
    double processor = 0;
    for (auto _ : state) {
        const double before = ProcessorSeconds();
        auto next = SteadyClock::now();
        for (int i = 0; i < frames; ++i) {
            RunFrames(1);
            // The deadline moves on by a fixed step and not from the end of the frame, so the time
            // a frame takes does not stretch the pace. After a late frame the next sleep is
            // shorter or none.
            std::this_thread::sleep_until(next += std::chrono::microseconds(16667));
        }
        processor = ProcessorSeconds() - before;
    }
    // 300 frames at 60 a second last 5 seconds, so 1.5 seconds of processor time are a share of 30
    // percent.
    state.counters["share"] = processor / (frames / 60.0) * 100;
}

// Frames a second in a large window, each as soon as the last one is done, and what one costs all processors together
// in milliseconds.
template <class Move>
void CountFrames(benchmark::State& state, Move move) {
    constexpr int frames = 180;
    double seconds = 0, processor = 0;
    for (auto _ : state) {
        const auto start = SteadyClock::now();
        const double before = ProcessorSeconds();
        for (int i = 0; i < frames; ++i) {
            move(static_cast<float>(i) / frames);
            RunFrames(1);
        }
        seconds = SecondsSince(start);
        processor = ProcessorSeconds() - before;
    }
    // With 180 frames in 1.5 seconds the rate is 120; 0.9 seconds of processor time in the same
    // span make 5 ms a frame.
    state.counters["rate"] = frames / seconds;
    state.counters["processor"] = processor / frames * 1000;
}

void TurningWheel(benchmark::State& state) {
    OpenGame(1080, 1920);
    ShowMenu();
    RunFrames(60);
    Proposals().SpinRouletteController().Propose({});
    RunFrames(120);
    Engine::Scene::Find<SpinRouletteScreen>()->Owner().Find("Stand/Buttons/Free")->Get<Engine::Button>()->Click();
    RunFrames(10);
    CountFrames(state, [](float) {});
}

void Scroll(benchmark::State& state, void (*open)()) {
    OpenGame(1080, 1920);
    ShowMenu();
    RunFrames(60);
    open();
    RunFrames(300);
    // Looked up only after open has run and 300 frames have passed; there must be a scroll area by
    // then, and the first one found is the one moved.
    Engine::ScrollRect& rows = *Engine::Scene::FindAll<Engine::ScrollRect>().front();
    CountFrames(state, [&rows](float share) { rows.SetNormalizedPosition({0, share}); });
}

void BossFight(benchmark::State& state, const char* name) {
    OpenGame(1080, 1920);
    ShowBoss(name);
    RunFrames(180);
    CountFrames(state, [](float) {});
}

// Runs while the program's globals are initialised, so the benchmarks are registered before main
// asks for them to be run.
[[maybe_unused]] const bool isRegistered = [] {
    // One iteration each, since a second would find made what the first had to make.
    const auto once = [](const std::string& name, auto run) {
        benchmark::RegisterBenchmark(name.c_str(), run)->Iterations(1)->Unit(benchmark::kMillisecond);
    };
    // The index is copied, as the benchmark runs long after this loop has ended.
    for (size_t i = 0; i < std::size(screens); ++i)
        once(std::string("FirstOpening/") + screens[i].name, [i](benchmark::State& state) { FirstOpening(state, i); });
    once("Memory", &Memory);
    once("RestingMenu", &RestingMenu);
    once("LargeWindow/wheel", &TurningWheel);
    once("LargeWindow/league", [](benchmark::State& state) {
        Scroll(state, [] { Proposals().LeagueProposeController().ProposeLeaderBoard(); });
    });
    once("LargeWindow/season",
         [](benchmark::State& state) { Scroll(state, [] { Proposals().SeasonEventProposeController().Propose(); }); });
    once("LargeWindow/boss1", [](benchmark::State& state) { BossFight(state, "draw_boss_001"); });
    once("LargeWindow/boss2", [](benchmark::State& state) { BossFight(state, "draw_boss_002"); });
    once("LargeWindow/boss3", [](benchmark::State& state) { BossFight(state, "draw_boss_003"); });
    return true;
}();

}  // namespace
