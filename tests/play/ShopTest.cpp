#include "CampaignPlay.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "meta/Holdings.h"
#include "meta/ProposalsLoader.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/proposals/ShopResultElement.h"
#include "meta/rewards/Rewards.h"
#include "meta/roulette/SpinRouletteController.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "services/advertising/RewardedVideoButton.h"

using namespace Trazzle;

namespace {

// The shelves between two levels.
class ShopTest : public CampaignPlay {
protected:
    using State = UiRewardElement::State;

    // As a developer opens it: at once.
    static void Open(void (ProposalsLoader::*show)(GameMode), ScreenType type) {
        Ui::UiScreenManager::Instance()->HideAll(true);
        (GameServices::Instance()->ProposalsLoader().*show)(GameMode::Draw);
        ASSERT_TRUE(WaitFor([type] { return IsOpen(type); }));
        Play(3);
    }
    static ShopResultElement* Find(State state, RewardType type = RewardType::None) {
        for (auto* place : Engine::Scene::FindAll<ShopResultElement>()) {
            if (place->CurrentState() != state) continue;
            if (type == RewardType::None || place->RewardData()->Type() == type) return place;
        }
        return nullptr;
    }
    static void PressOn(const ShopResultElement& place, const std::string& button) {
        const Engine::Node* node = place.Owner().Find(button);
        ASSERT_TRUE(node && node->IsActive()) << button;
        Press(*node);
    }
    static float Coins() { return Currencies().GetEarnedCurrency(CurrencyType::Simple); }
    static bool Owns(WeaponSkinType type) {
        return GameServices::Instance()->ShopService().WeaponSkins().IsBought(type);
    }
};

TEST_F(ShopTest, WhoHasWonSomeLevelsComesToAShelfWithAllHeCanTake) {
    while (!IsOpen(ScreenType::ShopResult)) {
        ASSERT_NO_FATAL_FAILURE(WinLevel());
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::ShopResult) || GoOn(); }, 60)) << "nothing leads on";
    }
    Film("shelf", 2, 3);
    Currencies().AddCurrency(CurrencyType::Simple, 1000);
    const float coins = Coins();
    const ShopResultElement* look = nullptr;
    for (auto* place : Engine::Scene::FindAll<ShopResultElement>()) {
        if (place->IsForCurrency() && place->RewardData()->price <= coins) look = place;
    }
    ASSERT_TRUE(look);
    const auto& reward = dynamic_cast<const WeaponSkinReward&>(*look->RewardData());
    PressOn(*look, "Price/Buy");
    EXPECT_TRUE(look->IsReceived() && Owns(reward.skinType));
    EXPECT_EQ(Coins(), coins - reward.price);
    EXPECT_EQ(Player().GetCurrentWeaponSkin(WeaponType::Sniper), reward.skinType) << "he holds it at once";
    Film("bought", 3, 0.3);

    const ShopResultElement* gift = Find(State::ForVideo);
    ASSERT_TRUE(gift);
    PressOn(*gift, "Video/Watch");
    WatchVideo(6);
    Film("gift", 4, 0.3);
    EXPECT_TRUE(gift->IsReceived());
    EXPECT_EQ(Coins(), coins - reward.price + dynamic_cast<const CurrencyReward&>(*gift->RewardData()).value);

    ASSERT_TRUE(Press("Skip"));
    EXPECT_TRUE(WaitFor(&IsResultOpen)) << "the level still has a result";
    EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
}

TEST_F(ShopTest, WhoCannotPayKeepsHisCoinsAndTheThingStays) {
    Open(&ProposalsLoader::ShopResultInstantShow, ScreenType::ShopResult);
    Currencies().TryRemoveCurrency(CurrencyType::Simple, Coins());
    const ShopResultElement* look = Find(State::ForCurrency);
    ASSERT_TRUE(look);
    PressOn(*look, "Price/Buy");
    EXPECT_TRUE(IsOpen(ScreenType::OkayScreen));
    EXPECT_TRUE(look->IsForCurrency());
    EXPECT_EQ(Coins(), 0);
    const auto& button = *look->Owner().Find("Price/Buy")->Get<Engine::UiImage>();
    EXPECT_EQ(button.Picture()->Name(), "button_grey");
    Currencies().AddCurrency(CurrencyType::Simple, look->RewardData()->price);
    EXPECT_EQ(button.Picture()->Name(), "button_green");
}

TEST_F(ShopTest, AVideoThatIsLeftEarlyBringsNothingAndCanBeSeenAgain) {
    Open(&ProposalsLoader::ShopResultInstantShow, ScreenType::ShopResult);
    const float coins = Coins();
    const ShopResultElement* gift = Find(State::ForVideo);
    ASSERT_TRUE(gift);
    PressOn(*gift, "Video/Watch");
    WatchVideo(1);
    EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::OkayScreen); })) << "he is told why";
    EXPECT_TRUE(gift->IsForVideo());
    EXPECT_EQ(Coins(), coins);
    Ui::UiScreenManager::Instance()->HideScreenImmediately(ScreenType::OkayScreen);
    PressOn(*gift, "Video/Watch");
    WatchVideo(6);
    EXPECT_TRUE(WaitFor([gift] { return gift->IsReceived(); }));
}

TEST_F(ShopTest, NorDoesSuchAVideoBringAnythingElsewhere) {
    using enum ScreenType;
    Ui::UiScreenManager& screens = *Ui::UiScreenManager::Instance();
    Statistics().SetLevelsFinishedCount(GameMode::Draw, 20);
    for (const ScreenType type : {SpinRoulette, OutfitsSkinScreen, Mansion, Monopoly}) {
        screens.HideAll(true);
        type == SpinRoulette ? Proposals().SpinRouletteController().Propose({}) : void(screens.ShowScreen(type));
        Play(1);
        const Holdings before = Holdings::Now();
        const Engine::Node& screen = screens.LoadedScreen<AnimatorScreen>(type)->Owner();
        for (auto* video : screen.GetAllBelow<Ui::RewardedVideoButton>(true))
            video->OnVideoShowEnded.Raise(Ui::RewardedVideoButton::AdActionResultType::Skip);
        Play(6);
        EXPECT_EQ(Holdings::Now(), before) << Engine::NameOf(type);
    }
}

// The flight takes a moment, and who presses again meanwhile gets nothing more.
TEST_F(ShopTest, WhatIsBoughtIsGivenOnce) {
    Currencies().AddCurrency(CurrencyType::Premium, 1000);
    Open(&ProposalsLoader::PremiumShopInstantShow, ScreenType::PremiumShopResult);
    Film("treasures", 2, 3);
    const ShopResultElement* bag = Find(State::ForCurrency, RewardType::Currency);
    ASSERT_TRUE(bag);
    const auto& reward = dynamic_cast<const CurrencyReward&>(*bag->RewardData());
    Currencies().AddCurrency(reward.priceType, 10000);
    const float paid = Currencies().GetEarnedCurrency(reward.priceType);
    const float had = Currencies().GetEarnedCurrency(reward.currencyType);
    for (int i = 0; i < 3; ++i) PressOn(*bag, "Price/Buy");
    EXPECT_EQ(Currencies().GetEarnedCurrency(reward.priceType), paid - reward.price);
    EXPECT_EQ(Currencies().GetEarnedCurrency(reward.currencyType), had + reward.value) << "his before it has flown";
    EXPECT_TRUE(WaitFor([bag] { return bag->IsReceived(); }));
}

// One who buys all he sees, and closes the game while some of it still flies to his counter.
class ShoppingSpree : public ShopTest {
public:
    static void BuyAll(void (ProposalsLoader::*show)(GameMode), ScreenType type) {
        for (const CurrencyType currency : {CurrencyType::Simple, CurrencyType::Premium})
            Currencies().AddCurrency(currency, 20000);
        Open(show, type);
        for (const auto* place : Engine::Scene::FindAll<ShopResultElement>()) {
            if (place->IsForCurrency()) PressOn(*place, "Price/Buy");
        }
    }
    static std::string Belongings() {
        return Engine::Format("{0} coins, {1} gems, the croissant: {2}", Coins(),
                              Currencies().GetEarnedCurrency(CurrencyType::Premium),
                              Owns(WeaponSkinType::CroissantDefault));
    }
};

class ClosedGameTest : public PlayTest, public testing::WithParamInterface<int> {
protected:
    ClosedGameTest() : PlayTest(&BuyAndClose) {}

    static void BuyAndClose(const std::string& folder) {
        note = folder + "/belongings";
        FirstRun<&PlayFirstRun>(folder);
    }
    static void PlayFirstRun() {
        ShoppingSpree::BuyAll(&ProposalsLoader::ShopResultInstantShow, ScreenType::ShopResult);
        ShoppingSpree::BuyAll(&ProposalsLoader::PremiumShopInstantShow, ScreenType::PremiumShopResult);
        std::ofstream(note) << ShoppingSpree::Belongings();
        Frames(GetParam());
    }
    static inline std::string note;
};

TEST_P(ClosedGameTest, HasAllThatWasBoughtAndNothingTwice) {
    ASSERT_TRUE(WaitForLaunch());
    std::string bought;
    std::getline(std::ifstream(note), bought);
    EXPECT_EQ(ShoppingSpree::Belongings(), bought);
    EXPECT_NE(bought.find("the croissant: True"), std::string::npos) << bought;
}
INSTANTIATE_TEST_SUITE_P(After, ClosedGameTest, testing::Values(0, 1, 20, 45, 90));

}  // namespace
