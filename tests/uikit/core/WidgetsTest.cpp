#include "EngineTest.h"
#include "engine/storage/PreferenceStore.h"
#include "uikit/rewards/PrizePool.h"
#include "uikit/rewards/RewardsPool.h"

using namespace Modules::UiKit;

namespace {

class RewardsPoolTest : public EngineTest {
protected:
    RewardsPoolTest() {
        pool.SetPoolFromAbTest({{"hats", {RewardInfo("cap"), RewardInfo("crown"), RewardInfo("old", false)}},
                                {"pets", {RewardInfo("cat")}},
                                {"cars", {RewardInfo("bus")}}});
    }
    std::string Next(const char* place, const std::vector<std::string>& lists, bool skips = false) {
        const RewardInfo* found = pool.GetNextReward(place, lists, skips);
        return found ? found->Id() : "-";
    }

    RewardsPool pool;
};

}  // namespace

TEST_F(RewardsPoolTest, APlaceKeepsItsOfferUntilItIsReceived) {
    EXPECT_EQ(Next("chest", {"hats"}), "cap");
    EXPECT_EQ(Next("chest", {"hats"}), "cap");
    EXPECT_EQ(Next("wheel", {"hats"}), "crown");
    EXPECT_EQ(Next("shop", {"hats"}), "-");
    RewardsPool later;  // the next run
    later.SetPoolFromAbTest(pool.Rewards());
    EXPECT_EQ(later.GetNextReward("wheel", "hats")->Id(), "crown");
    pool.MarkAsReceived("cap");
    pool.MarkAsReceived("crown");
    EXPECT_FALSE(pool.HasRewardFor("chest", "hats"));
    EXPECT_THROW(pool.GetNextReward("chest", "boats"), std::out_of_range);
}

TEST_F(RewardsPoolTest, WhatWasPassedOverComesAgainWhenAllElseIsGone) {
    EXPECT_EQ(Next("chest", {"hats"}), "cap");
    EXPECT_EQ(Next("chest", {"hats"}, true), "crown");
    EXPECT_EQ(Next("chest", {"hats"}, true), "cap");
}

TEST_F(RewardsPoolTest, ListsTakeTurns) {
    std::string received;
    for (int i = 0; i < 5; ++i) {
        const std::string id = Next("chest", {"hats", "pets", "cars"});
        pool.MarkAsReceived(id);
        received += id + " ";
    }
    EXPECT_EQ(received, "cap cat bus crown - ");
}

// As after an update that has taken lists away, or worse.
TEST_F(RewardsPoolTest, NoSavedNumberLeadsOutOfTheLists) {
    Engine::PreferenceStore::SetString(
        "prize_pool.saved_data",
        R"({"reserved": {"wheel": "crown"}, "loops": {"chest": -7, "shop": 2147483647, "wheel": 5}})");
    EXPECT_EQ(Next("chest", {"pets", "cars"}), "cat");
    EXPECT_EQ(Next("shop", {"cars", "pets"}), "bus");
    const auto found = pool.GetNextRewards({"hats"}, false, {"wheel", "door"});
    ASSERT_EQ(found.size(), 2u);
    EXPECT_EQ(found[0]->Id(), "crown");
    EXPECT_EQ(found[1]->Id(), "cap");
}

TEST_F(RewardsPoolTest, PrizesCanBeTakenAtOnce) {
    PrizePoolManager prizes;
    prizes.SetPoolFromAbTest({{"hats", {"cap", "crown"}}});
    EXPECT_EQ(prizes.GetNextPrize("chest", "hats", true)->Id(), "cap");
    EXPECT_EQ(prizes.GetNextPrize("chest", "hats")->Id(), "crown");
    EXPECT_EQ(prizes.GetNextPrize("chest", "hats")->Id(), "crown");
}
