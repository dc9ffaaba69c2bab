#include "KitScreenTest.h"
#include "uikit/meter/PowerMeterScreen.h"

using namespace Modules::UiKit;

namespace {

class PowerMeterTest : public KitScreenTest {
protected:
    PowerMeterTest() {
        pool.SetPoolFromAbTest({{"weapons", {RewardInfo("Axe")}}, {"costumes", {RewardInfo("Knight")}}});
        Author(*settings);
        Author(*inSpace);
        inSpace->PowerMeterRoot = &Engine::Node::Create("stage");
        inSpace->PowerMeterRoot->SetPosition({-3000, 0, 0});
    }
    void Author(PowerMeterSettings& authored) {
        authored.CurrencyReward = Coins(30);
        authored.GetRewardPoolListsSlot = [](int slot) {
            return std::vector<std::string>{slot == 0 ? "weapons" : "costumes"};
        };
        authored.GetRewardForSlot = [](int slot) { return Coins(slot * 100); };
        authored.OnRewardGet = Taking();
        authored.GetMoney = [this] { return money; };
        authored.OnScreenHide = {[this] { ++hides; }};
    }
    RewardedVideoAdvertisingButton& Video(const char* name) {
        return *screen->Owner().Find(name)->Get<RewardedVideoAdvertisingButton>();
    }
    std::string Offered() const {
        std::string names;
        for (const char* name : {"Hit", "Super", "Mega"}) names += screen->Owner().Find(name)->IsActive() ? name : "";
        return names;
    }
    std::string Winnings() const {
        std::string text;
        for (const auto& reward : settings->MakeRewards())
            text += (reward->Id.empty() ? std::to_string(reward->Amount) : reward->Id) + " ";
        return text;
    }

    std::shared_ptr<PowerMeterSettings> settings = std::make_shared<PowerMeterSettings>();
    std::shared_ptr<PowerMeter3DSettings> inSpace = std::make_shared<PowerMeter3DSettings>();
    Engine::Ref<PowerMeterScreenBase> screen;
    int hides = 0;
};

}  // namespace

TEST_F(PowerMeterTest, ASingleRewardOfThePoolComesLast) {
    EXPECT_EQ(Winnings(), "30 Axe Knight ");
    pool.MarkAsReceived("Axe");
    EXPECT_EQ(Winnings(), "30 100 Knight ");
    pool.MarkAsReceived("Knight");
    EXPECT_EQ(Winnings(), "30 100 200 ");
    pool.MarkAsNotReceived("Axe");
    EXPECT_EQ(Winnings(), "30 100 Axe ");
}

TEST_F(PowerMeterTest, ThreeHitsWinThreeRewardsOnEitherMachine) {
    for (const bool isInSpace : {false, true}) {
        SCOPED_TRACE(isInSpace ? "in space" : "in the canvas");
        pool.MarkAllAsNotReceived();
        given.clear();
        screen =
            isInSpace
                ? static_cast<PowerMeterScreenBase*>(&Show<PowerMeter3DScreen>(UiScreenType::PowerMeter3D, inSpace))
                : &Show<PowerMeterScreen>(UiScreenType::PowerMeter, settings);
        Play(0.5);
        const std::string picture = isInSpace ? "meter_in_space_" : "meter_";
        Film(picture + "begins");
        EXPECT_EQ(Offered(), "Hit");
        for (int press = 0; press < 3; ++press) FindButton(*screen, "Hit").Click();
        EXPECT_THAT(given, testing::ElementsAre("30")) << "the player's at once, and only once";
        EXPECT_EQ(Offered(), "");
        Play(4);
        ClosePopup();
        EXPECT_EQ(Offered(), "Super");

        for (const auto result :
             {AdActionResultType::Skip, AdActionResultType::Error, AdActionResultType::NotAvailable})
            Video("Super").OnRewardedVideoShow(result);
        EXPECT_EQ(Offered(), "Super");
        for (int answer = 0; answer < 2; ++answer) Video("Super").OnRewardedVideoShow(AdActionResultType::Success);
        EXPECT_THAT(given, testing::ElementsAre("30", "Axe"));
        Play(4);
        ClosePopup();
        EXPECT_EQ(Offered(), "Mega");
        Film(picture + "offers");
        Video("Mega").OnRewardedVideoShow(AdActionResultType::Success);
        Play(1.5);
        Film(picture + "rings");
        Play(3.5);
        EXPECT_EQ(hides, 0);
        ClosePopup();
        EXPECT_THAT(given, testing::ElementsAre("30", "Axe", "Knight"));
        EXPECT_TRUE(pool.IsReceived("Axe") && pool.IsReceived("Knight"));
        EXPECT_EQ(std::exchange(hides, 0), 1);
    }
}

TEST_F(PowerMeterTest, WhoeverLeavesDuringAHitKeepsItsReward) {
    screen = &Show<PowerMeterScreen>(UiScreenType::PowerMeter, settings);
    FindButton(*screen, "Hit").Click();
    Play(0.3);
    for (int press = 0; press < 2; ++press) FindButton(*screen, "Close").Click();
    EXPECT_EQ(hides, 1);
    Play(6);
    EXPECT_EQ(money, 30);
    EXPECT_TRUE(manager->PopupManager().ActiveItems().empty()) << "nothing follows him";
}
