#include <gmock/gmock.h>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/Canvas.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/ProposalEvents.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardController.h"
#include "liveops/mansion/UiMansion.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "play/EarlyEvents.h"
#include "publisher/GameCtrl.h"
#include "screens/RoadTest.h"
#include "screens/level/AfterLevelRoute.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"
#include "uikit/core/UiManager.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

constexpr const char* target = "Pager/Rooms/1/Body/Upgrades/Target/Button";
constexpr const char* claim = "Panels/Income/Claim";

// The mansion of a player who has finished enough levels and knows it already.
class MansionTest : EarlyEvents, public RoadTest {
protected:
    using RoadTest::RoadTest;

    static PlayerMansionData& Record() {
        return GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    }
    static MansionRewardPackSettings& Settings() { return *IngameData::Settings().mansionRewardPackSettings; }
    static MansionRewardController& Incomes() { return Proposals().MansionRewardController(); }
    static float Balance(CurrencyType type) { return Currencies().GetEarnedCurrency(type); }
    static void SetBalance(CurrencyType type, float amount) {
        Currencies().TryRemoveCurrency(type, Balance(type));
        Currencies().AddCurrency(type, amount);
    }
    static UiMansion& Screen() { return *Ui::UiScreenManager::Instance()->LoadedScreen<UiMansion>(Mansion); }
    static bool IsShown(const std::string& path) { return FindNode(Mansion, path.c_str()).IsActive(); }
    // A finger in the middle of the room, up or down.
    static void Drag(float way, int frames) {
        Engine::Vector2 place(270, 600);
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
        Frames(1);
        for (int i = 0; i < frames; ++i) {
            place.y += way / static_cast<float>(frames);
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Moved, place);
            Frames(1);
        }
        Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
        Frames(1);
    }
    static std::string Thing(int room, const char* name) {
        return Engine::Format("Pager/Rooms/{0}/Body/Upgrades/{1}/Button", room + 1, name);
    }

    static void OpenMenu(int finishedLevels) {
        SwitchEventsOff("MansionProposeController");
        Statistics().SetLevelsFinishedCount(GameMode::Draw, finishedLevels);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        Play(0.6);
    }
    static void Enter() {
        Qe::GameData::SetBool("haveShowMansionScreenInfo", true);
        Proposals().MansionProposeController().MarkForceProposed();
        OpenMenu(8);
        Press(MainMenu, "Combined/Mansion");
        ASSERT_TRUE(WaitFor([] { return IsOpen(Mansion) && Engine::EventSystem::Current(); }));
        Play(1.5);
    }
    // Builds so many steps of everything in the room, or all of it but the last one.
    static void Furnish(int room, float share) {
        Record().OpenRoom(room);
        for (const MansionRoomObjectType type : Settings().FindMansionRoomData(room)->objectTypes) {
            Record().FindMansionRoomData(room)->WriteAvailableObjects({type});
            const int steps = static_cast<int>(static_cast<float>(Settings().FindObjectTotalUpgrades(type)) * share);
            while (Record().FindMansionRoomObjectUpgrades(room, type) < steps)
                Record().UpgradeMansionRoomObject(room, type);
        }
    }
    static void Finish(int room) {
        Furnish(room, 1);
        Record().MarkRoomCompleted(room);
        GameServices::Instance()->ShopService().ShooterSkins().Open(
            Settings().FindMansionRoomData(room)->shooterSkinReward->skinType);
    }
};

TEST_F(MansionTest, LooksLikeAHouse) {
    Enter();
    FilmInEveryWindow("mansion");
    for (int room = 0; room < 4; ++room) {
        for (const float share : {0.0f, 0.55f, 1.0f}) {
            Furnish(room, share);
            if (share == 1) Finish(room);
            Ui::UiScreenManager::Instance()->ShowScreen(Mansion);
            Screen().MarkHardEnter(room, CurrencyType::None);
            Play(1.5);
            EXPECT_EQ(IsShown(Engine::Format("Pager/Rooms/{0}/Body/Things/Inhabitant/Character", room + 1)),
                      share == 1);
            EXPECT_FALSE(IsShown(Engine::Format("Pager/Rooms/{0}/Body/Gate", room + 1)));
            EXPECT_EQ(IsShown("Panels/Income"), share == 1);
            EXPECT_EQ(IsShown("Panels/Hammers"), share < 1);
            Film(Engine::Format("room{0}_{1}", room, static_cast<int>(share * 100)), 1, 0);
        }
    }
}

// Sparks fly from the target, and stay behind the panels as he goes down with his floor.
TEST_F(MansionTest, WhoLivesThereGreets) {
    Finish(0);
    Enter();
    const Engine::Node& place = FindNode(Mansion, "Pager/Rooms/1/Body/Things/Target/Sparks");
    ASSERT_TRUE(WaitFor([&] { return place.GetBelow<Engine::ParticleSystem>() != nullptr; }, 8));
    const Engine::Canvas* panels = Engine::Canvas::Of(FindNode(Mansion, "Panels"));
    for (const auto* sparks : place.GetAllBelow<Engine::ParticleSystem>())
        EXPECT_LT(sparks->SortingOrder(), panels->SortingOrder());
}

TEST_F(MansionTest, ARoomFromItsFirstHammerToItsIncome) {
    Enter();
    EXPECT_EQ(Music(), "armoury");
    Press(Mansion, target);
    EXPECT_TRUE(WaitFor([] { return IsOpen(OkayScreen); })) << "there is no hammer yet";
    Ui::UiScreenManager::Instance()->HideScreenImmediately(OkayScreen);
    EXPECT_EQ(Record().FindMansionRoomObjectUpgrades(0, MansionRoomObjectType::Target), 0);

    SetBalance(CurrencyType::MansionHammers, 20);
    const float gems = Balance(CurrencyType::Premium);
    const struct {
        const char* name;
        int steps;
    } things[] = {{"Target", 5}, {"Table", 6}, {"Arsenal", 7}};
    int finished = 0;
    for (const auto& [name, steps] : things) {
        for (int i = 0; i < steps; ++i) {
            EXPECT_EQ(Balance(CurrencyType::Premium), gems + 10 * static_cast<float>(finished)) << name << i;
            Press(Mansion, Thing(0, name).c_str());
            if (i == 1) Film(std::string("hammer_") + name, 6, 0.08);
            Play(0.1);
        }
        ++finished;
        Film(std::string("done_") + name, 3, 0.2);
        const Engine::Node& progress = FindNode(Mansion, "Pager/Rooms/1/Body/Progress/Fill");
        EXPECT_NEAR(progress.Get<Engine::UiImage>()->FillAmount(), static_cast<float>(finished) / 3, 0.01f);
    }
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 2);
    EXPECT_EQ(Balance(CurrencyType::Premium), gems + 30);
    EXPECT_TRUE(Record().WasRoomCompleted(0));
    EXPECT_TRUE(Record().WasRoomOpened(1));
    EXPECT_TRUE(GameServices::Instance()->ShopService().ShooterSkins().IsBought(ShooterSkinType::Ninja));
    EXPECT_FALSE(Incomes().IsTimerActive(0)) << "the first income is waiting";

    ASSERT_TRUE(WaitFor([] { return IsOpen(SpinReward); }));
    Play(0.8);
    Press(SpinReward, "Body/Single/Apply");
    Film("moves_in", 6, 0.25);
    EXPECT_TRUE(IsShown("Pager/Rooms/1/Body/Things/Inhabitant/Character"));
    EXPECT_EQ(Screen().Pager().CurrentScreen(), 0) << "the player stays with his income";

    Press(Mansion, claim);
    Press(Mansion, claim);
    EXPECT_EQ(Balance(CurrencyType::Premium), gems + 42);
    EXPECT_TRUE(Incomes().IsTimerActive(0));
    Film("next_room", 6, 0.5);
    EXPECT_EQ(Screen().Pager().CurrentScreen(), 1);
    EXPECT_FALSE(IsShown("Pager/Rooms/2/Body/Gate"));
    EXPECT_EQ(Music(), "disco");

    Press(Mansion, "Back");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(Mansion); }));
    Play(1);
    EXPECT_EQ(Music(), "menu");
    EXPECT_TRUE(FindNode(MainMenu, "Combined/Mansion/Look/Available/Floor1").IsActive());
    FilmInEveryWindow("mansion_menu");
}

TEST_F(MansionTest, EarnsByTheClock) {
    Finish(0);
    Enter();
    const struct {
        double hours;
        float gems;
    } cases[] = {{0, 12}, {0.1, 0}, {2, 6}, {1, 3}, {4.1, 12}, {72, 12}};
    for (const auto& [hours, gems] : cases) {
        Engine::Clock::Advance(hours * 3600);
        Play(1.5);
        const float before = Balance(CurrencyType::Premium);
        Find(Mansion, claim).Click();
        EXPECT_EQ(Balance(CurrencyType::Premium), before + gems) << "after " << hours;
        Play(1.5);
        Screen().MarkHardEnter(0, CurrencyType::None);
        Play(1);
    }
    // The device's clock is no way to more.
    const float before = Balance(CurrencyType::Premium);
    for (const int days : {30, -60}) {
        Engine::Clock::SetUtcNow(Engine::Clock::UtcNow() + Engine::TimeSpan::FromDays(days));
        Play(1.5);
        Find(Mansion, claim).Click();
        EXPECT_EQ(Balance(CurrencyType::Premium), before) << days;
    }
}

TEST_F(MansionTest, HammersAreSoldAndPaidByVideos) {
    Qe::GameTest::isAdSimulated = true;
    Enter();
    SetBalance(CurrencyType::Premium, 160);
    Press(Mansion, "Panels/Hammers/Gems");
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 3);
    EXPECT_EQ(Balance(CurrencyType::Premium), 10);
    Play(1.5);
    Press(Mansion, "Panels/Hammers/Gems");
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 3);
    Play(0.5);
    Ui::UiScreenManager::Instance()->HideScreenImmediately(OkayScreen);

    for (const char* arrow : {"Up", "Down"}) {  // the locked room above hides the offer
        Press(Mansion, arrow);
        Play(1.1);
    }
    Press(Mansion, "Panels/Hammers/Video");
    Play(6);
    Engine::Scene::Find<Modules::Advertising::AdvertisingEditorCanvas>()->Owner().GetBelow<Engine::Button>()->Click();
    Play(1.5);
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 4);
    EXPECT_FALSE(IsShown("Panels/Hammers/Video")) << "the next video comes later";
    Film("hammer_timer", 1, 0);
    Engine::Clock::Advance(901);
    Play(0.1);
    EXPECT_TRUE(IsShown("Panels/Hammers/Video"));
}

// Flicks and arrows lead from room to room, and a slow finger nowhere.
TEST_F(MansionTest, TurnsToTheNextRoom) {
    Finish(0);
    Furnish(1, 0);
    Enter();
    const Ui::UiMansionSwipe& pager = Screen().Pager();
    Screen().MarkHardEnter(0, CurrencyType::None);
    Play(1);
    const struct {
        float way;
        int frames;
        int room;
    } drags[] = {{-300, 6, 1}, {200, 50, 1}, {-500, 60, 1}, {300, 6, 0}, {300, 6, 0}, {-300, 6, 1}};
    for (const auto& [way, frames, room] : drags) {
        Drag(way, frames);
        Play(1);
        EXPECT_EQ(pager.CurrentScreen(), room) << way << " in " << frames;
        EXPECT_EQ(pager.Content()->AnchoredPosition().y, -1280.0f * static_cast<float>(room));
    }
    Press(Mansion, "Up");
    Play(1);
    EXPECT_EQ(pager.CurrentScreen(), 2);
    EXPECT_EQ(Music(), "menu") << "nobody lives there yet";
    EXPECT_FALSE(IsShown("Panels/Hammers") || IsShown("Panels/Income"));
    Drag(-300, 6);
    EXPECT_FALSE(Find(Mansion, "Up").IsInteractable()) << "there is no room above the last one";
    Play(1);
    Drag(300, 6);
    Play(1);
    SetBalance(CurrencyType::MansionHammers, 5);
    Press(Mansion, Thing(2, "Coffin").c_str());
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 5) << "the gate is closed";
    Film("closed", 1, 0);
}

// The menu leads to it once, and an interrupted way leaves nothing locked.
TEST_F(MansionTest, TheMenuLeadsToItOnce) {
    CustomPlayerPrefs::SetBool("was_spin_propose_tutorial_shown", true);
    std::string events;
    TutorialProposeEvents::OnTutorialProposeStarted.Add([&events](Engine::Tracked&) { events += "started "; });
    TutorialProposeEvents::OnTutorialProposeFinished.Add([&events](Engine::Tracked&) { events += "finished "; });
    OpenMenu(7);
    EXPECT_TRUE(Engine::EventSystem::Current());
    Press(MainMenu, "Combined/Mansion");
    ASSERT_TRUE(WaitFor([] { return IsOpen(MansionMenu); }));
    Play(0.5);
    Film("mansion_locked", 1, 0);
    Press(MansionMenu, "Body/Card/Buttons/Okay");
    int level = 8;  // after each one he is led to one thing
    for (const double seconds : {0.0, 0.4, 0.7}) {
        OpenMenu(level++);
        Play(seconds);
        EXPECT_FALSE(Engine::EventSystem::Current());
        Ui::UiScreenManager::Instance()->HideScreenImmediately(MainMenu);
        EXPECT_TRUE(Engine::EventSystem::Current()) << "left after " << seconds;
    }
    EXPECT_EQ(std::exchange(events, {}), "started finished started finished started finished ");

    OpenMenu(level++);
    ASSERT_TRUE(WaitFor([] { return IsOpen(Mansion); }, 5));
    EXPECT_EQ(events, "started finished ");
    Play(2);
    Film("mansion_info", 1, 0);
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
    Play(1);
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 1);
    EXPECT_TRUE(IsShown("Pager/Rooms/1/Body/Upgrades/Target/Finger"));
    Film("mansion_finger", 1, 0);
    Press(Mansion, target);
    EXPECT_FALSE(IsShown("Pager/Rooms/1/Body/Upgrades/Target/Finger"));
    EXPECT_EQ(Record().FindMansionRoomObjectUpgrades(0, MansionRoomObjectType::Target), 1);
    OpenMenu(level);
    EXPECT_TRUE(Engine::EventSystem::Current()) << "he knows the way";
}

// The button that closes the explanation lies above the hammers, so that nobody has to wait before he uses one.
TEST_F(MansionTest, WhoTapsOnAfterItsExplanationUsesNoHammer) {
    SetBalance(CurrencyType::MansionHammers, 5);
    Enter();
    Qe::GameData::SetBool("haveShowMansionScreenInfo", false);
    Ui::UiScreenManager::Instance()->ShowScreen(Mansion);
    Play(3);
    const auto buttons = Engine::Scene::FindAll<Engine::Button>();
    const auto okay = std::ranges::find(buttons, "Okay", [](const auto* button) { return button->Owner().Name(); });
    ASSERT_NE(okay, buttons.end());
    const auto tap = [](const Engine::Node& button, int times, double pause) {
        const Engine::Vector2 place = Engine::Canvas::Of(button)->WorldToScreen(button.Position());
        for (int i = 0; i < times; ++i) {
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
            Frames(2);
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
            Play(pause);
        }
    };
    tap((*okay)->Owner(), 5, 0.25);
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 5);
    tap(FindNode(Mansion, "Pager/Rooms/1/Body/Upgrades/Table/Button"), 3, 0.1);
    EXPECT_EQ(Balance(CurrencyType::MansionHammers), 2) << "who means it may be fast";
}

TEST_F(MansionTest, ALevelLeadsToWhatCanBeFinished) {
    Enter();
    SetBalance(CurrencyType::MansionHammers, 5);
    const auto finishLevel = [] {
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
        LevelsManager::Instance()->PlayLevel();
        Play(0.5);
        AfterLevelRoute route;
        route.Plan();
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        route.Start();
        Play(1.5);
    };
    finishLevel();
    EXPECT_TRUE(IsOpen(Mansion)) << "five hammers make a target";
    finishLevel();
    EXPECT_FALSE(IsOpen(Mansion)) << "he has been there for it";
}

// Its income went on while the game was closed.
class LeftMansionTest : public MansionTest {
protected:
    LeftMansionTest() : MansionTest(&FirstRun<&Leave>) {}

    static void Leave() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 8);
        Finish(0);
        Incomes().MarkRewardApplied(0);
    }
};
TEST_F(LeftMansionTest, TellsBeforeItIsEnteredThatAnIncomeIsFull) {
    const MansionProposeController& mansion = Proposals().MansionProposeController();
    EXPECT_FALSE(mansion.ShouldShowAlert());
    Engine::Clock::Advance(4.1 * 3600);
    Frames(1);
    EXPECT_TRUE(mansion.ShouldShowAlert());
}

// Killed at any moment after the last hammer: either it was never used, or everything that it brought is there.
class KilledMansionTest : public MansionTest, public testing::WithParamInterface<int> {
protected:
    KilledMansionTest() : MansionTest(KillingAfter(GetParam())) {}

    static Preparation KillingAfter(int value) {
        frames = value;
        return [](const std::string& folder) {
            int result = 0;
            waitpid(Begin(folder, &BuildAndDie), &result, 0);
            EXPECT_TRUE(WIFSIGNALED(result));
        };
    }
    static void BuildAndDie() {
        Qe::GameTest::isSkipPlaqueAd = true;
        Furnish(0, 1);
        Record().FindMansionRoomData(0)->objectData.front().upgradesCount -= 1;
        SetBalance(CurrencyType::MansionHammers, 1);
        SetBalance(CurrencyType::Premium, 0);
        Enter();
        Engine::PreferenceStore::Save();
        Find(Mansion, Thing(0, "Arsenal").c_str()).Click();
        Frames(frames);
        if (frames > 60) {
            Ui::UiScreenManager::Instance()->HideScreenImmediately(SpinReward);
            Play(1);
            Find(Mansion, claim).Click();
            Frames(1);
        }
        kill(getpid(), SIGKILL);
    }
    static inline int frames = 0;
};

TEST_P(KilledMansionTest, LosesAndDoublesNothing) {
    const bool wasUsed = Balance(CurrencyType::MansionHammers) == 0;
    const bool wasClaimed = Incomes().IsTimerActive(0);
    EXPECT_TRUE(wasUsed || GetParam() == 0);
    EXPECT_EQ(wasClaimed, GetParam() > 60);
    EXPECT_EQ(Record().WasRoomCompleted(0), wasUsed);
    EXPECT_EQ(Record().WasRoomOpened(1), wasUsed);
    EXPECT_EQ(GameServices::Instance()->ShopService().ShooterSkins().IsBought(ShooterSkinType::Ninja), wasUsed);
    EXPECT_EQ(Balance(CurrencyType::Premium), (wasUsed ? 10 : 0) + (wasClaimed ? 12 : 0));
}

INSTANTIATE_TEST_SUITE_P(Moments, KilledMansionTest, testing::Values(0, 1, 20, 100));

}  // namespace
