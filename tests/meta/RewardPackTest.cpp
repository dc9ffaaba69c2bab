#include <gmock/gmock.h>

#include "engine/storage/ContentReader.h"
#include "engine/ui/Button.h"
#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "liveops/mansion/MansionProposeController.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/ResultRewardPacks.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "meta/rewards/UiRewardReceiveScreen.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class Pack final : public SingleRewardPackSettings {
public:
    Rewards GetCommonShowRewardPack() override { return SelectSequenceRewardData({}); }
};

// A screen with nothing on it but what every one of its kind can do.
class GivingScreen final : public RewardReceiveScreen {
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::None; }
    Engine::Vector3 GetCurrencyStartPosition(const RewardData&) const override { return {}; }
    void InitializeButtons() override {}
    void DeinitializeButtons() override {}

public:
    void ShowBalances(Ui::UiHudTop& bar) { uiHudTop = &bar; }
};

std::string Texts(const Rewards& rewards) {
    std::string texts;
    for (const RewardRef& reward : rewards) texts += (reward ? reward->RewardText() : "nothing") + " ";
    return texts;
}

class RewardPackTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        Engine::ContentReader::Read("pack", R"({
            "rewardCountInPack": 2,
            "currencyRewards": [{"currencyType": "Simple", "value": 10, "weight": 1}],
            "premiumCurrencyRewards": [{"currencyType": "Premium", "value": 5, "weight": 1}],
            "shooterSkinRewards": [],
            "weaponSkinRewards": [{"skinType": "ShotgunDefault", "weight": 1000000}],
            "sequenceData": [
                {"currencyReward": [{"value": 1, "weight": 1}],
                 "useNoMansionCurrencyReward": true,
                 "noMansionCurrencyReward": [{"value": 2, "weight": 1}],
                 "shooterSkinReward": [{"skinType": "Boltwingman", "weight": 1}]},
                {"shooterSkinReward": [{"skinType": "Archer", "weight": 1}]}
            ]
        })",
                                    pack);
    }
    Pack pack;
};

}  // namespace

TEST_F(RewardPackTest, FollowsItsSequenceAndThenItsOwnRules) {
    using testing::AnyOf;
    EXPECT_THAT(Texts(pack.GetRewardPack(0)), testing::HasSubstr("Simple_currency_1 "));
    MansionProposeController::uaAbTestMechanic.ChangeMechanicAvailability(false);
    EXPECT_THAT(Texts(pack.GetRewardPack(0)),
                AnyOf("Simple_currency_2 shooter_skin_Boltwingman ", "shooter_skin_Boltwingman Simple_currency_2 "));
    // The archer is everybody's from the start: both places are filled from the pack.
    pack.SetupWeaponType(WeaponType::Sniper);
    for (const int index : {1, 2, -1})
        EXPECT_THAT(Texts(pack.GetRewardPack(index)),
                    AnyOf("Simple_currency_10 Premium_currency_5 ", "Premium_currency_5 Simple_currency_10 "))
            << index;
    pack.SetupWeaponType(WeaponType::BoltwingShotgun);
    EXPECT_THAT(Texts(pack.GetRewardPack(-1)), testing::StartsWith("weapon_skin_ShotgunDefault "));
}

template <class Settings>
std::string OfferedFromOthers() {
    Settings settings;
    Engine::ContentReader::Read("pack", R"({"rewardCountInPack": 1, "otherRewards": [
        {"type": "Trazzle.Proposal.SpinRouletteReward", "receiveType": "Video", "weight": 1}]})",
                                settings);
    return Texts(settings.GetCommonShowRewardPack());
}

TEST_F(RewardPackTest, WhatHasNoListOfItsOwnIsOfferedEverywhere) {
    EXPECT_EQ(OfferedFromOthers<RouletteRewardPackSettings>(), "Spin Roulette Reward ");
    EXPECT_EQ(OfferedFromOthers<ShopResultRewardPackSettings>(), "Spin Roulette Reward ");
    EXPECT_EQ(OfferedFromOthers<PremiumShopResultRewardPackSettings>(), "Spin Roulette Reward ");
}

TEST_F(RewardPackTest, AChestGivesOneLookOrSomethingInstead) {
    ChestData& chest = *IngameData::Settings().league.chestSettings->GetChestData(ChestType::Red);
    EXPECT_THAT(Texts(chest.RandomChestRewards()),
                testing::MatchesRegex("shooter_skin_(Skier|Viking|Samurai|Television) Simple_currency_1000 "
                                      "Premium_currency_40 MansionHammers_currency_3 "));
    using enum ShooterSkinType;
    for (const ShooterSkinType look : {Skier, Viking, Samurai, Television})
        GameServices::Instance()->ShopService().ShooterSkins().Open(look);
    EXPECT_THAT(Texts(chest.RandomChestRewards()), testing::StartsWith("Premium_currency_100 Simple_currency_"));
    ChestData& plain = *IngameData::Settings().league.chestSettings->GetChestData(ChestType::Green);
    EXPECT_EQ(Texts(plain.RandomChestRewards()), "Simple_currency_500 MansionHammers_currency_2 RollBones_currency_2 ");
    SwitchEventsOff();
    EXPECT_EQ(Texts(plain.RandomChestRewards()), "Simple_currency_500 ") << "nothing for events that are not there";
    EXPECT_FALSE(IngameData::Settings().league.chestSettings->GetChestData(ChestType::None));
}

TEST_F(RewardPackTest, AWonLookIsOwnedAtOnceAndWornAfterThePress) {
    const auto& player = Player();
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    int finished = 0;
    giver.OnShouldApplyReward(std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman),
                              [&finished] { ++finished; });
    EXPECT_TRUE(GameServices::Instance()->ShopService().ShooterSkins().IsBought(ShooterSkinType::Boltwingman));
    Play(1);
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<UiRewardReceiveScreen>(ScreenType::SpinReward);
    ASSERT_TRUE(screen);
    EXPECT_NE(player.CurrentSkin(), ShooterSkinType::Boltwingman);
    EXPECT_EQ(finished, 0);
    screen->Owner().Find("Body/Single/Apply")->Get<Engine::Button>()->Click();
    EXPECT_EQ(player.CurrentSkin(), ShooterSkinType::Boltwingman);
    EXPECT_TRUE(WaitFor([&finished] { return finished == 1; }));
}

TEST_F(RewardPackTest, AGameWithoutAPackGivesNothingButGoesOn) {
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    int finished = 0;
    giver.OnShouldApplyReward(std::make_shared<ForcemeterReward>(), [&finished] { ++finished; });
    giver.OnShouldApplyReward(std::make_shared<SpinRouletteSkinReward>(), [&finished] { ++finished; });
    giver.OnShouldApplyReward(nullptr, [&finished] { ++finished; });
    EXPECT_EQ(finished, 3);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Error),
              "You should override SpinRouletteSkinRewardPackSettings property to setup reward pack");
}

TEST_F(RewardPackTest, CurrenciesFlyTogetherAndThenTheBalancesFollow) {
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(ScreenType::Ingame);
    ASSERT_TRUE(screen);
    Ui::UiHudTop& bar = *screen->Owner().GetAllBelow<Ui::UiHudTop>(true).at(0);
    bar.InitializeCurrencyRefresh(false);
    bar.RefreshCurrencyVisual(0);
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    giver.ShowBalances(bar);
    const auto shown = [&bar] {
        return std::pair(bar.FindLastCurrencyCountUiValue(CurrencyType::Simple),
                         bar.FindLastCurrencyCountUiValue(CurrencyType::Premium));
    };
    const auto before = shown();
    const auto coins = std::make_shared<CurrencyReward>(CurrencyType::Simple, 100.0f);
    giver.OnShouldApplyReward({coins, nullptr, std::make_shared<CurrencyReward>(CurrencyType::Premium, 7.0f)}, {});
    Play(0.5);
    EXPECT_EQ(shown(), before);
    Play(0.6);
    EXPECT_EQ(shown(), std::pair(before.first + 100, before.second + 7));
    EXPECT_TRUE(bar.IsSubscribed());

    // A second flight ends the first.
    std::string arrived;
    giver.ApplyCurrencyReward(coins, [&arrived] { arrived += "first "; });
    giver.ApplyCurrencyReward(coins, [&arrived] { arrived += "second "; });
    EXPECT_EQ(arrived, "first ");
    Play(1.1);
    EXPECT_EQ(arrived, "first second ");
    EXPECT_EQ(shown().first, before.first + 300);
}

TEST_F(RewardPackTest, SeveralRewardsAreListedEvenWhenThereIsOnlyOne) {
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    for (const Rewards& rewards :
         {Rewards{std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman)}, Rewards{nullptr}}) {
        giver.OnShouldApplyReward(rewards, {});
        Play(0.2);
        const auto* screen = UiScreenManager::Instance()->LoadedScreen<UiRewardReceiveScreen>(ScreenType::SpinReward);
        ASSERT_TRUE(screen);
        EXPECT_TRUE(screen->Owner().Find("Body/Several")->IsActive());
        EXPECT_FALSE(screen->Owner().Find("Body/Single")->IsActive());
    }
}

TEST_F(RewardPackTest, CurrenciesAloneStandOnTheStageButAreNothingNew) {
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    const auto gems = std::make_shared<CurrencyReward>(CurrencyType::Premium, 25.f);
    giver.OnShouldApplyReward({std::make_shared<CurrencyReward>(CurrencyType::Simple, 300.f),
                               std::make_shared<CurrencyReward>(CurrencyType::RollBones, 1.f), gems},
                              {});
    Play(0.6);
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<UiRewardReceiveScreen>(ScreenType::SpinReward);
    ASSERT_TRUE(screen);
    const Engine::Node& panel = *screen->Owner().Find("Body/Several");
    EXPECT_EQ(panel.Find("Fall/Weapon")->Get<Engine::UiImage>()->Picture(), gems->GetUiSprite());
    EXPECT_FALSE(panel.Find("New")->IsActive());
    const Engine::Rect window = Engine::RectTransform::Of(screen->Owner()).WorldRect();
    for (const char* amount : {"Rows/Coins", "Rows/Gems", "Rows/Bones"})
        EXPECT_TRUE(window.Contains(Engine::RectTransform::Of(*panel.Find(amount)).WorldRect().Max())) << amount;
}

TEST_F(RewardPackTest, SeveralRewardsAreSummedUpAndPutOnTogether) {
    auto& giver = Engine::Node::Create("giver").Add<GivingScreen>();
    const auto coins = [](float value) { return std::make_shared<CurrencyReward>(CurrencyType::Simple, value); };
    int finished = 0;
    giver.OnShouldApplyReward({coins(100), std::make_shared<WeaponSkinReward>(WeaponSkinType::ShotgunDefault),
                               std::make_shared<ShooterSkinReward>(ShooterSkinType::Boltwingman), coins(25)},
                              [&finished] { ++finished; });
    Play(0.6);
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<UiRewardReceiveScreen>(ScreenType::SpinReward);
    ASSERT_TRUE(screen);
    const Engine::Node& panel = *screen->Owner().Find("Body/Several");
    EXPECT_EQ(panel.Find("Rows/Coins/Amount")->Get<Engine::UiText>()->Text(), "125");
    EXPECT_FALSE(panel.Find("Rows/Gems")->IsActive());
    // The first look stands there, three times as large as its small picture.
    EXPECT_TRUE(panel.Find("Fall/Weapon")->IsActive());
    EXPECT_EQ(panel.Find("Fall/Weapon")->LocalScale().x, 3);
    EXPECT_FALSE(panel.Find("Fall/Shooter")->IsActive());

    auto& player = Player();
    EXPECT_NE(player.CurrentSkin(), ShooterSkinType::Boltwingman);
    panel.Find("Apply")->Get<Engine::Button>()->Click();
    EXPECT_EQ(player.CurrentSkin(), ShooterSkinType::Boltwingman);
    EXPECT_EQ(player.GetCurrentWeaponSkin(WeaponType::BoltwingShotgun), WeaponSkinType::ShotgunDefault);
    EXPECT_TRUE(WaitFor([&finished] { return finished == 1; }));
}
