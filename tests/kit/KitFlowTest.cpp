#include "KitPlay.h"
#include "core/platform/ISoundManager.h"
#include "core/store/StatisticsManager.h"
#include "engine/audio/AudioClip.h"
#include "engine/ui/UiText.h"
#include "uikit/core/UiManager.h"
#include "uikit/popups/RateUsPopup.h"
#include "uikit/rewards/RewardsPool.h"

using namespace Engine;
using namespace Modules::UiKit;
using Kit::Player;

namespace {

class KitFlowTest : public KitPlay {};

class KitSecondRunTest : public KitPlay {
protected:
    KitSecondRunTest() : KitPlay(&FirstRun) {}

private:
    static void FirstRun(const std::string& folder) {
        RunBefore([&folder] {
            Start(folder);
            Open();
            _exit(WaitForState("gameplay") ? 0 : 1);
        });
    }
};

// It ended when the item was full and not yet the player's.
class KitInterruptedUnlockTest : public KitPlay {
protected:
    KitInterruptedUnlockTest() : KitPlay(&FirstRun) {}

private:
    static void FirstRun(const std::string& folder) {
        RunBefore([&folder] {
            Start(folder);
            Open();
            if (!WaitForState("gameplay")) _exit(1);
            Modules::General::Services::StatisticsManager()->SetCurrentStarsCount(Player::NeededStars() + 1);
            PreferenceStore::Save();
        });
    }
};

}  // namespace

TEST_F(KitInterruptedUnlockTest, IsSettledAtTheNextStart) {
    ASSERT_TRUE(WaitForState("main"));
    EXPECT_EQ(Player::Stars(), 1);
    EXPECT_EQ(RewardsPool::Service()->GetReceivedRewards({"costumes"}).size(), 1u);
}

// The sounds go before the screens.
TEST_F(KitFlowTest, EndsWhileTheWheelBeginsToTurn) {
    ASSERT_TRUE(WaitForState("gameplay"));
    FlowKit::FlowSequencer::Instance().SetState("roulette");
    PressTwice("Free");
}

TEST_F(KitFlowTest, AWholeRoundPaysOnceHoweverOftenItIsPressed) {
    ASSERT_TRUE(WaitForState("gameplay"));
    Play(1.5);
    Film("level");
    ASSERT_TRUE(WinLevel());
    EXPECT_EQ(Player::Level(), 2);
    const int paid = Player::Money();
    EXPECT_GT(paid, 0);
    EXPECT_EQ(State(), "win");
    Play(2.5);
    Film("stars");

    PressTwice("Video");  // three more stars, which fill the first item
    Play(2.5);
    Film("unlock");
    const auto collected = [] { return RewardsPool::Service()->GetReceivedRewards({"costumes"}).size(); };
    EXPECT_EQ(collected(), 1u);
    PressTwice("Okay");
    Play(1);
    Film("coins");
    EXPECT_EQ(Player::Money(), paid);
    PressTwice("Video");
    EXPECT_EQ(Player::Money(), 3 * paid);
    ASSERT_TRUE(WaitForState("rate_us"));
    Play(0.5);
    PressTwice("Star3");
    Film("rate_us");
    PressTwice("Rate");
    ASSERT_TRUE(WaitForState("single_chest"));
    Play(1);
    EXPECT_EQ(collected(), 1u);
    PressTwice("Free");
    Film("chest");
    EXPECT_EQ(collected(), 2u);
    PressTwice("Claim");
    ASSERT_TRUE(WaitForState("main"));
    Play(1);
    Film("menu");
    EXPECT_EQ(Player::Money(), 3 * paid);
    EXPECT_EQ(collected(), 2u);
}

TEST_F(KitSecondRunTest, BeginsInTheMenuToWhichEverythingReturns) {
    ASSERT_TRUE(WaitForState("main"));
    Play(1);
    const auto& manager = *UiManager::Instance();
    PressTwice("Settings");
    Play(0.5);
    Film("settings");
    EXPECT_EQ(manager.PopupManager().ActiveItems().size(), 1u);
    PressTwice("Okay");
    Play(0.5);
    EXPECT_EQ(State(), "main");
    EXPECT_TRUE(manager.PopupManager().ActiveItems().empty());

    for (const auto& [button, state] : {std::pair{"Wardrobe", "collection"}, std::pair{"Wheel", "roulette"},
                                        std::pair{"Build", "builder_free_look"}}) {
        Play(0.5);
        PressTwice(button);
        ASSERT_TRUE(WaitForState(state));
        Play(1);
        Film(state);
        PressTwice("Close");
        ASSERT_TRUE(WaitForState("main")) << state;
    }
    Play(0.5);
    PressTwice("Play");
    ASSERT_TRUE(WaitForState("gameplay"));
    Play(0.5);
    PressTwice("Home");
    EXPECT_TRUE(WaitForState("main"));
    EXPECT_EQ(Player::Level(), 1);
}

TEST_F(KitSecondRunTest, TheMenuKnowsWhatIsPaidAboveIt) {
    ASSERT_TRUE(WaitForState("main"));
    Play(0.5);
    Player::AddMoney(1234);
    Play(0.1);
    const std::string money = std::to_string(Player::Money());
    const auto texts = Scene::FindAll<UiText>();
    EXPECT_TRUE(std::ranges::any_of(texts, [&money](const auto* text) { return text->Text() == money; }));
}

// Also while the game's time stands still.
TEST_F(KitFlowTest, EveryVisitComesToAnEndAtTimeScaleZero) {
    ASSERT_TRUE(WaitForState("gameplay"));
    Player::AddMoney(200);
    Player::AddKeys(3);
    Clock::SetTimeScale(0);
    auto& flow = Modules::UiKit::FlowKit::FlowSequencer::Instance();
    for (const char* state : {"win", "single_chest", "nine_chest", "roulette", "powermeter", "powermeter", "item_store",
                              "collection", "rate_us"}) {
        SCOPED_TRACE(state);
        flow.SetState(state);
        for (int presses = 0; State() == state && presses < 200; ++presses) PressAnything(20);
        EXPECT_NE(State(), state);
    }
}

TEST_F(KitFlowTest, ALevelPaysCoinsAloneWhenEverythingIsCollected) {
    ASSERT_TRUE(WaitForState("gameplay"));
    const auto pool = RewardsPool::Service();
    for (const auto& [list, rewards] : pool->Rewards()) {
        for (const RewardInfo& reward : rewards) pool->MarkAsReceived(reward.Id());
    }
    ASSERT_TRUE(WinLevel());
    PressTwice("Skip");
    EXPECT_TRUE(WaitFor([] { return State() != "win"; }, 2));
}

// Which reward follows depends on the level, and on the keys that were found.
TEST_F(KitFlowTest, EachRewardLeadsToTheNextOneThatIsThere) {
    using namespace Modules::UiKit::FlowKit;
    ASSERT_TRUE(WaitForState("gameplay"));
    RateUsSettings::SetWasGameRateShown(true);
    const struct {
        int level;
        int keys;
        const char* from;
        const char* to;
    } cases[] = {{1, 0, "win", "builder_unlock"},        {1, 2, "builder_unlock", "single_chest"},
                 {1, 3, "builder_unlock", "nine_chest"}, {1, 0, "single_chest", "main"},
                 {3, 0, "single_chest", "powermeter"},   {6, 0, "builder_unlock", "item_store"},
                 {9, 0, "single_chest", "roulette"},     {9, 0, "roulette", "main"}};
    for (const auto& [level, keys, from, to] : cases) {
        SCOPED_TRACE(Format("{0} at level {1}", from, level));
        Modules::General::Services::StatisticsManager()->SetCurrentLevelNumber(level);
        Modules::General::Services::StatisticsManager()->SetCurrentKeysCount(keys);
        const Transitions ways = *FlowSequencer::Instance().GetState(from)->Transitions();
        const auto next = std::ranges::find_if(ways, &ISequencerTransition::CheckPredicates);
        ASSERT_NE(next, ways.end());
        EXPECT_EQ((*next)->To()->StateAlias, to);
    }
}

TEST_F(KitFlowTest, SoundsAreTheGamesOwnOrAScreensOwnAndTellOfTheirEnd) {
    ASSERT_TRUE(WaitForState("gameplay"));
    const auto sounds = Modules::General::Services::SoundManager();
    EXPECT_TRUE(sounds->ContainsSound("button_on"));
    EXPECT_FALSE(sounds->ContainsSound("plop"));
    int ends = 0;
    const auto count = [&ends](Modules::General::ISoundManager::Handle) { ++ends; };
    sounds->Play("button_on", count);
    sounds->AddSoundAndPlay("plop", Assets::Load<AudioClip>("sounds/ui/hop"), count);
    sounds->Stop(sounds->Play("plop", count));
    Frames(2);
    EXPECT_EQ(ends, 1);
    Play(3);
    EXPECT_EQ(ends, 3);
}
