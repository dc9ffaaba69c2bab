#include <gmock/gmock.h>

#include "RoadTest.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "levels/order/LevelOrderService.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/skins/SkinProposalStatistic.h"
#include "publisher/AD.h"

using namespace Engine;
using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;

namespace {

class ResultScreenTest : public RoadTest {
protected:
    static constexpr ScreenType Result = ScreenType::Result;

    void SetUp() override {
        RoadTest::SetUp();
        Qe::GameTest::isEnabled = Qe::GameTest::isSkipVideoAd = true;  // every video is watched to its end
        Play(1);
    }
    static void Win(double seconds = 2) {
        LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Simple, 60);
        LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
        ASSERT_TRUE(WaitFor([] { return IsOpen(Result); }));
        Play(seconds);
    }
    static std::string Text(const char* path) { return FindNode(Result, path).Get<UiText>()->Text(); }
    static PlayerCurrencyData& Balance() { return Currencies(); }
    static SkinProposalStatistic& Proposal() { return Proposals().SkinProposal(); }
    // On from the reward, past an advertisement.
    static void TakeReward() {
        Press(Result, "Body/Complete/Buttons/Next");
        Qe::AD::CloseAD("level_win");
    }
    static bool IsGone() {
        return WaitFor([] { return !IsOpen(Result); });
    }
};

}  // namespace

TEST_F(ResultScreenTest, AVideoGivesMoreOfTheReward) {
    const float before = Balance().GetEarnedCurrency(CurrencyType::Simple);
    Win();
    EXPECT_EQ(Text("Body/Complete/Level/Number"), "1");
    const float reward = Progress()->TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple);
    EXPECT_EQ(Text("Body/Complete/Buttons/Next/Reward/Row/Amount"), LevelProgress::ToUiView(reward));
    EXPECT_EQ(Text("Body/Complete/Buttons/Multiply/Row/Amount"), LevelProgress::ToUiView(reward * 3));
    EXPECT_EQ(Text("Body/Complete/Info/Skin/Percent"), "5%");
    Press(Result, "Body/Complete/Buttons/Multiply");
    ASSERT_TRUE(IsGone());
    EXPECT_EQ(Balance().GetEarnedCurrency(CurrencyType::Simple), before + reward * 3);
    EXPECT_FLOAT_EQ(Proposal().CurrentSkinProgress(), 0.05f);
}

TEST_F(ResultScreenTest, APressAnywhereEndsTheCounting) {
    Win(0.3);
    const char* amount = "Body/Complete/Buttons/Next/Reward/Row/Amount";
    const std::string reward =
        LevelProgress::ToUiView(Progress()->TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple));
    EXPECT_NE(Text(amount), reward);
    Input::FeedTouch(0, TouchPhase::Began, {20, 20});
    Frames(2);
    EXPECT_EQ(Text(amount), reward);
    EXPECT_EQ(Text("Body/Complete/Info/Skin/Percent"), "5%");
    EXPECT_TRUE(IsOpen(Result));
}

TEST_F(ResultScreenTest, WithoutVideosThereIsTheUsualRewardOnly) {
    Qe::GameTest::useDebugAdReady = true;
    Win();
    EXPECT_FALSE(FindNode(Result, "Body/Complete/Buttons/Multiply").IsActive());
    Press(Result, "Body/Complete/Buttons/Next");
    EXPECT_TRUE(IsGone());
}

// Coins alone: a video would multiply the gems.
TEST_F(ResultScreenTest, NoVideoIsOfferedForNothing) {
    LevelsManager::Instance()->UnloadLevel();
    const auto& order = GameServices::Instance()->LevelOrderService();
    int index = 0;
    while (order.FindDataWithoutOverflowCheck(GameMode::Draw, index)->NameId != "draw_bonus_001") ++index;
    LevelsManager::Instance()->LoadLevel(GameMode::Draw, index);
    ASSERT_TRUE(Context()->IsBonusLevel());
    LevelsManager::Instance()->PlayLevel();
    Play(1);
    Win();
    EXPECT_FALSE(FindNode(Result, "Body/Complete/Buttons/Multiply").IsActive());
}

TEST_F(ResultScreenTest, TheBarLeadsToTheSameLookAfterARestart) {
    const GameServices& services = *GameServices::Instance();
    const auto start = [&services] {
        return SkinProposalStatistic(services.LevelEnvironment(), services.AbTestService(), services.ShopService())
            .CurrentSkinTypeToPropose();
    };
    auto& looks = services.ShopService().ShooterSkins();
    looks.Open(start());  // won elsewhere: any other one may come
    const ShooterSkinType promised = start();
    for (const ShooterSkinType other : {ShooterSkinType::Chef, ShooterSkinType::Ghost, ShooterSkinType::Burger}) {
        if (other != promised) looks.Open(other);
        EXPECT_EQ(start(), promised);
    }
}

TEST_F(ResultScreenTest, AReachedLookIsClaimed) {
    CustomPlayerPrefs::SetFloat("current_skin_progress", 0.95f);
    const ShooterSkinType reached = Proposal().CurrentSkinTypeToPropose();
    Win();
    EXPECT_EQ(Text("Body/Complete/Info/Skin/Percent"), "100%");
    TakeReward();
    ASSERT_TRUE(WaitFor([] { return FindNode(Result, "Body/Skin").IsActive(); }));
    EXPECT_FALSE(FindNode(Result, "Body/Complete").IsActive());
    Play(0.5);
    Press(Result, "Body/Skin/Buttons/Get");
    EXPECT_EQ(Player().CurrentSkin(), reached);
    EXPECT_NE(Proposal().CurrentSkinTypeToPropose(), reached);
    EXPECT_TRUE(IsOpen(Result));
    ASSERT_TRUE(WaitFor([] { return !IsOpen(Result); }, 6));
    EXPECT_EQ(Proposal().CurrentSkinProgress(), 0);
}

TEST_F(ResultScreenTest, AReachedLookIsRefused) {
    CustomPlayerPrefs::SetFloat("current_skin_progress", 0.95f);
    const ShooterSkinType reached = Proposal().CurrentSkinTypeToPropose();
    Win();
    TakeReward();
    ASSERT_TRUE(WaitFor([] { return FindNode(Result, "Body/Skin").IsActive(); }));
    Play(1);
    Press(Result, "Body/Skin/Buttons/Skip");  // meant for the button that was there before
    Play(2);
    EXPECT_TRUE(IsOpen(Result));
    Press(Result, "Body/Skin/Buttons/Skip");
    ASSERT_TRUE(IsGone());
    EXPECT_NE(Player().CurrentSkin(), reached);
    EXPECT_EQ(Proposal().CurrentSkinProgress(), 0);
}

TEST_F(ResultScreenTest, ALevelThatIsLeftDoesNotFillTheBar) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Leave);
    Play(2);
    EXPECT_EQ(Proposal().CurrentSkinProgress(), 0);
}

TEST_F(ResultScreenTest, ALostLevelIsSkippedForAVideoOrForNothing) {
    for (const bool needsVideo : {true, false}) {
        SCOPED_TRACE(needsVideo);
        RemoteValues().isSkipLevelNeedRewardVideo = needsVideo;
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, Player().GetModeCurrentIndex(GameMode::Draw));
        LevelsManager::Instance()->PlayLevel();
        const int lost = Context()->Index();
        LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
        Play(2);  // who does not look yet is not heard
        Press(Result, needsVideo ? "Body/Lose/Buttons/Skip" : "Body/Lose/FreeSkip");
        ASSERT_TRUE(WaitFor([] { return IsOpen(Result) && FindNode(Result, "Body/Complete").IsActive(); }));
        TakeReward();
        ASSERT_TRUE(IsGone());
        EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), lost + 1);
    }
}
