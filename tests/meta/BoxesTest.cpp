#include <gmock/gmock.h>

#include "core/store/CustomPlayerPrefs.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerData.h"
#include "meta/Holdings.h"
#include "meta/ProposalsLoader.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/roulette/RouletteScreen.h"
#include "publisher/GameCtrl.h"
#include "screens/RoadTest.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum ScreenType;

namespace {

class BoxesTest : public RoadTest {
protected:
    template <class... Parts>
    explicit BoxesTest(Parts... parts) : RoadTest(parts...) {
        Qe::GameTest::isAdSimulated = true;
    }

    static void Open() {
        GameServices::Instance()->ProposalsLoader().RouletteInstantShow(GameMode::Draw);
        ASSERT_TRUE(WaitFor([] { return IsOpen(Roulette) && Engine::EventSystem::Current(); }));
    }
    static RouletteScreen& Screen() { return *Ui::UiScreenManager::Instance()->LoadedScreen<RouletteScreen>(Roulette); }
    static void WatchVideo() {
        Play(6);
        const auto* canvas = Engine::Scene::Find<Modules::Advertising::AdvertisingEditorCanvas>();
        ASSERT_TRUE(canvas);
        canvas->Owner().GetBelow<Engine::Button>()->Click();
        Frames(2);
    }
    static Rewards Given() {
        Rewards given;
        for (const auto* box : Screen().Owner().GetAllBelow<RouletteElement>(true)) {
            if (box->RewardData()) given.push_back(box->RewardData());
        }
        return given;
    }
    static Holdings Worth(const Rewards& rewards) {
        Holdings sum;
        for (const RewardRef& reward : rewards) sum = sum + Holdings::Of(reward);
        return sum;
    }
};

TEST_F(BoxesTest, TheFirstIsFreeAndTheNextCostsAVideo) {
    const Holdings before = Holdings::Now();
    int opened = 0;
    RouletteScreen::OnShouldRewardReceive.Add([&opened](const RewardRef&) { ++opened; });
    Open();
    FilmInEveryWindow("boxes");
    Press(Roulette, "Front/Left/Free/Open");
    Film("boxes_opening", 4, 0.35);
    EXPECT_EQ(opened, 1);
    EXPECT_EQ(Holdings::Now(), before + Worth(Given()));

    Play(1);
    Press(Roulette, "Front/Right/Video/Watch");
    EXPECT_EQ(opened, 1);
    WatchVideo();
    Play(2);
    FilmInEveryWindow("boxes_second");
    EXPECT_EQ(opened, 2);
    EXPECT_EQ(Given().size(), 2u);
    EXPECT_EQ(Holdings::Now(), before + Worth(Given()));

    Play(3);
    Press(Roulette, "Front/Next");
    EXPECT_TRUE(WaitFor([] { return IsOpen(Result); })) << "the road leads on";
    Film("boxes_result", 1, 0.5);
}

// Two fingers, or one that is quick.
TEST_F(BoxesTest, QuickPressesOpenOneBox) {
    const Holdings before = Holdings::Now();
    Open();
    for (const char* box : {"Front/Left/Free/Open", "Front/Left/Free/Open", "Front/Middle/Free/Open"})
        Find(Roulette, box).Click();
    Play(2);
    EXPECT_EQ(Given().size(), 1u);
    EXPECT_EQ(Holdings::Now(), before + Worth(Given()));
}

TEST_F(BoxesTest, NobodyLeavesBeforeAFreeBoxIsOpen) {
    Open();
    Play(4);
    EXPECT_EQ(FindNode(Roulette, "Front/Next").LocalScale().x, 0);
    Press(Roulette, "Front/Middle/Free/Open");
    Play(1);
    EXPECT_FALSE(Find(Roulette, "Front/Next").IsInteractable());
    Play(2.5);
    EXPECT_TRUE(Find(Roulette, "Front/Next").IsInteractable());
}

TEST_F(BoxesTest, TheBestPrizeIsALookOrElseTheMostGems) {
    const auto currency = [](CurrencyType type, float value) { return std::make_shared<CurrencyReward>(type, value); };
    const auto coins = currency(CurrencyType::Simple, 900), fewGems = currency(CurrencyType::Premium, 5),
               gems = currency(CurrencyType::Premium, 30), hammer = currency(CurrencyType::MansionHammers, 1);
    const auto look = std::make_shared<ShooterSkinReward>(ShooterSkinType::Wizard);
    const struct {
        Rewards pack;
        RewardRef best;
    } cases[] = {
        {{coins, look, gems}, look}, {{coins, gems, hammer}, hammer}, {{coins, fewGems, gems}, gems}, {{coins}, coins}};
    Open();
    for (const auto& each : cases) {
        Screen().SetReward(each.pack);
        EXPECT_EQ(Screen().FindBestReward(), each.best);
    }
}

// Whoever closes the game while a box opens has what is in it, once.
class ClosedBoxTest : public BoxesTest, public testing::WithParamInterface<double> {
protected:
    ClosedBoxTest() : BoxesTest(ClosingAfter(GetParam())) {}

    static Preparation ClosingAfter(double value) {
        seconds = value;
        return &FirstRun<&OpenAndClose>;
    }
    static void OpenAndClose() {
        Open();
        const Holdings before = Holdings::Now();
        Find(Roulette, "Front/Left/Free/Open").Click();
        CustomPlayerPrefs::SetObjectValue("test_has", before + Worth(Given()));
        Play(seconds);
    }
    static inline double seconds = 0;
};

TEST_P(ClosedBoxTest, GivesOnce) {
    const auto has = CustomPlayerPrefs::GetObjectValue<Holdings>("test_has");
    ASSERT_TRUE(has);
    EXPECT_EQ(Holdings::Now(), *has);
}

INSTANTIATE_TEST_SUITE_P(Moments, ClosedBoxTest, testing::Values(0, 0.5, 3));

}  // namespace
