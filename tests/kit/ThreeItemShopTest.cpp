#include "KitScreenTest.h"
#include "uikit/shop/ThreeItemShopScreen.h"

using namespace Modules::UiKit;

namespace {

class ThreeItemShopTest : public KitScreenTest {
protected:
    ThreeItemShopTest() {
        settings->RewardInfos = {{.price = 50}, {.price = 80}, {}};
        settings->Root = &Engine::Node::Create("stage");
        settings->Root->SetPosition({-3000, 0, 0});
        settings->GetRewardsPoolListsSlot = [](int slot) {
            return std::vector<std::string>{std::string(1, static_cast<char>('a' + slot))};
        };
        settings->GetRewardForSlot = [](int slot) { return Coins(slot + 1); };
        settings->GetMoney = [this] { return money; };
        settings->SpendMoney = {[this](int amount) { money -= amount; }};
        settings->OnOpen = Taking();
        settings->OnClose = {[this] { ++closes; }};
    }
    void Enter(const std::string& left, const std::string& middle, const std::string& right) {
        IRewardsPool::Lists lists;
        for (const auto& [name, id] : {std::pair{"a", left}, {"b", middle}, {"c", right}})
            lists[name] = id.empty() ? std::vector<RewardInfo>() : std::vector{RewardInfo(id)};
        pool.SetPoolFromAbTest(lists);
        screen = &Show<ThreeItemShopScreenBase>(UiScreenType::ThreeItemShop, settings);
        Play(0.5);
    }
    std::string Offers() const {
        std::string text;
        for (const ThreeItemShopRewardInfo& info : settings->RewardInfos)
            text += (info.reward->Id.empty() ? std::to_string(info.reward->Amount) : info.reward->Id) +
                    (info.isAds ? "* " : " ");
        return text;
    }
    bool IsShown(const char* path) const { return screen->Owner().Find(path)->IsActive(); }
    void WatchVideo(const char* card, AdActionResultType result) {
        screen->Owner().Find(card)->GetBelow<RewardedVideoAdvertisingButton>(true)->OnRewardedVideoShow(result);
    }

    std::shared_ptr<ThreeItemShopScreenSettings> settings = std::make_shared<ThreeItemShopScreenSettings>();
    Engine::Ref<ThreeItemShopScreenBase> screen;
    int closes = 0;
};

}  // namespace

TEST_F(ThreeItemShopTest, WhatComesFromThePoolLiesWhereItIsSeenBest) {
    const struct {
        const char *left, *middle, *right, *offers;
    } cases[] = {
        {"Axe", "Chef", "Knight", "Axe Chef Knight* "},
        {"Axe", "Chef", "", "Axe 3* Chef* "},
        {"Axe", "", "Knight", "Axe 2* Knight* "},
        {"", "Chef", "Knight", "Chef 1* Knight* "},
        {"Axe", "", "", "3* 2* Axe* "},
        {"", "Chef", "", "1* 3* Chef* "},
        {"", "", "Knight", "1* 2* Knight* "},
        {"", "", "", "1* 2* 3* "},
    };
    for (const auto& each : cases) {
        Enter(each.left, each.middle, each.right);
        EXPECT_EQ(Offers(), each.offers);
        for (const char* id : {"Axe", "Chef", "Knight"}) pool.UnreserveReward(id);
    }
}

TEST_F(ThreeItemShopTest, EveryOfferIsPaidAndGivenOnce) {
    money = 100;
    Enter("Axe", "Chef", "Knight");
    EXPECT_TRUE(IsShown("Cards/Middle/Price") && !IsShown("Cards/Middle/Ads"));
    EXPECT_TRUE(IsShown("Cards/Right/Ads") && !IsShown("Cards/Right/Price"));
    Film("shop_comes");
    // The button lies on the card, and both are pressed twice.
    for (int press = 0; press < 2; ++press) {
        FindButton(*screen, "Cards/Left/Price/Buy").Click();
        FindButton(*screen, "Cards/Left").Click();
    }
    EXPECT_EQ(money, 50);
    EXPECT_THAT(given, testing::ElementsAre("Axe"));
    EXPECT_TRUE(IsShown("Cards/Left/Sold") && IsShown("Cards/Middle/Poor"));
    FindButton(*screen, "Cards/Middle").Click();
    EXPECT_EQ(money, 50) << "it is too dear by now";
    ClosePopup();
    EXPECT_TRUE(IsShown("Cards")) << "there is still the video";
    Film("shop_sold");

    FindButton(*screen, "Cards/Right").Click();
    EXPECT_THROW(screen->Owner().Find("Cards/Right")->Get<ThreeItemShopRewardSlot>()->OpenForMoney(), std::logic_error);
    WatchVideo("Cards/Right", AdActionResultType::Skip);
    EXPECT_EQ(given.size(), 1u);
    for (int answer = 0; answer < 2; ++answer) WatchVideo("Cards/Right", AdActionResultType::Success);
    EXPECT_THAT(given, testing::ElementsAre("Axe", "Knight"));
    ClosePopup();
    EXPECT_FALSE(IsShown("Cards"));
    ASSERT_TRUE(IsShown("Continue"));
    Film("shop_over");
    for (int press = 0; press < 2; ++press) FindButton(*screen, "Continue/Button").Click();
    EXPECT_EQ(closes, 1);
}

TEST_F(ThreeItemShopTest, WithoutSettingsThereIsOnlyAWayOut) {
    screen = &Show<ThreeItemShopScreenBase>(UiScreenType::ThreeItemShop, nullptr);
    Play(0.5);
    EXPECT_FALSE(IsShown("Cards"));
    FindButton(*screen, "Close").Click();
    Play(1);
    EXPECT_FALSE(screen->Owner().IsActive());
}
