#include <gmock/gmock.h>

#include <filesystem>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/PreferenceFile.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/ui/SkeletonGraphic.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerData.h"
#include "meta/Holdings.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/roulette/SpinRouletteScreen.h"
#include "meta/roulette/SpinRouletteUiPropose.h"
#include "publisher/GameCtrl.h"
#include "screens/RoadTest.h"
#include "screens/level/PlayerFigure.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

constexpr const char* freeButton = "Stand/Buttons/Free";
constexpr const char* gemsButton = "Stand/Buttons/Row/Gems";
constexpr const char* videoButton = "Stand/Buttons/Row/Video";

// The menu of a player who has finished some levels.
class WheelTest : public RoadTest {
protected:
    template <class... Parts>
    explicit WheelTest(Parts... parts) : RoadTest(parts...) {
        Qe::GameTest::isAdSimulated = true;
    }

    static SpinRouletteController& Controller() { return Proposals().SpinRouletteController(); }
    static SpinRouletteScreen& Screen() {
        return *Ui::UiScreenManager::Instance()->LoadedScreen<SpinRouletteScreen>(SpinRoulette);
    }
    static void OpenMenu(int finishedLevels) {
        SwitchEventsOff();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, finishedLevels);
        Ui::UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(GameMode::Draw, GameMode::MenuScene);
        Ui::UiScreenManager::Instance()->ShowScreen(MainMenu);
        Play(0.6);
    }
    static void OpenWheel() {
        OpenMenu(5);
        Press(MainMenu, "Combined/Wheel");
        ASSERT_TRUE(WaitFor([] { return IsOpen(SpinRoulette) && Engine::EventSystem::Current(); }));
    }
    static void WaitForRest() {
        ASSERT_TRUE(WaitFor([] { return !Screen().IsSpinning(); }, 8));
        Play(0.5);
        if (IsOpen(SpinReward)) {
            Film("wheel_look", 1, 0.8);
            Press(SpinReward, "Body/Single/Apply");
            Play(0.6);
        }
        Play(1);
    }
    // What was won is exactly one of the sectors.
    static void ExpectOneWin(const Holdings& before) {
        const Holdings now = Holdings::Now();
        int fitting = 0;
        std::vector<Holdings> won;
        for (const RewardRef& reward : Controller().LastRewardData()) won.push_back(before + Holdings::Of(reward));
        for (const Holdings& each : won) fitting += each == now;
        EXPECT_GE(fitting, 1) << "had " << before << ", has " << now;
    }
};

TEST_F(WheelTest, IsFreeOnceAndThenCostsGemsOrAVideo) {
    OpenMenu(5);
    FilmInEveryWindow("menu");
    OpenWheel();
    Play(0.5);
    FilmInEveryWindow("wheel");
    Holdings before = Holdings::Now();
    Press(SpinRoulette, freeButton);
    Press(SpinRoulette, freeButton);
    Film("wheel_turning", 3, 0.7);
    ASSERT_TRUE(WaitFor([] { return !Screen().IsSpinning(); }, 8));
    Find(SpinRoulette, freeButton).Click();  // which only now makes room for the others
    EXPECT_FALSE(Screen().IsSpinning());
    WaitForRest();
    Film("wheel_won", 1, 0.2);
    ExpectOneWin(before);
    EXPECT_FALSE(Controller().IsFreeSpinAvailable());
    EXPECT_FALSE(Find(SpinRoulette, freeButton).Owner().IsActive());

    Currencies().AddCurrency(CurrencyType::Premium, 60 - Currencies().GetEarnedCurrency(CurrencyType::Premium));
    before = Holdings::Now();
    before.gems -= 50;
    Find(SpinRoulette, gemsButton).Click();
    Find(SpinRoulette, gemsButton).Click();
    WaitForRest();
    ExpectOneWin(before);

    Currencies().TryRemoveCurrency(CurrencyType::Premium, Currencies().GetEarnedCurrency(CurrencyType::Premium));
    before = Holdings::Now();
    Find(SpinRoulette, gemsButton).Click();
    Play(1);
    EXPECT_FALSE(Screen().IsSpinning());
    EXPECT_EQ(Holdings::Now(), before);
    Ui::UiScreenManager::Instance()->HideScreenImmediately(OkayScreen);

    Press(SpinRoulette, videoButton);
    EXPECT_FALSE(Screen().IsSpinning());
    Play(6);
    Engine::Scene::Find<Modules::Advertising::AdvertisingEditorCanvas>()->Owner().GetBelow<Engine::Button>()->Click();
    Play(0.5);
    EXPECT_TRUE(Screen().IsSpinning());
    ExpectOneWin(before);  // already: a video can't be given back if the game dies now
    WaitForRest();
    ExpectOneWin(before);
    EXPECT_FALSE(Find(SpinRoulette, videoButton).Owner().IsActive()) << "the next video comes later";

    Press(SpinRoulette, "Stand/Close");
    EXPECT_TRUE(WaitFor([] { return !IsOpen(SpinRoulette); }));
    EXPECT_TRUE(IsOpen(MainMenu));
}

TEST_F(WheelTest, WhoseGameDiesWhileItTurnsHasNotPaid) {
    OpenWheel();
    Controller().MarkFreeSpinUsed();
    Screen().RefreshButtons();
    Currencies().AddCurrency(CurrencyType::Premium, 60);
    const float gems = Currencies().GetEarnedCurrency(CurrencyType::Premium);
    Play(0.2);
    const auto savedGems = [] {
        namespace fs = std::filesystem;
        const fs::path folder = Engine::DataFolder::Path(), copy = folder / "copy";
        fs::create_directory(copy);
        for (const auto& file : fs::directory_iterator(folder)) {
            if (file.is_regular_file())
                fs::copy_file(file, copy / file.path().filename(), fs::copy_options::overwrite_existing);
        }
        const auto values = Engine::PreferenceFile(copy / "preferences.db").Load();
        return values ? std::get<float>(values->at("currency_count_Premium")) : -1;
    };
    Find(SpinRoulette, gemsButton).Click();
    Play(1);
    ASSERT_TRUE(Screen().IsSpinning());
    Engine::PreferenceStore::Save();
    EXPECT_EQ(savedGems(), gems);
    WaitForRest();
    EXPECT_EQ(savedGems(), Currencies().GetEarnedCurrency(CurrencyType::Premium));
}

// New rewards while the player looks on: the wheel turns once more, and may be spun for nothing again.
TEST_F(WheelTest, GetsNewRewardsWhileItIsOpen) {
    OpenWheel();
    Press(SpinRoulette, freeButton);
    const Holdings before = Holdings::Now();
    CustomPlayerPrefs::SetDateTime("spin_roulette_timerfinish_time_key_", Engine::DateTime(2020, 1, 1));
    const int shows = Controller().ShowsCount();
    ASSERT_TRUE(WaitFor([shows] { return Controller().ShowsCount() > shows; }));
    EXPECT_EQ(Holdings::Now(), before) << "the running turn ends first";
    WaitForRest();
    EXPECT_NE(Holdings::Now(), before);
    Play(4);
    EXPECT_TRUE(Controller().IsFreeSpinAvailable());
    EXPECT_TRUE(Find(SpinRoulette, freeButton).Owner().IsActive());
    EXPECT_FALSE(Find(SpinRoulette, gemsButton).Owner().IsActive());

    Press(SpinRoulette, freeButton);
    WaitForRest();
    CustomPlayerPrefs::SetDateTime("spin_roulette_timerfinish_time_key_", Engine::DateTime(2020, 1, 1));
    Play(5);
    EXPECT_TRUE(Find(SpinRoulette, freeButton).Owner().IsActive()) << "also when it rests";
}

TEST_F(WheelTest, NewRewardsDuringAVideoLeaveThePlayerHisTurn) {
    Qe::GameTest::isAdSimulated = false;
    OpenWheel();
    Press(SpinRoulette, freeButton);
    WaitForRest();
    const Holdings before = Holdings::Now();
    Press(SpinRoulette, videoButton);
    Play(1);
    const int shows = Controller().ShowsCount();
    CustomPlayerPrefs::SetDateTime("spin_roulette_timerfinish_time_key_", Engine::DateTime(2020, 1, 1));
    ASSERT_TRUE(WaitFor([shows] { return Controller().ShowsCount() > shows; }));
    Play(5);
    WaitForRest();
    ExpectOneWin(before);
    EXPECT_TRUE(Controller().IsFreeSpinAvailable());
    EXPECT_TRUE(Find(SpinRoulette, freeButton).Owner().IsActive());
    EXPECT_FALSE(Find(SpinRoulette, videoButton).Owner().IsActive());
}

TEST_F(WheelTest, WhoStandsBesideItPutsOnWhatHeHasWon) {
    OpenWheel();
    const auto look = [] {
        return Engine::Scene::Find<Ui::PlayerFigure>()->Get<Engine::SkeletonGraphic>()->Pose()->Skin();
    };
    const auto before = look();
    Player().SetCurrentSkin(ShooterSkinType::Knight);
    EXPECT_NE(look(), before);
}

TEST_F(WheelTest, TheMenuLeadsToItOnce) {
    std::string events;
    TutorialProposeEvents::OnTutorialProposeStarted.Add([&events](Engine::Tracked&) { events += "started "; });
    TutorialProposeEvents::OnTutorialProposeFinished.Add([&events](Engine::Tracked&) { events += "finished "; });
    OpenMenu(1);
    EXPECT_FALSE(Find(MainMenu, "Combined/Wheel").IsInteractable());
    EXPECT_EQ(FindNode(MainMenu, "Combined/Wheel/Rest/Plate/Text").Get<Engine::UiText>()->Text(), "AFTER LEVEL 2");
    Press(MainMenu, "Combined/Wheel/Rest");
    Play(0.1);
    EXPECT_GT(FindNode(MainMenu, "Combined/Wheel/Rest").LocalScale().x, 1) << "a press finds no answer";
    OpenMenu(2);
    Film("wheel_tutorial", 3, 0.5);
    EXPECT_FALSE(Engine::EventSystem::Current()) << "nobody presses anything meanwhile";
    // Whoever leaves the menu in between finds nothing locked, and is not led there again.
    OpenMenu(2);
    EXPECT_EQ(events, "started finished ");
    EXPECT_TRUE(Engine::EventSystem::Current());
    EXPECT_FALSE(FindNode(MainMenu, "Fade").IsActive());
    EXPECT_TRUE(Find(MainMenu, "Combined/Wheel").IsInteractable());
}

TEST_F(WheelTest, WhoIsLedThereSeesItOpen) {
    OpenMenu(2);
    EXPECT_TRUE(WaitFor([] { return IsOpen(SpinRoulette); }, 5));
}

// Won on the way, it turns once, closes by itself and leads back.
TEST_F(WheelTest, IsAlsoAReward) {
    OpenMenu(5);
    SpinRouletteReward reward;
    reward.SetupRewardPackSettings(IngameData::Settings().spinRouletteSettings.Get());
    reward.Open();
    ASSERT_TRUE(WaitFor([] { return IsOpen(SpinRoulette) && Engine::EventSystem::Current(); }));
    EXPECT_FALSE(FindNode(SpinRoulette, "Stand/Close").IsActive());
    EXPECT_FALSE(FindNode(SpinRoulette, "Stand/Buttons/Timer").IsActive());
    const Holdings before = Holdings::Now();
    Press(SpinRoulette, freeButton);
    ASSERT_TRUE(WaitFor([] { return !IsOpen(SpinRoulette) || IsOpen(SpinReward); }, 10));
    if (IsOpen(SpinReward)) Press(SpinReward, "Body/Single/Apply");
    EXPECT_TRUE(WaitFor([] { return IsOpen(MainMenu) && !IsOpen(SpinRoulette); }, 5));
    EXPECT_NE(Holdings::Now(), before);
}

TEST_F(WheelTest, AGeneratedWheelKeepsItsCounts) {
    SpinRouletteSettings& settings = *IngameData::Settings().spinRouletteSettings;
    for (int i = 0; i < 20; ++i) {
        const Rewards wheel = settings.GetRewardPack(-1);
        const auto isGems = [](const RewardRef& reward) { return Holdings::Of(reward).gems > 0; };
        EXPECT_EQ(wheel.size(), 8u);
        EXPECT_EQ(std::ranges::count_if(wheel, isGems), 2);
        EXPECT_EQ(std::ranges::count(wheel, RewardType::ShooterSkin, [](const auto& each) { return each->Type(); }), 1);
    }
}

// Whoever closes the game at any moment of a turn has won once: either at once, or with the turn that is left.
class ClosedWheelTest : public WheelTest, public testing::WithParamInterface<double> {
protected:
    ClosedWheelTest() : WheelTest(ClosingAfter(GetParam())) {}

    static Preparation ClosingAfter(double value) {
        seconds = value;
        return &FirstRun<&SpinAndClose>;
    }

    static void SpinAndClose() {
        Qe::GameTest::isSkipPlaqueAd = true;
        OpenWheel();
        CustomPlayerPrefs::SetObjectValue("test_had", Holdings::Now());
        Find(SpinRoulette, freeButton).Click();
        Play(seconds);
    }
    static inline double seconds = 0;
};

TEST_P(ClosedWheelTest, GivesOnce) {
    const auto had = CustomPlayerPrefs::GetObjectValue<Holdings>("test_had");
    ASSERT_TRUE(had);
    EXPECT_FALSE(Controller().IsFreeSpinAvailable());
    ExpectOneWin(*had);
}

INSTANTIATE_TEST_SUITE_P(Moments, ClosedWheelTest, testing::Values(0, 2, 4.3, 6));

// One that was stored with a currency that is no more gets new rewards in the first frame.
class OldWheelTest : public WheelTest {
protected:
    OldWheelTest() : WheelTest(&FirstRun<&StoreRetiredReward>) {}
    static void StoreRetiredReward() {
        Controller().SetLastRewardData({std::make_shared<CurrencyReward>(CurrencyType::MansionKeys_Legacy, 1)});
    }
};

TEST_F(OldWheelTest, IsRenewed) {
    EXPECT_FALSE(RewardDataUtility::IsLegacyReward(Controller().LastRewardData()));
    EXPECT_EQ(Controller().LastRewardData().size(), 8u);
    EXPECT_EQ(Controller().ShowsCount(), 1);
}

}  // namespace
