#include <csignal>

#include "BonusLevelPlay.h"
#include "EarlyEvents.h"
#include "OwnLevels.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/player/PlayerData.h"
#include "levels/progress/LevelProgress.h"
#include "liveops/season/GoldenTicketOffer.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "meta/Holdings.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "publisher/GameCtrl.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;

namespace {

struct Offer {
    const char* name;
    ScreenType screen;
    const char* allowKey;
    const char* button;  // takes something of it
};
void PrintTo(const Offer& offer, std::ostream* out) { *out << offer.name; }

const Offer offers[] = {{"Boxes", ScreenType::Roulette, "ua_roulette_allow", "Open"},
                        {"CoinShelf", ScreenType::ShopResult, "ua_shop_result_allow", "Watch"},
                        {"GemShelf", ScreenType::PremiumShopResult, "ua_premium_shop_result_allow", "Buy"},
                        {"Strength", ScreenType::ForceMeter, "ua_forcemeter_allow", "Hit"},
                        {"Hunt", ScreenType::BonusLevelPropose, "ua_bird_hunt_allow", nullptr}};

// The first run dies where its play ends.
class KilledOffersTest : OwnLevels, public BonusLevelPlay {
protected:
    using BonusLevelPlay::BonusLevelPlay;

    template <void (*play)()>
    static void Die(const std::string& folder) {
        note = folder + "/holdings";
        const auto playAndDie = [] {
            play();
            raise(SIGKILL);
        };
        int status = 0;
        waitpid(Begin(folder, playAndDie), &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status)) << "the first run has not come to its end";
    }
    static void Need(bool isReached) {
        if (!isReached) _exit(3);
    }
    static void AllowOnly(std::string_view name) {
        for (const Offer& offer : offers) CustomPlayerPrefs::SetBool(offer.allowKey, offer.name == name);
    }
    static void NoteHoldings() { std::ofstream(note) << Holdings::Now(); }
    static void ExpectNotedHoldings() {
        std::string had;
        std::getline(std::ifstream(note), had);
        EXPECT_EQ(testing::PrintToString(Holdings::Now()), had);
    }

private:
    static inline std::string note;
};

// What is offered between two levels.
class OffersAfterLevelsTest : public KilledOffersTest, public testing::WithParamInterface<Offer> {
protected:
    explicit OffersAfterLevelsTest(Preparation dying = &Die<&LookAtIt>) : KilledOffersTest(dying) {}

    // Saved as when another program comes to the front.
    static void LookAtIt() {
        GoToOffer();
        Engine::PreferenceStore::Save();
    }
    // It still flies to him.
    static void TakeOne() {
        GoToOffer();
        Qe::GameTest::isSkipVideoAd = true;
        for (const CurrencyType money : {CurrencyType::Simple, CurrencyType::Premium})
            Currencies().AddCurrency(money, 200000);  // whatever lies there, he can pay it
        const auto take = [before = Holdings::Now()] {
            if (Holdings::Now() == before) PressAll(GetParam().button);
            return Holdings::Now() != before;
        };
        Need(WaitFor(take, 5));
        Frames(1);
        NoteHoldings();
    }
    static void GoToOffer() {
        AllowOnly(GetParam().name);
        SwitchEventsOff();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
        Need(MeetsOffer());
        Play(1);
    }

    // After the next level.
    static bool MeetsOffer() {
        const auto isOpen = [] { return IsOpen(GetParam().screen); };
        EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads to a level";
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        WaitFor([isOpen] { return isOpen() || IsResultOpen(); }, 10);
        return isOpen();
    }
};

TEST_P(OffersAfterLevelsTest, ComeAgainWhenNobodyHasAnswered) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_TRUE(MeetsOffer());
}
INSTANTIATE_TEST_SUITE_P(Each, OffersAfterLevelsTest, testing::ValuesIn(offers),
                         [](const auto& offer) { return std::string(offer.param.name); });

class TakenOffersTest : public OffersAfterLevelsTest {
protected:
    TakenOffersTest() : OffersAfterLevelsTest(&Die<&TakeOne>) {}
};

TEST_P(TakenOffersTest, PayOnce) {
    ASSERT_TRUE(WaitForLaunch());
    ExpectNotedHoldings();
    EXPECT_FALSE(MeetsOffer());
}
INSTANTIATE_TEST_SUITE_P(Each, TakenOffersTest, testing::ValuesIn(offers, std::end(offers) - 1),
                         [](const auto& offer) { return std::string(offer.param.name); });

// What opens elsewhere, and how the next run knows that it still waits.
struct Gift {
    const char* name;
    ScreenType screen;
    void (*open)();
    bool (*isWaiting)();
};
void PrintTo(const Gift& gift, std::ostream* out) { *out << gift.name; }

SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
GoldenTicketOffer& Ticket() { return *Proposals().GetOffer<GoldenTicketOffer>(); }

void ClimbSeason() {
    Season().AttemptStartProposal();
    Season().SetShouldShowPreviewScreen(false);
    Currencies().AddCurrency(CurrencyType::SeasonEventPoints, 14);
}

const Gift gifts[] = {
    {"TurningWheel", ScreenType::SpinRoulette, [] { Proposals().SpinRouletteController().Propose({}); },
     [] { return Proposals().SpinRouletteController().IsFreeSpinAvailable(); }},
    {"SeasonStep", ScreenType::SeasonEventScreen,
     [] {
         ClimbSeason();
         Season().Propose();
     },
     [] { return Season().CanClaimAnyReward(Season().LevelReachIndex(), {SeasonEventRewardType::Simple}); }},
    {"GoldenTicket", ScreenType::GoldenTicket,
     [] {
         ClimbSeason();
         for (int step = 0; step < 3; ++step) Season().MarkRewardReceived(SeasonEventRewardType::Simple, step);
         Ticket().MarkForceProposed();
         Ticket().ForcePropose("", {});
     },
     [] { return Ticket().IsActive(); }},
    {"CostumeOfTheBar", ScreenType::Result,
     [] {
         CustomPlayerPrefs::SetFloat("current_skin_progress", 1);
         LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
     },
     [] { return Proposals().SkinProposal().CanClaimSkin(); }},
};

class GiftsTest : EarlyEvents, public KilledOffersTest, public testing::WithParamInterface<Gift> {
protected:
    GiftsTest() : KilledOffersTest(&Die<&LookAtIt>) {}

    static void LookAtIt() {
        SwitchEventsOff("SeasonEventProposeController");
        AllowOnly("");
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 5);
        Need(WaitFor(&GoOn, 60));
        GetParam().open();
        Need(WaitFor([] { return IsOpen(GetParam().screen); }, 10));
        Play(1);
        // It turns for some seconds.
        if (GetParam().screen == ScreenType::SpinRoulette) Need(Press("Free") && !GetParam().isWaiting());
        Engine::PreferenceStore::Save();
        Frames(1);
    }
};

TEST_P(GiftsTest, WaitForWhoHasNotTakenThem) {
    ASSERT_TRUE(WaitForLaunch());
    EXPECT_TRUE(GetParam().isWaiting());
}
INSTANTIATE_TEST_SUITE_P(Each, GiftsTest, testing::ValuesIn(gifts),
                         [](const auto& gift) { return std::string(gift.param.name); });

// The first level, whose arrow comes from behind: its coins lie on the way on.
struct Moment {
    const char* name;
    int coins;  // found until then
    bool (*hasCome)();
};
void PrintTo(const Moment& moment, std::ostream* out) { *out << moment.name; }

class WonLevelTest : public KilledOffersTest, public testing::WithParamInterface<Moment> {
protected:
    explicit WonLevelTest(Preparation ending = &Die<&Win>) : KilledOffersTest(ending) {}

    static void Win() {
        Need(WaitForState(LevelState::Playing));
        Play(0.5);
        Draw({{-32, -42}, {-26, -16}, {-16, 4}, {6, 10}, {28, 6}, {44, -10}, {42, -22}, {32, -26}, {26, -27}});
        Need(WaitFor(GetParam().hasCome, 10));
    }
    static void ExpectPaidOnce() {
        ASSERT_TRUE(WaitForLaunch());
        EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 1);
        constexpr float before = 100, kill = 10, coin = 5, end = 50;
        EXPECT_EQ(Holdings::Now().coins, before + kill + coin * static_cast<float>(GetParam().coins) + end);
    }
};

bool IsIn(LevelState state) { return LevelsManager::Instance()->Level().CurrentState() == state; }
bool IsCounted() {
    if (IsIn(LevelState::EndPlaying)) LevelsManager::Instance()->ClearLevel();
    return !Context();
}
const Moment moments[] = {
    {"WithTheLastFall", 0, [] { return IsIn(LevelState::AllTargetsHitted); }},
    {"WithTheLastCoin", 3, [] { return Progress()->TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple) == 25; }},
    {"WithItsEnd", 3, [] { return IsIn(LevelState::EndPlaying); }},
    {"OnceItIsCounted", 3, &IsCounted}};

TEST_P(WonLevelTest, IsPaidOnceWhenTheGameIsKilled) { ExpectPaidOnce(); }
INSTANTIATE_TEST_SUITE_P(Each, WonLevelTest, testing::ValuesIn(moments),
                         [](const auto& moment) { return std::string(moment.param.name); });

class ClosedWonLevelTest : public WonLevelTest {
protected:
    ClosedWonLevelTest() : WonLevelTest(&FirstRun<&Win>) {}
};
TEST_P(ClosedWonLevelTest, IsPaidOnce) { ExpectPaidOnce(); }
INSTANTIATE_TEST_SUITE_P(Each, ClosedWonLevelTest, testing::ValuesIn(moments),
                         [](const auto& moment) { return std::string(moment.param.name); });

// A bonus level of which the first stage has paid.
class KilledBonusLevelTest : public KilledOffersTest {
protected:
    KilledBonusLevelTest() : KilledOffersTest(&Die<&TakeFirstStage>) {}

    static constexpr const char* title = "draw_bonus_001";
    static void TakeFirstStage() {
        Player().SetModeInfo(GameMode::Draw, IndexOf(title));
        LoadOrderedLevel(title);
        const Holdings before = Holdings::Now();
        Need(WaitForStage(0) && WaitForSlowMotion());
        DrawThrough(PlacesInTheAir());
        Need(WaitForStage(1) && Holdings::Now() != before);
        NoteHoldings();
    }
};

TEST_F(KilledBonusLevelTest, PaysOnce) {
    ASSERT_TRUE(WaitForLaunch());
    ExpectNotedHoldings();
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), IndexOf(title));
    LoadOrderedLevel(title);
    EXPECT_TRUE(WaitForStage(1)) << "the others are still to come";
}

}  // namespace
