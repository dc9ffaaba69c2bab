#include <sys/mman.h>

#include <array>
#include <bitset>
#include <cstring>

#include "MenuUser.h"
#include "devmenu/game/MazewickDevContent.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/content/Content.h"
#include "game/content/ContentStorage.h"
#include "game/player/CurrencyType.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/ProposalsLoader.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;

namespace {

// What has happened in all runs of the game, also in one that has crashed.
struct Diary {
    double played = 0;  // seconds of game time
    int starts = 0;
    unsigned visits = 0;
    std::bitset<64> there, seen;  // the game's screens
    int count = 0;
    std::array<char[120], 16> last;

    template <class... Args>
    void Note(const char* pattern, const Args&... args) {
        const std::string text = Engine::Format(pattern, args...);
        std::snprintf(last[static_cast<size_t>(count++) % last.size()], sizeof last[0], "%s", text.c_str());
    }
    std::string Last() const {
        std::string text;
        for (int i = std::max(0, count - static_cast<int>(last.size())); i < count; ++i)
            text += Engine::Format("\n    {0}", last[static_cast<size_t>(i) % last.size()]);
        return text;
    }
};

// Somebody who goes everywhere, and there presses anything, in the game and in the menu over it.
struct Presser : RoadTest, MenuUser {
    using MenuUser::Press;
    using RoadTest::Begin;

    static inline Diary* diary = nullptr;
    static inline Engine::Random random{1};

    static void Play(double until, double secondsAtAPlace) {
        const double before = diary->played - Engine::Clock::RealTime();
        const auto isOver = [=] {
            diary->played = before + Engine::Clock::RealTime();
            return diary->played >= until || Engine::Application::IsQuitting();
        };
        while (!isOver()) {
            const auto& [name, go] = places[diary->visits++ % places.size()];
            diary->Note("-> {0}", name);
            Menu().SetActive(false);
            go();
            const double end = Engine::Clock::RealTime() + secondsAtAPlace;
            while (Engine::Clock::RealTime() < end && !isOver()) Act();
        }
    }

    // From there to any level, and to the game's own menu before the fifth one.
    static void UseTheMenuEverywhere() {
        int level = 0;
        for (const auto& [name, go] : places) {
            SCOPED_TRACE(name);
            go();
            RoadTest::Play(3);
            OpenMenu();
            Widget<UaMenu::V2::DropdownModel>(48).SetValue(level = 2 - level);
            RoadTest::Play(8);
            EXPECT_TRUE(State() == LevelState::Playing && IsOpen(ScreenType::Ingame)) << "no level";

            Menu().SetActive(false);
            go();
            RoadTest::Play(3);
            OpenMenu();
            Use(27, "5");
            Use(31);
            RoadTest::Play(8);
            EXPECT_TRUE(Context()->SceneMode() == GameMode::MenuScene && IsOpen(ScreenType::MainMenu)) << "no menu";
        }
    }

private:
    // As soon as the game takes input.
    static void OpenMenu() {
        Press(Key::F1);
        EXPECT_TRUE(WaitFor([] { return Menu().IsActive(); }, 10));
    }

    struct Place {
        const char* name;
        void (*go)();
    };
    static const std::vector<Place> places;

    static int UpTo(size_t most) { return random.Range(0, static_cast<int>(most)); }
    template <class List>
    static auto& Any(List&& list) {
        return list[static_cast<size_t>(UpTo(std::size(list)))];
    }

    // Ways into the game

    static Ui::UiScreenManager& Screens() { return *Ui::UiScreenManager::Instance(); }
    static void Leave() {
        Screens().HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
    }
    static void EnterLevel(GameMode mode) {
        Leave();
        LevelsManager::Instance()->LoadLevel(mode, UpTo(mode == GameMode::Draw ? 150 : 15));
        LevelsManager::Instance()->PlayLevel();
        Frames(60);
    }
    template <LevelResult result>
    static void EndLevel() {
        EnterLevel(GameMode::Draw);
        LevelsManager::Instance()->CompleteLevel(result);
        WaitFor([] { return IsOpen(ScreenType::Result); });
    }
    static void EnterMenu() {
        Leave();
        LevelsManager::Instance()->OpenMenu();
    }
    template <ScreenType type>
    static void Open() {
        EnterMenu();
        Screens().ShowScreen(type);
    }
    template <class Controller>
    static void EnterEvent() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
        EnterMenu();
        auto& event = Proposals().Get<Controller>();
        event.AttemptStartProposal();
        event.Propose();
    }
    static void ChangeLeague() {
        EnterEvent<LeagueProposeController>();
        Proposals().LeagueProposeController().LeagueReachController().SetupNewLeague(LeagueType::Silver);
        EnterMenu();
    }
    template <void (ProposalsLoader::*show)(GameMode)>
    static void Offer() {
        Screens().HideAll(true);
        (GameServices::Instance()->ProposalsLoader().*show)(GameMode::Draw);
    }
    static void OpenReward() {
        EnterMenu();
        UiRewardReceiveScreen::Present("FxGUICharacterOpenShine",
                                       [](UiRewardReceiveScreen& screen) { screen.SetupReward(SomeRewards()); }, {});
    }
    static void OpenChest() {
        Open<ScreenType::MultipleReward>();
        Screens()
            .LoadedScreen<MultipleRewardScreen>(ScreenType::MultipleReward)
            ->SetupReward(ChestType::Gold, SomeRewards());
    }
    static Rewards SomeRewards() {
        return {std::make_shared<CurrencyReward>(CurrencyType::Simple, 100.0f),
                std::make_shared<ShooterSkinReward>(ShooterSkinType::Chef)};
    }

    // What a finger and a keyboard can do

    static void Act() {
        switch (UpTo(10)) {
            case 0:
                diary->Note("F1");
                Press(Key::F1);
                break;
            case 1:
                diary->Note("escape");
                Press(Key::Escape);
                break;
            case 2:
                diary->Note("F2");
                Press(Key::F2);
                break;
            case 3:
                Draw();
                break;
            case 4:
            case 5:
            case 6:
                Touch();
                break;
            default:
                UseWidget();
        }
        for (const ScreenType type : Engine::ValuesOf<ScreenType>()) {
            const auto bit = static_cast<size_t>(type);
            if (Content::Storage().BlueprintByType(type)) diary->there.set(bit);
            if (IsOpen(type)) diary->seen.set(bit);
        }
        Frames(UpTo(2) ? 3 : UpTo(60));
    }
    static Engine::Vector2 AnyPlace() {
        return {random.Range(0.0f, static_cast<float>(Engine::Screen::Width())),
                random.Range(0.0f, static_cast<float>(Engine::Screen::Height()))};
    }
    static void Draw() {
        Engine::Vector2 place = AnyPlace();
        diary->Note("draw from {0}, {1}", place.x, place.y);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        for (int i = UpTo(30); i > 0; --i) {
            place += Engine::Vector2(random.Range(-30.0f, 30.0f), random.Range(-10.0f, 30.0f));
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Moved, place);
            Frames(1);
        }
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(1);
    }
    static std::string PathOf(const Engine::Node& node) {
        return (node.Parent() ? PathOf(*node.Parent()) + "/" : "") + node.Name();
    }
    // Anything that lies open.
    static void Touch() {
        std::vector<std::pair<std::string, Engine::Vector2>> controls;
        for (const auto* control : Engine::Scene::FindAll<Engine::Selectable>()) {
            const Engine::Canvas* canvas = Engine::Canvas::Of(control->Owner());
            if (!canvas || !control->IsInteractable()) continue;
            const Engine::Vector2 middle = Engine::RectTransform::Of(control->Owner()).WorldRect().Center();
            const Engine::Vector2 place = canvas->WorldToScreen({middle.x, middle.y, 0});
            const auto hit = Engine::EventSystem::RaycastAll(place);
            if (!hit.empty() && hit.front().node->GetAbove<Engine::Selectable>() == control)
                controls.emplace_back(PathOf(control->Owner()), place);
        }
        if (controls.empty()) return;
        const auto& [name, place] = Any(controls);
        diary->Note("touch {0}", name);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(1 + UpTo(3));
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(1);
    }
    static void UseWidget() {
        if (!Menu().IsActive()) Press(Key::F1);
        if (!Menu().IsActive()) return;  // it waits for the game
        const auto index = static_cast<size_t>(UpTo(Menu().Widgets().size()));
        if (dynamic_cast<const UaMenu::V2::SeparatorModel*>(&Widget(index))) return;
        diary->Note("widget {0}", index);
        Use(index, std::to_string(random.Range(-3, 80)));
    }
};

using enum ScreenType;
const std::vector<Presser::Place> Presser::places{
    {"a level", [] { EnterLevel(GameMode::Draw); }},
    {"a level with a gun", [] { EnterLevel(GameMode::BoltwingLegacySniper); }},
    {"a level that is won", &EndLevel<LevelResult::Complete>},
    {"a level that is lost", &EndLevel<LevelResult::Lose>},
    {"the menu", &EnterMenu},
    {"the season", &EnterEvent<SeasonEventProposeController>},
    {"the league", &EnterEvent<LeagueProposeController>},
    {"another league", &ChangeLeague},
    {"the rules of the league", &Open<LeagueInfo>},
    {"the rules of the season", &Open<SeasonEventInfo>},
    {"the board", &EnterEvent<MonopolyProposeController>},
    {"the tour", &EnterEvent<BoltwingProposeController>},
    {"the mansion", &Open<Mansion>},
    {"the locked mansion", &Open<MansionMenu>},
    {"the start of a season", &Open<SeasonEventPreview>},
    {"the start of a tour", &Open<BoltwingPreview>},
    {"the wheel", &Open<SpinRoulette>},
    {"the merchant", &Offer<&ProposalsLoader::ShopResultInstantShow>},
    {"the other merchant", &Offer<&ProposalsLoader::PremiumShopInstantShow>},
    {"the boxes", &Offer<&ProposalsLoader::RouletteInstantShow>},
    {"the strength machine", &Offer<&ProposalsLoader::ForcemeterInstantShow>},
    {"a reward", &OpenReward},
    {"a chest", &OpenChest},
    {"the wardrobe", &Open<OutfitsSkinScreen>},
    {"costumes", &Open<ShooterSkinScreen>},
    {"weapons", &Open<WeaponSkinScreen>},
    {"pets", &Open<PetSkinScreen>},
    {"the settings", &Open<Settings>},
    {"an advertisement that loads", &Open<LoadingScreen>},
    {"a bonus level", &Open<BonusLevelPropose>},
    {"an opinion", &Open<RateUsFeedbackScreen>}};

// Of a player, for one run after the other.
class Save {
public:
    Save() { Ua::MazewickDevContent::AddToGame(); }
    ~Save() { std::filesystem::remove_all(folder); }

    // The status of the process.
    int Play(const std::function<void()>& play, std::optional<Engine::DateTime> now = {}) const {
        int status = 0;
        waitpid(Presser::Begin(folder, play, now), &status, 0);
        return status;
    }

private:
    const EarlyEvents events;
    char pattern[32] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
};

}  // namespace

// Goes everywhere, and there presses anything, with the menu open and closed: two minutes of game time, or as many
// seconds as TRAZZLE_PRESSES says. TRAZZLE_SEED makes it another tour.
TEST(AnywhereTest, NothingBreaksTheGame) {
    const auto given = [](const char* name, int usual) {
        const char* text = std::getenv(name);
        return text ? std::atoi(text) : usual;
    };
    const int seconds = given("TRAZZLE_PRESSES", 120);
    const int seed = given("TRAZZLE_SEED", 1);
    void* shared = mmap(nullptr, sizeof(Diary), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(shared, MAP_FAILED);
    Diary& diary = *new (shared) Diary;
    Presser::diary = &diary;
    const Save save;
    while (diary.played < seconds && !testing::Test::HasFailure()) {
        Presser::random.Seed(static_cast<uint64_t>(seed * 1000 + diary.starts++));
        const Engine::DateTime now = Engine::DateTime(2026, 1, 1, 12, 0, 0, Engine::DateTimeKind::Utc) +
                                     Engine::TimeSpan::FromSeconds(diary.played);
        const int status = save.Play([=] { Presser::Play(seconds, 4); }, now);
        EXPECT_EQ(status, 0) << (WIFEXITED(status) ? "failed" : strsignal(WTERMSIG(status))) << diary.Last();
    }
    std::string unseen;
    for (const ScreenType type : Engine::ValuesOf<ScreenType>()) {
        const auto bit = static_cast<size_t>(type);
        if (diary.there[bit] && !diary.seen[bit]) unseen += " " + Engine::NameOf(type);
    }
    std::printf("%.0f seconds, %u places, %d actions, %d starts. Screens that did not come:%s\n", diary.played,
                diary.visits, diary.count, diary.starts, unseen.empty() ? " none" : unseen.c_str());
}

TEST(AnywhereTest, TheMenuLeadsToAnyLevel) {
    const Save save;
    EXPECT_EQ(save.Play(&Presser::UseTheMenuEverywhere), 0);
}
