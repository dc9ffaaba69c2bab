#include <gmock/gmock.h>

#include "engine/render/Sprite.h"
#include "engine/ui/UiText.h"
#include "game/GameServices.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "meta/rewards/Rewards.h"
#include "screens/RoadTest.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class MultipleRewardTest : public RoadTest {
protected:
    static constexpr ScreenType screen = ScreenType::MultipleReward;

    void SetUp() override {
        RoadTest::SetUp();
        Ui::UiScreenManager::Instance()->HideAll(true);
    }
    static RewardRef Coins(float amount) { return std::make_shared<CurrencyReward>(CurrencyType::Simple, amount); }
    static RewardRef Gems(float amount) { return std::make_shared<CurrencyReward>(CurrencyType::Premium, amount); }
    static RewardRef Look() { return std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman); }

    static void Give(ChestType chest, const Rewards& rewards) {
        auto* shown = dynamic_cast<MultipleRewardScreen*>(Ui::UiScreenManager::Instance()->ShowScreen(screen));
        ASSERT_TRUE(shown);
        shown->SetupReward(chest, rewards);
        Play(0.5);
    }
    static float Balance(CurrencyType type) { return Player().CurrencyData().GetEarnedCurrency(type); }
    static ShooterSkinType Worn() { return Player().PlayerData().CurrentSkin(); }
    // What is written below each currency, by the name of its place.
    static std::string Amounts() {
        std::string amounts;
        for (const auto* item : FindNode(screen, "Body").GetAllBelow<UiCurrencyRewardItem>())
            amounts += item->Owner().Parent()->Name() + item->Owner().Find("Amount")->Get<UiText>()->Text() + " ";
        return amounts;
    }
    static bool IsShown(const char* path) { return FindNode(screen, path).IsActive(); }

private:
    static IPlayerStatisticService& Player() { return GameServices::Instance()->PlayerStatisticService(); }
};

}  // namespace

TEST_F(MultipleRewardTest, IsThePlayersBeforeHeOpensTheChest) {
    const float coins = Balance(CurrencyType::Simple);
    Give(ChestType::Gold, {Look(), Coins(600), Gems(30)});
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + 600);
    EXPECT_NE(Worn(), ShooterSkinType::Boltwingman);
    EXPECT_FALSE(IsShown("Body/Claim"));
    FilmInEveryWindow("chest_closed");

    Press(screen, "Body/Open");
    EXPECT_FALSE(IsShown("Body/Open"));
    Film("chest_opens", 6, 0.35);
    Play(1);
    EXPECT_EQ(Amounts(), "Row0+600 Row1+30 ");
    FilmInEveryWindow("chest_rewards");
    Press(screen, "Body/Claim");
    EXPECT_TRUE(WaitFor([] { return !IsOpen(screen); }));
    EXPECT_EQ(Worn(), ShooterSkinType::Boltwingman);
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + 600) << "given once";
}

TEST_F(MultipleRewardTest, MayBeClaimedWhileTheChestOpens) {
    Give(ChestType::Wooden, {Look()});
    Press(screen, "Body/Open");
    Play(1);  // whoever taps on wants to see what he has won
    Press(screen, "Body/Claim");
    EXPECT_TRUE(WaitFor([] { return !IsOpen(screen); }));
    EXPECT_EQ(Worn(), ShooterSkinType::Boltwingman);
}

TEST_F(MultipleRewardTest, NeedsNoChest) {
    Give(ChestType::None, {Coins(500), Gems(20)});
    EXPECT_FALSE(IsShown("Body/Open"));
    EXPECT_FALSE(IsShown("Body/Place/Chest/Figure"));
    EXPECT_EQ(Amounts(), "Row0+500 Large+20 ");
    FilmInEveryWindow("chest_none");
}

TEST_F(MultipleRewardTest, GivesWhatItCannotShow) {
    const float coins = Balance(CurrencyType::Simple);
    Give(ChestType::None, {Look(), nullptr, Coins(5)});
    EXPECT_EQ(Amounts(), "Row0+5 ");
    Ui::UiScreenManager::Instance()->HideAll(true);
    Give(ChestType::None, Rewards(7, Coins(1)));
    EXPECT_EQ(Amounts(), "") << "no layout for so many";
    EXPECT_EQ(Balance(CurrencyType::Simple), coins + 12);
}
