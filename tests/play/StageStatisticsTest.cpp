#include <gmock/gmock.h>

#include "PlayTest.h"
#include "game/BackgroundService.h"
#include "game/modes/GameMode.h"
#include "game/player/CurrencyType.h"
#include "meta/rewards/Rewards.h"
#include "services/analytics/AnalyticHelper.h"
#include "services/analytics/StatisticsTimer.h"
#include "services/analytics/TJ.h"

using namespace Trazzle;

namespace {

class StageStatisticsTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        Play(1);
        Engine::Log::OnMessage.Add([this](Engine::LogType, const std::string& text) {
            // The level's own buttons send theirs, too.
            if (const size_t at = text.find("self_"); at != std::string::npos) sent.push_back(text.substr(at));
        });
    }
    std::vector<std::string> sent;
};

}  // namespace

TEST_F(StageStatisticsTest, AStageIsReportedOnceWithItsFirstEnd) {
    TJ::StageStart();
    TJ::StageResult();  // nothing has ended
    TJ::StageStart();
    TJ::isSkiped = true;
    Play(2);
    TJ::StageEnd(true);
    Play(3);
    TJ::StageEnd(false);
    TJ::StageResult();
    TJ::StageResult();
    using testing::StartsWith;
    EXPECT_THAT(sent, testing::ElementsAre("self_start - start:1,type:0,level:1", "self_start - start:1,type:0,level:1",
                                           StartsWith("self_inGame - level:1,time:2,skip:1,doubleGold:0,useSkin:")));
}

TEST(LiveOpsNamesTest, AreWrittenSmallWithUnderscores) {
    EXPECT_EQ(LiveOpsNames::ConvertStringFormat("RollBones"), "roll_bones");
    EXPECT_EQ(LiveOpsNames::Boltwing::GetEventName(GameMode::BoltwingLegacySniper), "boltwing_legacy_sniper");
    EXPECT_EQ(LiveOpsNames::SeasonEvent::GetEventName(PetSkinType::None), "gems");
    EXPECT_EQ(LiveOpsNames::SeasonEvent::GetEventName(PetSkinType::PartyCat), "party_cat");
    const CurrencyReward bones(CurrencyType::RollBones, 1);
    const ForcemeterReward other;
    EXPECT_EQ(LiveOpsNames::Monopoly::GetEventName(&bones), "roll_bones");
    EXPECT_EQ(LiveOpsNames::Monopoly::GetEventName(&other), "");
    EXPECT_EQ(LiveOpsNames::Monopoly::GetEventName(nullptr), "");
}

TEST_F(StageStatisticsTest, TimeIsCountedInTheForegroundOnly) {
    class Background final : public IBackgroundService {
        Engine::DateTime LastBackgroundStateChangeTime() const override { return {}; }
        void SetLastBackgroundStateChangeTime(Engine::DateTime) override {}
    } background;
    StatisticsTimer timer(background);
    timer.Initialize();
    Play(6);
    EXPECT_EQ(timer.TotalMinutesInGame(), StatisticsTimer::SavedGameMinutes());
    background.OnApplicationSuspend.Raise(false, Engine::TimeSpan());
    Frames(1, 3600);  // the frame that comes back
    Play(6);
    const float before = StatisticsTimer::SavedGameMinutes();
    EXPECT_NEAR(timer.TotalMinutesInGame() - before, 0.1f, 0.0021f);
    background.OnApplicationSuspend.Raise(true, Engine::TimeSpan());
    Play(6);
    EXPECT_NEAR(StatisticsTimer::SavedGameMinutes() - before, 0.1f, 0.0021f);
    EXPECT_EQ(timer.TotalMinutesInGame(), StatisticsTimer::SavedGameMinutes());
    timer.Deinitialize();
}
