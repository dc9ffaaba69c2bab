#include <gmock/gmock.h>

#include <set>

#include "core/store/CustomPlayerPrefs.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/season/HappyHoursSeasonEventProposeController.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/SeasonEventSettings.h"
#include "liveops/season/SeasonEventVisualSettings.h"
#include "liveops/season/SeasonOfferTriggers.h"
#include "meta/rewards/Rewards.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;
using Modules::General::CustomPlayerPrefs;
using enum SeasonEventRewardType;
using State = SeasonEventRewardState;

namespace {

constexpr double day = 86400;

// A player for whom the first season has begun.
class SeasonTest : EarlyEvents, public RoadTest {
protected:
    using RoadTest::RoadTest;

    void SetUp() override {
        RoadTest::SetUp();
        Begin();
    }
    static void Begin() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 4);
        Season().AttemptStartProposal();
    }
    static SeasonEventProposeController& Season() { return Proposals().SeasonEventProposeController(); }
    static float Points() { return Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints); }
    static void Earn(float points) { Currencies().AddCurrency(CurrencyType::SeasonEventPoints, points); }
    // As a cell does it.
    static void Claim(SeasonEventRewardType type, int place) {
        ASSERT_EQ(Season().DefineElementInitialState(type, place), State::ReadyToClaim)
            << Engine::NameOf(type) << ' ' << place;
        const Engine::PreferenceStore::Together together;
        const RewardRef reward = Season().GetGeneratedReward(type)[static_cast<size_t>(place)];
        if (type == Main) {
            Season().MarkMainRewardReceived();
        } else if (type == Bonus) {
            Season().MarkBonusRewardReceived();
        } else {
            Season().MarkRewardReceived(type, place);
        }
        // Games of strength and wheels need a screen.
        if (reward->Type() < RewardType::Forcemeter) reward->Open();
    }
    static void ClaimAllOf(SeasonEventRewardType type) {
        for (int i = 0; i < static_cast<int>(Season().GetGeneratedReward(type).size()); ++i) Claim(type, i);
    }
    static std::string TextOf(SeasonEventRewardType type, size_t place) {
        return Season().GetGeneratedReward(type)[place]->RewardText();
    }
};

TEST_F(SeasonTest, PointsLeadUpTheLadder) {
    const SeasonEventProposeController& season = Season();
    ASSERT_TRUE(season.IsActive());
    EXPECT_THAT(season.PointsPerLevel(), testing::ElementsAre(0, 3, 12, 18, 30, 39, 45, 60, 66, 81, 90, 132));
    EXPECT_EQ(season.MaxLevel(), 12);
    const std::pair<float, int> levels[] = {{0, 0}, {2, 0}, {3, 1}, {80, 8}, {89, 9}, {90, 10}, {131, 10}, {900, 10}};
    for (const auto& [points, level] : levels) EXPECT_EQ(season.LevelReachIndex(points), level) << points;
    EXPECT_EQ(season.LevelMinMaxPoints(9), std::pair(81, 90));
    EXPECT_EQ(season.LevelMinMaxPoints(50), std::pair(132, 132));
    EXPECT_TRUE(season.IsNextLevelReached(2, 3));
    Season().MarkMainRewardReceived();
    EXPECT_EQ(season.LevelReachIndex(131), 10);
    EXPECT_EQ(season.LevelReachIndex(132), 11) << "the bonus comes after the main reward";
    EXPECT_EQ(season.LevelReachIndex(900), 11);
}

TEST_F(SeasonTest, WhatIsReachedOpensOnceAndIsClaimedInItsOrder) {
    SeasonEventProposeController& season = Season();
    EXPECT_TRUE(season.ShouldPlayTutorialAnimation());
    EXPECT_EQ(season.DefineElementInitialState(Simple, 0), State::NotReached) << "it has not been opened yet";
    season.MarkAllReachedRewardAnimated();
    EXPECT_TRUE(season.WasRewardAnimatedOnce(Simple));
    EXPECT_FALSE(season.WasRewardAnimatedOnce(Main));

    Earn(12);
    EXPECT_TRUE(season.ShouldAnimateReward(1, Pass) && season.ShouldAnimateReward(2, Simple));
    EXPECT_FALSE(season.ShouldAnimateReward(0, Simple) || season.ShouldAnimateReward(0, Main));
    season.MarkAllReachedRewardAnimated();
    EXPECT_EQ(season.DefineElementInitialState(Simple, 2), State::ReachedCanNotClaim);
    EXPECT_EQ(season.DefineElementInitialState(Simple, 3), State::NotReached);
    Claim(Simple, 0);
    EXPECT_EQ(season.DefineElementInitialState(Simple, 0), State::Claimed);
    EXPECT_EQ(season.DefineElementInitialState(Simple, 2), State::ReachedCanNotClaim);
    Claim(Simple, 1);
    Claim(Simple, 2);
    EXPECT_EQ(season.CurrentLevel(), 3);
    EXPECT_FALSE(season.CanClaimAnyReward(season.LevelReachIndex(), {Simple}));
    EXPECT_TRUE(season.CanClaimAnyReward(season.LevelReachIndex()));
    EXPECT_FALSE(season.ShouldShowAlert());
    season.SetShouldShowLevelFinishAlert(true);
    EXPECT_TRUE(season.ShouldShowAlert());

    Earn(78);
    EXPECT_TRUE(season.ShouldAnimateReward(0, Main));
    EXPECT_FALSE(season.ShouldAnimateReward(0, Bonus));
    season.MarkAllReachedRewardAnimated();
    EXPECT_EQ(season.DefineElementInitialState(Main, 0), State::ReachedCanNotClaim);
    ClaimAllOf(Pass);
    Claim(Main, 0);
    EXPECT_TRUE(season.IsCurrentLiveOpsTaskCompleted());
    EXPECT_TRUE(GameServices::Instance()->ShopService().PetSkins().IsBought(PetSkinType::PartyCat));
    EXPECT_EQ(season.PetMainRewardType(), PetSkinType::PartyCat) << "the season keeps its name";
}

TEST_F(SeasonTest, TheBonusCanBeWonAgainAndAgain) {
    SeasonEventProposeController& season = Season();
    season.MarkMainRewardReceived();
    Earn(140);
    season.MarkAllReachedRewardAnimated();
    for (const float left : {98.0f, 98.0f}) {
        Claim(Bonus, 0);
        EXPECT_EQ(Points(), left);
        EXPECT_EQ(season.PointsCountOnPreviousShow(), 132);
        EXPECT_EQ(season.DefineElementInitialState(Bonus, 0), State::NotReached);
        EXPECT_FALSE(season.CanClaimAnyReward(season.LevelReachIndex(), {Bonus}));
        EXPECT_TRUE(season.CanClaimAnyReward(season.LevelReachIndex(left + 42), {Bonus})) << "a level will bring it";
        Earn(42);
        EXPECT_TRUE(season.ShouldAnimateReward(0, Bonus));
        season.MarkAllReachedRewardAnimated();
    }
}

TEST_F(SeasonTest, WhatThePlayerAlreadyHasBecomesGems) {
    IShopService& shops = GameServices::Instance()->ShopService();
    Season().MarkAllReachedRewardAnimated();
    Earn(90);
    Season().MarkAllReachedRewardAnimated();
    EXPECT_EQ(TextOf(Pass, 4), "shooter_skin_Jester");
    Claim(Simple, 0);
    Claim(Simple, 1);
    EXPECT_TRUE(shops.WeaponSkins().IsBought(WeaponSkinType::CandyDefault));
    shops.ShooterSkins().Open(ShooterSkinType::Jester);
    shops.PetSkins().Open(PetSkinType::PartyCat);
    EXPECT_EQ(TextOf(Simple, 1), "weapon_skin_CandyDefault") << "what was won here stays to be seen";
    EXPECT_EQ(TextOf(Pass, 4), "Premium_currency_50");
    EXPECT_EQ(TextOf(Main, 0), "Premium_currency_150");
    EXPECT_EQ(Season().PetMainRewardType(), PetSkinType::None);
    EXPECT_EQ(Season().LiveOpsAnalyticEventId(), "gems");
    EXPECT_EQ(Season().VisualSettings().FindStory(Season().MainReward().get()).headerText, "season/party");
}

// The last room takes no more hammers, and those of the season become gems.
TEST_F(SeasonTest, WhatWasClaimedStaysAsItWasPaid) {
    IShopService& shops = GameServices::Instance()->ShopService();
    shops.WeaponSkins().Open(WeaponSkinType::CandyDefault);
    const std::string paid[] = {"Premium_currency_50", "MansionHammers_currency_2", "Premium_currency_18"};
    EXPECT_EQ(TextOf(Simple, 1), paid[0]);
    EXPECT_EQ(TextOf(Simple, 4), paid[1]);
    Season().MarkRewardReceived(Simple, 1);
    Season().MarkRewardReceived(Simple, 4);
    PlayerMansionData& mansion = GameServices::Instance()->PlayerStatisticService().PlayerMansionData();
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) mansion.MarkRoomCompleted(room);
    shops.ShooterSkins().Open(ShooterSkinType::Queen);
    EXPECT_EQ(TextOf(Simple, 8), paid[2]);
    Season().MarkRewardReceived(Simple, 8);
    shops.ShooterSkins().Open(ShooterSkinType::Snail);
    for (const auto& [place, text] : {std::pair(1, paid[0]), std::pair(4, paid[1]), std::pair(8, paid[2])})
        EXPECT_EQ(TextOf(Simple, static_cast<size_t>(place)), text);
}

TEST_F(SeasonTest, SeasonsFollowEachOtherAndEachBeginsAnew) {
    std::set<std::string> ids;
    std::vector<std::string> mainRewards;
    for (int season = 0; season < 20; ++season) {
        SCOPED_TRACE(season);
        ASSERT_TRUE(Season().IsActive());
        EXPECT_EQ(Season().ShowsCount(), season + 1);
        EXPECT_TRUE(ids.insert(Season().CurrentLiveOpsId()).second);
        EXPECT_TRUE(Season().ShouldShowPreviewScreen());
        Season().SetShouldShowPreviewScreen(false);
        EXPECT_EQ(Points(), 0);
        EXPECT_EQ(Season().CurrentLevel(), 0);
        mainRewards.push_back(Season().MainReward()->RewardText());
        Season().MarkAllReachedRewardAnimated();
        Earn(100);
        Season().MarkAllReachedRewardAnimated();
        ClaimAllOf(Simple);
        ClaimAllOf(Pass);
        Claim(Main, 0);
        // Some days the game is not opened at all.
        Frames(1, (season % 3 + 3) * day);
        Frames(2);
        ASSERT_FALSE(Season().IsActive());
        EXPECT_TRUE(Season().IsLiveOpsReloading());
        Frames(1, 2 * day);
        Frames(2);
    }
    mainRewards.resize(16);
    EXPECT_THAT(mainRewards,
                testing::ElementsAre(
                    "pet_skin_PartyCat", "pet_skin_SmallDragon", "pet_skin_ParrotPirate", "pet_skin_SphereDron",
                    "pet_skin_PixelChicken", "shooter_skin_RobotCook", "shooter_skin_Frog", "shooter_skin_Octopus",
                    "shooter_skin_Present", "shooter_skin_Lighthouse", "shooter_skin_Fairy", "shooter_skin_Composer",
                    "shooter_skin_Shark", "shooter_skin_Dino", "shooter_skin_Pineapple", "shooter_skin_Unicorn"));
}

TEST_F(SeasonTest, AClockTurnedBackNeitherLengthensNorEndsASeason) {
    Earn(3);
    const Engine::DateTime now = Engine::Clock::UtcNow();
    Engine::Clock::SetUtcNow(now - Engine::TimeSpan::FromDays(10));
    Frames(2);
    EXPECT_TRUE(Season().IsActive());
    EXPECT_EQ(Points(), 3);
    EXPECT_LE(Season().TimeLeftLiveOps().TotalDays(), 3);
    Frames(1, 3 * day);
    Frames(2);
    EXPECT_FALSE(Season().IsActive()) << "it would go on for ten more days";
}

TEST_F(SeasonTest, LooksAreFoundByLevelAndReward) {
    const SeasonEventVisualSettings& looks = Season().VisualSettings();
    EXPECT_EQ(looks.FindLevelElementSprite(3), looks.FindLevelElementSprite(0));
    EXPECT_NE(looks.FindLevelElementSprite(4), looks.FindLevelElementSprite(3));
    EXPECT_EQ(looks.FindLevelElementSprite(50), looks.FindLevelElementSprite(9));
    EXPECT_EQ(looks.FindLevelElementSprite(-1), nullptr);
    EXPECT_TRUE(looks.FindIfLevelElementNextStage(4));
    EXPECT_FALSE(looks.FindIfLevelElementNextStage(5));
    EXPECT_EQ(looks.FindWeaponSkinIcon(Simple, WeaponSkinType::CandyDefault, State::ReadyToClaim),
              WeaponSkinReward(WeaponSkinType::CandyDefault).GetUiSprite());
    EXPECT_GT(looks.GetLockLineMoveDelayAfterAnimation(true), looks.GetLockLineMoveDelayAfterAnimation(false));
}

TEST_F(SeasonTest, IsAnnouncedWhileItRuns) {
    const LiveOpsFinishSoonNotification end(Season(), "end", "");
    const LiveOpsStartNextNotification next(Season(), "next", "");
    const Engine::DateTime last = Season().NextLiveOpsDateTime();
    Frames(1, 3600);
    ASSERT_TRUE(end.AllowToRegister() && next.AllowToRegister());
    EXPECT_EQ(end.FireDateTime(), last - Engine::TimeSpan::FromDays(1));
    EXPECT_EQ(next.FireDateTime(), last);
    Frames(1, 2 * day);
    EXPECT_FALSE(end.AllowToRegister() || next.AllowToRegister()) << "it ends in less than a day";
    Frames(1, day);
    Frames(2);
    EXPECT_FALSE(end.AllowToRegister() || next.AllowToRegister()) << "it rests";
}

TEST_F(SeasonTest, OffersFollowItsRewardsAndItsHappyHours) {
    const auto always = std::make_shared<BaseOfferTrigger>();
    AfterSeasonEventLevelsOfferTriggerDecorator afterTwo(Season(), 1, always);
    AlongWithHappyHoursOfferTriggerDecorator happy(Proposals().HappyHoursSeasonEventProposeController(), always);
    int rewards = 0, hours = 0;
    afterTwo.OnActivated.Add([&rewards] { ++rewards; });
    happy.OnActivated.Add([&hours] { ++hours; });
    afterTwo.Initialize();
    happy.Initialize();
    Earn(12);
    Season().MarkAllReachedRewardAnimated();
    Claim(Simple, 0);
    EXPECT_EQ(rewards, 0);
    Claim(Simple, 1);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(hours, 0);
    Frames(1, 2.5 * day);
    Frames(80);
    EXPECT_EQ(hours, 1);
}

// Only the first board begins with dice of its own.
TEST_F(SeasonTest, LaterSeasonsBeginWithDice) {
    const std::string dice = IngameData::Settings().monopoly.settings->firstStartReward.RewardText();
    for (int season = 1; season < 16; ++season)
        EXPECT_EQ(Season().Settings().GetRewardsData(season, 0).GetRewardData(Simple).front()->RewardText(), dice);
}

TEST_F(SeasonTest, LaterSeasonsDrawOneWithSomethingNew) {
    const SeasonEventSettings& settings = Season().Settings();
    IShopService& shops = GameServices::Instance()->ShopService();
    shops.ShooterSkins().OpenAll();
    shops.WeaponSkins().OpenAll();
    shops.PetSkins().OpenAll();
    const auto expectDrawn = [&settings](const std::string& season) {
        for (int i = 0; i < 50; ++i)
            EXPECT_EQ(settings.GetRewardsData(16, 0).mainReward.RewardData()->RewardText(), season);
    };
    shops.WeaponSkins().CancelBought(WeaponSkinType::MoonDefault);
    expectDrawn("shooter_skin_Fairy");  // whose season has the moon
    shops.WeaponSkins().Open(WeaponSkinType::MoonDefault);
    shops.ShooterSkins().CancelBought(ShooterSkinType::Octopus);
    expectDrawn("shooter_skin_Octopus");
    shops.ShooterSkins().Open(ShooterSkinType::Octopus);
    shops.PetSkins().CancelBought(PetSkinType::PartyCat);
    expectDrawn("pet_skin_PartyCat");
    EXPECT_EQ(&settings.GetRewardsData(3, 7), &settings.GetRewardsData(3, 0)) << "there is only one variant";
}

// One who was inside a season before there were points: ten levels finished when it began, fifteen now.
class OldSeasonTest : public SeasonTest {
protected:
    OldSeasonTest() : SeasonTest(&FirstRun<&PlayOldSeason>) {}
    void SetUp() override { RoadTest::SetUp(); }

    static void PlayOldSeason() {
        Begin();
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 15);
        CustomPlayerPrefs::SetInt("season_event_finished_levels_count_on_start", 10);
        RewardDataSerializationArray("last_season_event_reward")
            .SetData({std::make_shared<CurrencyReward>(CurrencyType::Simple, 7.0f)});
        RewardDataSerializationArray("last_season_event_pass_reward")
            .SetData({std::make_shared<PetSkinReward>(PetSkinType::SmallDragon)});
        for (const char* track : {"Main", "Bonus"})
            CustomPlayerPrefs::DeleteKey(std::string("last_season_event_reward_prefix_") + track);
        Engine::PreferenceStore::Save();
    }
};

TEST_F(OldSeasonTest, KeepsItsRewardsAndItsProgress) {
    ASSERT_TRUE(Season().IsActive());
    EXPECT_EQ(Points(), Season().PointsPerLevel()[5]);
    EXPECT_EQ(TextOf(Simple, 0), "Simple_currency_7");
    EXPECT_EQ(TextOf(Pass, 0), "Premium_currency_150") << "a pet is the main reward now";
    EXPECT_EQ(TextOf(Main, 0), "pet_skin_PartyCat");
    EXPECT_FALSE(CustomPlayerPrefs::HasKey("season_event_finished_levels_count_on_start"));
    EXPECT_FALSE(Season().ShouldAnimateReward(1, Simple));
}

// Whoever closes the game in a season finds it as it was.
class ClosedSeasonTest : public SeasonTest {
protected:
    ClosedSeasonTest() : SeasonTest(&FirstRun<&PlayFirstRun>) {}
    void SetUp() override { RoadTest::SetUp(); }

    static void PlayFirstRun() {
        Begin();
        Earn(3);
        Season().MarkAllReachedRewardAnimated();
        Claim(Simple, 0);
        Claim(Simple, 1);
        Earn(9);
    }
};

TEST_F(ClosedSeasonTest, GoesOnWhereItWas) {
    EXPECT_TRUE(Season().IsActive());
    EXPECT_EQ(Season().ShowsCount(), 1);
    EXPECT_EQ(Points(), 12);
    EXPECT_EQ(Season().CurrentLevel(), 2);
    EXPECT_EQ(TextOf(Simple, 1), "weapon_skin_CandyDefault");
    EXPECT_TRUE(Season().ShouldAnimateReward(2, Simple));
    Season().MarkAllReachedRewardAnimated();
    EXPECT_EQ(Season().DefineElementInitialState(Simple, 1), State::Claimed);
    EXPECT_EQ(Season().DefineElementInitialState(Simple, 2), State::ReadyToClaim);
}

}  // namespace
