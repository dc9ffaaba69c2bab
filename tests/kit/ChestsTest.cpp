#include "KitScreenTest.h"
#include "uikit/chests/UiScreenChestRoom.h"
#include "uikit/chests/UiScreenSingleChest.h"

using namespace Modules::UiKit;

namespace {

class ChestRoomTest : public KitScreenTest {
protected:
    ChestRoomTest() {
        pool.SetPoolFromAbTest({{"costumes", {RewardInfo("Knight"), RewardInfo("Chef")}}});
        for (int amount = 1; amount <= 8; ++amount) settings->CurrencyRewards.push_back(Coins(amount));
        settings->RewardsPoolLists = {"costumes"};
        settings->GetCurrencyForBestReward = [] { return Coins(500); };
        settings->GetMoney = [this] { return money; };
        settings->GetKeys = [this] { return keys; };
        settings->AddKeys = {[this](int count) { keys += count; }};
        settings->OnClaimedCallback = Taking();
        settings->OnScreenHide = {[this] { ++hides; }};
    }
    void Enter() {
        room = &Show<UiScreenChestRoom>(UiScreenType::ChestRoom, settings);
        Play(2.5);
        chests = room->Owner().GetAllBelow<ChestItem>(false);
        ASSERT_EQ(chests.size(), 9u);
    }
    void Open(size_t chest) { Press(chests[chest]->Button()); }
    RewardedVideoAdvertisingButton& VideoButton() {
        return *room->Owner().GetAllBelow<RewardedVideoAdvertisingButton>(true).front();
    }

    std::shared_ptr<ChestRoomSettings> settings = std::make_shared<ChestRoomSettings>();
    Engine::Ref<UiScreenChestRoom> room;
    std::vector<ChestItem*> chests;
    int keys = 3;
    int hides = 0;
};

}  // namespace

TEST_F(ChestRoomTest, AKeyOpensOneChestHoweverQuicklyOnePresses) {
    settings->BestPrizeOpenIndex = 8;
    Enter();
    for (const size_t chest : {4, 4, 5}) chests[chest]->Button().Click();  // whatever the buttons say
    EXPECT_EQ(keys, 2);
    EXPECT_EQ(given.size(), 1u) << "it is the player's before the lid is off";
    Play(1.2);
    EXPECT_EQ(chests[4]->State(), ChestItemState::Opened);
    Open(4);
    Open(0);
    Play(1.2);
    Open(1);
    Play(1.2);
    EXPECT_EQ(keys, 0);
    EXPECT_EQ(given.size(), 3u);

    for (int i = 0; i < 3; ++i) Open(2);
    ASSERT_EQ(ads.asked.size(), 1u);
    EXPECT_EQ(chests[2]->State(), ChestItemState::Closed);
    ads.asked[0](AdActionResultType::NotAvailable);
    EXPECT_EQ(given.size(), 3u);
    Open(2);
    ASSERT_EQ(ads.asked.size(), 2u);
    ads.asked[1](AdActionResultType::Success);
    EXPECT_EQ(given.size(), 4u);
    EXPECT_EQ(keys, 0);
    Play(1.2);

    VideoButton().OnRewardedVideoShow(AdActionResultType::Skip);
    EXPECT_EQ(keys, 0);
    VideoButton().OnRewardedVideoShow(AdActionResultType::Success);
    EXPECT_EQ(keys, 3);
    EXPECT_FALSE(VideoButton().Owner().IsActive());
}

TEST_F(ChestRoomTest, TheBestPrizeComesAtItsTurnAndTheNextOneInTheNextRoom) {
    const struct {
        int place;
        const char* prize;
    } visits[] = {{0, "Knight"}, {8, "Chef"}, {4, "500"}};
    for (const auto& [place, prize] : visits) {
        SCOPED_TRACE(prize);
        settings->BestPrizeOpenIndex = place;
        given.clear();
        keys = 9;
        hides = 0;
        Enter();
        for (int i = 0; i < 9; ++i) {
            Open(static_cast<size_t>((i + 5) % 9));
            Play(1.2);
            if (i == place) ClosePopup();
        }
        ASSERT_EQ(given.size(), 9u);
        EXPECT_EQ(given[static_cast<size_t>(place)], prize);
        Play(2);
        EXPECT_EQ(hides, 1) << "it closes by itself";
        EXPECT_FALSE(room->Owner().IsActive());
    }
    EXPECT_TRUE(pool.IsReceived("Knight") && pool.IsReceived("Chef"));
}

TEST_F(ChestRoomTest, TheLastChestIsSeenOpenHoweverItWasPaid) {
    settings->BestPrizeOpenIndex = 8;
    keys = 8;
    Enter();
    for (size_t i = 0; i < 9; ++i) {
        Open(i);
        if (i == 8) ads.asked.at(0)(AdActionResultType::Success);
        Play(1.2);
    }
    EXPECT_EQ(given.size(), 9u);
    Play(2);
    EXPECT_EQ(hides, 0);
    ClosePopup();
    Play(1);
    EXPECT_EQ(hides, 1);
}

TEST_F(ChestRoomTest, WhoeverHasNoKeysMayLeave) {
    keys = 0;
    Enter();
    Engine::Button& skip = FindButton(*room, "Buttons/Skip");
    EXPECT_TRUE(skip.IsInteractable());
    skip.Click();
    skip.Click();
    EXPECT_EQ(hides, 1);
    Play(1);
    EXPECT_FALSE(room->Owner().IsActive());
    EXPECT_TRUE(given.empty());
    EXPECT_FALSE(pool.IsReceived("Knight"));
}

TEST_F(KitScreenTest, TheKeysPanelShowsAsManyAsItHasPlacesFor) {
    Engine::Node& node = Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("kit/keys"), &manager->Owner());
    auto& panel = *node.Get<KeysPanel>();
    Engine::Clock::SetTimeScale(0);  // whatever the game does
    const auto shown = [&node] {
        int keys = 0;
        for (const char* key : {"Place1/Key", "Place2/Key", "Place3/Key"}) keys += node.Find(key)->LocalScale().x == 1;
        return keys;
    };
    int ends = 0;
    const Engine::Action<> count([&ends] { ++ends; });
    panel.Show(5, count);
    Play(0.2);
    EXPECT_TRUE(panel.TrySpendKey()) << "also while they still come";
    Play(1);
    EXPECT_EQ(shown(), 2);
    EXPECT_TRUE(panel.TrySpendKey());
    EXPECT_TRUE(panel.TrySpendKey());
    EXPECT_FALSE(panel.TrySpendKey());
    panel.Hide(count);
    Play(1);
    EXPECT_EQ(shown(), 0);
    panel.Show(0, count);
    Play(1);
    EXPECT_EQ(ends, 3);
}

namespace {

class SingleChestTest : public KitScreenTest {
protected:
    using VideoState = RewardedVideoButton::RewardedVideoShowingAdsState;

    SingleChestTest() {
        pool.SetPoolFromAbTest({{"costumes", {RewardInfo("Knight")}}});
        settings->RewardPoolLists = {"costumes"};
        settings->GetCurrencyForReward = [] { return Coins(25); };
        settings->OnClaimedCallback = Taking();
        settings->OnScreenHide = {[this](bool isReceived) { ends += isReceived ? "taken " : "left "; }};
    }
    UiScreenSingleChest& Enter() {
        auto& screen = Show<UiScreenSingleChest>(UiScreenType::SingleChest, settings);
        Play(1);
        return screen;
    }
    static void Watch(const UiScreenSingleChest& screen, AdActionResultType result) {
        screen.Owner().GetAllBelow<RewardedVideoButton>(true).front()->OnRewardedVideoButtonShow.Raise(
            VideoState::Rewarded, result, 0);
    }

    std::shared_ptr<SingleChestSettings> settings = std::make_shared<SingleChestSettings>();
    std::string ends;
};

}  // namespace

TEST_F(SingleChestTest, GivesItsGiftForAVideoAndOffersItAgainUntilThen) {
    {
        const auto& screen = Enter();
        Watch(screen, AdActionResultType::Skip);
        EXPECT_TRUE(given.empty());
        FindButton(screen, "Buttons/Skip").Click();
        Play(1);
    }
    for (const char* prize : {"Knight", "25"}) {
        SCOPED_TRACE(prize);
        given.clear();
        const auto& screen = Enter();
        const Engine::Button& claim = FindButton(screen, "Claim");
        Watch(screen, AdActionResultType::Success);
        Watch(screen, AdActionResultType::Success);
        EXPECT_THAT(given, testing::ElementsAre(prize)) << "it is the player's before the chest is open";
        EXPECT_FALSE(claim.Owner().IsActive());
        Play(3);
        ASSERT_TRUE(claim.Owner().IsActive());
        FindButton(screen, "Claim").Click();
        FindButton(screen, "Claim").Click();
        Play(1);
    }
    EXPECT_EQ(ends, "left taken taken ");
}
