#include "AnalyticsNotes.h"
#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "services/analytics/CommonEvents.h"
#include "services/analytics/CommonGameAnalyticsTracker.h"

using namespace Modules::General;
using Engine::DateTime;

namespace {

class AnalyticsEventsTest : public AnalyticsNotesTest {};

}  // namespace

TEST_F(AnalyticsEventsTest, NamesEventsAndTheirParameters) {
    using Result = CommonEvents::LevelResult;
    const EventParameters more{{"mode", "draw"}};
    CommonEvents::SendAdRequest("net", "video", "7");
    EXPECT_EQ(notes->Take(), "net_video_request unit_id=7 session_id=#; ");
    CommonEvents::SendAdRespond("net", "video", 3, "Success", "none", "7");
    EXPECT_EQ(notes->Take(), "net_video_answer delay=3 unit_id=7 status=Success error_description=none session_id=#; ");
    CommonEvents::SendImpressionData("net", "{}", "7", 0.5f);
    EXPECT_EQ(notes->Take(),
              "af_net_ilrd_revenue unit_id=7 af_revenue=0.50000000000000000 impression_json_data={} session_id=#; ");
    CommonEvents::SendAdShow("net", "banner", "Error", 3, "bad", "7", "shop");
    EXPECT_EQ(notes->Take(),
              "net_banner_show delay=3 placement=shop unit_id=7 status=Error error_description=bad session_id=#; ");
    CommonEvents::SendAdClick("net", "banner", "7", "shop");
    EXPECT_EQ(notes->Take(), "net_banner_click placement=shop unit_id=7 session_id=#; ");
    CommonEvents::SendAdExpire("net", "video", 3, "7");
    EXPECT_EQ(notes->Take(), "net_video_expire unit_id=7 delay=3 session_id=#; ");
    CommonEvents::SendAdVideoReward("shop");
    EXPECT_EQ(notes->Take(), "af_mopub_video_reward placement=shop session_id=#; ");
    CommonEvents::SendAdAvailabilityCheck("net", "video", true, "shop");
    EXPECT_EQ(notes->Take(), "net_video_availability_check ad_availability_status=True session_id=# placement=shop; ");
    CommonEvents::SendLevelStart(4, "", more);
    EXPECT_EQ(notes->Take(), "level_start level_number=4 session_id=# mode=draw; ");
    CommonEvents::SendLevelFinish(4, 30, Result::Fail, "draw_004", more);
    EXPECT_EQ(notes->Take(),
              "level_finish level_number=4 time=30 status=Fail session_id=# level_id=draw_004 mode=draw; ");
    CommonEvents::SendSubLevelStart(4, 2, "draw_004");
    EXPECT_EQ(notes->Take(), "sublevel_start sublevel_number=2 level_number=4 session_id=# level_id=draw_004; ");
    CommonEvents::SendSubLevelFinish(4, 2, 9, Result::Complete);
    EXPECT_EQ(notes->Take(), "sublevel_finish sublevel_number=2 time=9 status=Complete level_number=4 session_id=#; ");
    CommonEvents::SendUnlockContent(4, CommonEvents::UnlockType::DailyGift, "skins", "red");
    EXPECT_EQ(notes->Take(),
              "unlock_content level_number=4 unlock_type=DailyGift category=skins name=red session_id=#; ");
}

TEST_F(AnalyticsEventsTest, ASessionEndsInTheBackground) {
    Play(5);
    LLApplicationStateRegister::ApplicationChangedState(false);
    EXPECT_EQ(notes->Take(), "session_finish time=5 session_id=#; ");
    Play(60);
    LLApplicationStateRegister::ApplicationChangedState(true);
    EXPECT_EQ(notes->Take(), "session_start session_id=#; ");
    Play(7.5);
    LLApplicationStateRegister::ApplicationChangedState(false);
    EXPECT_EQ(notes->Take(), "session_finish time=7 session_id=#; ");
}

TEST_F(AnalyticsEventsTest, TellsOnceThatAPlayerCameBack) {
    CustomPlayerPrefs::DeleteKey("first_launch");
    const std::pair<DateTime, const char*> starts[] = {
        {DateTime(2027, 3, 1, 23), ""},
        {DateTime(2027, 3, 2, 1), ""},  // the same evening
        {DateTime(2027, 3, 2, 3, 30), "retention_1; "},
        {DateTime(2027, 3, 2, 9), ""},
        {DateTime(2027, 3, 3, 0, 30), "retention_2; "},
        {DateTime(2027, 3, 4, 12), ""},
    };
    for (const auto& [time, expected] : starts) {
        Engine::Clock::SetUtcNow(time.ToUtc());
        CommonGameAnalyticsTracker::Initialize();
        EXPECT_EQ(notes->Take(), std::string(expected) + "session_start session_id=#; ") << time.IsoText();
    }
}
