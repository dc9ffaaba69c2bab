#include <gmock/gmock.h>

#include "engine/storage/ContentReader.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/strength/ForceMeterController.h"
#include "play/PlayTest.h"

using namespace Trazzle;

namespace {

std::string Texts(const Rewards& rewards) {
    std::string texts;
    for (const RewardRef& reward : rewards)
        texts += (reward ? reward->RewardText() : "nothing") + (reward && reward->IsForVideo() ? "! " : " ");
    return texts;
}

class ForceMeterPackTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        Engine::ContentReader::Read("pack", R"({
            "segmentData": [
                {"currencyRewards": [{"value": 10, "weight": 1}]},
                {"shooterSkinRewards": [{"skinType": "Knight", "weight": 1}],
                 "premiumCurrencyRewards": [{"currencyType": "Premium", "value": 5, "weight": 1}]},
                {"shooterSkinRewards": [{"skinType": "Wizard", "weight": 1}]}
            ],
            "sequenceData": [
                {"rewards": [
                    {"currencyRewards": [{"value": 1, "weight": 1}]},
                    {"shooterSkinRewards": [{"skinType": "Knight", "weight": 1}]}
                ]}
            ]
        })",
                                    pack);
    }
    static void Own(ShooterSkinType look) { GameServices::Instance()->ShopService().ShooterSkins().Open(look); }

    ForceMeterRewardPackSettings pack;
};

}  // namespace

// An exclamation mark stands for a video.
TEST_F(ForceMeterPackTest, HoldsOneRewardForEachSlotAndOnlyTheFirstIsFree) {
    EXPECT_EQ(Texts(pack.GetRewardPack(0)), "Simple_currency_1 shooter_skin_Knight! ");
    EXPECT_EQ(Texts(pack.GetRewardPack(1)), "Simple_currency_10 Premium_currency_5! shooter_skin_Wizard! ")
        << "the knight belongs to the first show";
    Own(ShooterSkinType::Knight);
    Own(ShooterSkinType::Wizard);
    EXPECT_EQ(Texts(pack.GetRewardPack(0)), "Simple_currency_1 Premium_currency_5! ");
    EXPECT_EQ(Texts(pack.GetRewardPack(-1)), "Simple_currency_10 Premium_currency_5! nothing ");
}

TEST_F(ForceMeterPackTest, IsProposedAfterEnoughLevels) {
    ForceMeterController& meter = Proposals().ForceMeterController();
    EXPECT_FALSE(meter.IsAvailable(GameMode::Draw));
    meter.SetUaMinLevel(0);
    EXPECT_TRUE(meter.IsAvailable(GameMode::Draw));
    bool isOver = false;
    meter.Propose(GameMode::Draw, [&isOver] { isOver = true; });
    EXPECT_FALSE(isOver);
    EXPECT_EQ(meter.ShowsCount(), 1);
    EXPECT_FALSE(meter.IsAvailable(GameMode::Draw)) << "not before more levels have been played";
    meter.Propose(GameMode::Draw, [&isOver] { isOver = true; });
    EXPECT_TRUE(isOver) << "nobody waits for what is not proposed";
    meter.SetCompletedLevelsCounter(GameMode::Draw, meter.ActualCompletedDeltaCounterLevels());
    EXPECT_TRUE(meter.IsAvailable(GameMode::Draw));
    meter.ClearUaMinLevelData();
    EXPECT_FALSE(meter.IsAvailable(GameMode::Draw));
}
