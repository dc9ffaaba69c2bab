#include <map>

#include "CampaignPlay.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "meta/ProposalsLoader.h"
#include "meta/rewards/Rewards.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/strength/ForceMeterScreen.h"
#include "screens/popups/ExitGamePopup.h"

using namespace Trazzle;

namespace {

// The strength tester between two levels.
class ForceMeterTest : public CampaignPlay {
public:
    using CampaignPlay::WatchVideo;

    // What the records hold.
    using Balance = std::map<CurrencyType, float>;
    static Balance Now() {
        Balance balance;
        for (const CurrencyType type :
             {CurrencyType::Simple, CurrencyType::Premium, CurrencyType::MansionHammers, CurrencyType::RollBones})
            balance[type] = Currencies().GetEarnedCurrency(type);
        return balance;
    }
    static Balance With(Balance balance, const Rewards& rewards) {
        for (const RewardRef& reward : rewards) {
            if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get()))
                balance[currency->currencyType] += currency->value;
        }
        return balance;
    }

    static bool IsMeterOpen() { return IsOpen(ScreenType::ForceMeter); }
    static bool CanStrike() { return IsMeterOpen() && CanPress("Hit"); }
    static bool CanLeave() { return CanPress("Skip"); }
    static void Strike() { ASSERT_TRUE(Press("Hit")); }
    // What can be won, as soon as the meter is there.
    static void ListenForPack() {
        ForceMeterScreen::OnRewardSetted.Add([](const Rewards& rewards) { pack = rewards; });
    }
    static inline Rewards pack;
    // As a developer opens it, or as a reward: at once.
    static void Open(bool isReward) {
        ListenForPack();
        ProposalsLoader& loader = GameServices::Instance()->ProposalsLoader();
        if (isReward) {
            loader.ForcemeterRewardDataShow(
                GameMode::Draw, IngameData::Settings().seasonEvent.forceMeterSeasonEventRewardPackSettings.Get(), {});
        } else {
            Ui::UiScreenManager::Instance()->HideAll(true);
            loader.ForcemeterInstantShow(GameMode::Draw);
        }
        ASSERT_TRUE(WaitFor([] { return pack.size() == 3 && CanStrike(); }, 10));
        Play(1);
    }
};

TEST_F(ForceMeterTest, WhoHasWonSomeLevelsStrikesForOnePrizeAfterTheOther) {
    ListenForPack();
    while (!IsMeterOpen()) {
        ASSERT_NO_FATAL_FAILURE(WinLevel());
        ASSERT_TRUE(WaitFor([] { return IsMeterOpen() || GoOn(); }, 60)) << "nothing leads on";
    }
    ASSERT_EQ(pack.size(), 3u);
    Play(1);
    Film("meter", 1, 0);
    Balance balance = Now();
    EXPECT_FALSE(CanLeave()) << "the first strike is a present";
    Strike();
    Film("strike", 8, 0.2);
    ASSERT_TRUE(WaitFor(&CanLeave));
    EXPECT_EQ(Now(), balance = With(balance, {pack[0]}));

    Strike();
    WatchVideo(0.5);
    Play(1);
    Film("no_video", 1, 0);
    ASSERT_TRUE(Press("Okay"));
    Play(1);
    EXPECT_EQ(Now(), balance) << "a video that is left early brings nothing";
    EXPECT_TRUE(CanStrike() && CanLeave()) << "and takes nothing";

    Strike();
    WatchVideo(6);
    balance = With(balance, {pack[1]});
    EXPECT_EQ(Now(), balance) << "a video can't be given back if the game dies now";
    Film("second_strike", 8, 0.2);
    ASSERT_TRUE(WaitFor(&CanLeave));
    EXPECT_EQ(Now(), balance);

    const auto* look = dynamic_cast<const ShooterSkinReward*>(pack[2].get());
    ASSERT_TRUE(look) << "the first time there is a costume at the top";
    Strike();
    WatchVideo(6);
    Film("last_strike", 16, 0.2);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinReward); }));
    EXPECT_TRUE(GameServices::Instance()->ShopService().ShooterSkins().IsBought(look->skinType));
    EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    EXPECT_FALSE(IsMeterOpen());
}

TEST_F(ForceMeterTest, WhoHasEnoughGoesOnWithWhatHeHas) {
    const Balance before = Now();
    Open(false);
    Strike();
    ASSERT_TRUE(WaitFor(&CanLeave));
    ASSERT_TRUE(Press("Skip"));
    EXPECT_TRUE(WaitFor(&IsResultOpen));
    EXPECT_EQ(Now(), With(before, {pack[0]}));
}

// One slot is empty, and one prize has no slot.
TEST_F(ForceMeterTest, APackThatDoesNotFitTheMachineIsWonToItsEnd) {
    Open(false);
    const Balance before = Now();
    const Rewards odd = {pack[0], nullptr, pack[1], pack[0]};
    Ui::UiScreenManager::Instance()->LoadedScreen<ForceMeterScreen>(ScreenType::ForceMeter)->SetReward(odd);
    Strike();
    for (size_t strike = 1; strike < odd.size(); ++strike) {
        ASSERT_TRUE(WaitFor(&CanLeave));
        Strike();
        WatchVideo(6);
    }
    EXPECT_TRUE(WaitFor([] { return !IsMeterOpen(); }, 10));
    EXPECT_EQ(Now(), With(before, odd));
}

TEST_F(ForceMeterTest, WhoIsAskedWhetherToLeaveDuringAStrikeCanAnswer) {
    Open(false);
    Strike();
    Ui::ExitGamePopup::ShowScreen();
    Play(5);
    ASSERT_TRUE(Press("Stay"));
    EXPECT_TRUE(WaitFor(&CanLeave)) << "the game stands still";
}

TEST_F(ForceMeterTest, AsARewardItGivesEverythingForOneStrike) {
    const Balance before = Now();
    Open(true);
    Film("reward_meter", 1, 0);
    Strike();
    Film("reward_strike", 10, 0.4);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::SpinReward); }, 10));
    EXPECT_EQ(Now(), With(before, pack));
    Play(3);
    Film("reward_won", 1, 0);
    ASSERT_TRUE(Press("Apply"));
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }, 10));
    EXPECT_EQ(Now(), With(before, pack));
}

// One who strikes so many times, and closes the game so many frames after the last one.
class ClosedMeterTest : public PlayTest, public testing::WithParamInterface<std::tuple<bool, int, int>> {
protected:
    ClosedMeterTest() : PlayTest(&StrikeAndClose) {}

    static void StrikeAndClose(const std::string& folder) {
        note = folder + "/belongings";
        FirstRun<&PlayFirstRun>(folder);
    }
    static void PlayFirstRun() {
        const auto [isReward, strikes, frames] = GetParam();
        Qe::GameTest::isAdSimulated = true;
        const ForceMeterTest::Balance before = ForceMeterTest::Now();
        ForceMeterTest::Open(isReward);
        Rewards won = ForceMeterTest::pack;
        if (!isReward) won.resize(static_cast<size_t>(strikes));
        for (const auto& [type, value] : ForceMeterTest::With(before, won))
            std::ofstream(note, std::ios::app) << value << '\n';
        for (const RewardRef& reward : won) {
            if (const auto* look = dynamic_cast<const ShooterSkinReward*>(reward.get()))
                std::ofstream(note, std::ios::app) << static_cast<int>(look->skinType) << '\n';
        }
        for (int strike = 0; strike < strikes; ++strike) {
            if (strike > 0) WaitFor(&ForceMeterTest::CanLeave);
            ForceMeterTest::Strike();
            if (strike > 0) ForceMeterTest::WatchVideo(6);
        }
        Frames(frames);
    }
    static inline std::string note;
};

TEST_P(ClosedMeterTest, HasWhatHeStruckForAndNothingTwice) {
    ASSERT_TRUE(WaitForLaunch());
    std::ifstream expected(note);
    for (const auto& [type, value] : ForceMeterTest::Now()) {
        float won = -1;
        expected >> won;
        EXPECT_EQ(value, won) << Engine::NameOf(type);
    }
    const ShooterSkinsShop& costumes = GameServices::Instance()->ShopService().ShooterSkins();
    for (int look; expected >> look;) EXPECT_TRUE(costumes.IsBought(static_cast<ShooterSkinType>(look)));
}
INSTANTIATE_TEST_SUITE_P(After, ClosedMeterTest,
                         testing::Values(std::tuple(false, 1, 0), std::tuple(false, 1, 50), std::tuple(false, 1, 95),
                                         std::tuple(false, 1, 130), std::tuple(false, 3, 0), std::tuple(false, 3, 130),
                                         std::tuple(false, 3, 200), std::tuple(true, 1, 0), std::tuple(true, 1, 120),
                                         std::tuple(true, 1, 260)));

}  // namespace
