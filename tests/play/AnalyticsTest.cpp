#include "OwnLevels.h"
#include "core/ioc/Services.h"
#include "game/modes/GameMode.h"
#include "game/types/LevelState.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/AnalyticTracker.h"
#include "services/analytics/AnalyticsManager.h"

using namespace Trazzle;
using namespace Modules::General;

namespace {

// Notes the names of the events, with the level and its result.
class Notebook final : public IAnalyticsService {
public:
    std::string notes;

    void SendEvent(const std::string& eventName, const EventParameters& parameters) override {
        notes += eventName;
        for (const char* name : {"level_number", "sublevel_number", "level_id", "status"}) {
            if (const std::string* value = parameters.Find(name)) notes += " " + *value;
        }
        notes += "; ";
    }
    bool IsAsyncWorkAvailable() const override { return false; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    Engine::Event<IInitializable&, InitializationStatus>& OnServiceInitialized() override { return onInitialized; }
    void SetUserConsent(bool) override {}
    void Initialize() override { onInitialized.Raise(*this, InitializationStatus::Success); }

private:
    Engine::Event<IInitializable&, InitializationStatus> onInitialized;
};

class AnalyticsTest : OwnLevels, public PlayTest {
protected:
    AnalyticsTest() : OwnLevels({{"draw_001"}}) {}
};

}  // namespace

TEST_F(AnalyticsTest, HearOfLevelsButNotOfScenes) {
    ASSERT_TRUE(WaitForLaunch());
    const auto notebook = std::make_shared<Notebook>();
    Services::GetRequiredService<IAnalyticsManager>()->Initialize({notebook});
    Frames(2);
    notebook->notes.clear();

    LevelsManager& levels = *LevelsManager::Instance();
    levels.ClearLevel();
    levels.LoadScene(GameMode::Draw, GameMode::MenuScene);
    levels.UnloadLevel();
    levels.LoadLevel(GameMode::Draw, 0);
    EXPECT_EQ(notebook->notes,
              "level_finish 1 draw_001 Complete; sublevel_finish 1 1 draw_001 Complete; "
              "level_start 1 draw_001; sublevel_start 1 1 draw_001; ");
}

TEST(AnalyticTrackerTest, NamesTheEndOfALevelForTheAnalytics) {
    using Result = CommonEvents::LevelResult;
    const std::pair<LevelResult, Result> cases[] = {
        {LevelResult::Complete, Result::Complete},    {LevelResult::Lose, Result::Fail},
        {LevelResult::Leave, Result::Exit},           {LevelResult::Reload, Result::Reload},
        {LevelResult::IngameSkip, Result::Skip},      {LevelResult::ResultSkip, Result::Skip},
        {LevelResult::ProposalEnd, Result::Complete}, {LevelResult::None, Result::Complete}};
    for (const auto& [result, expected] : cases)
        EXPECT_EQ(AnalyticTrackerUtil::ConvertForAnalytic(result), expected) << Engine::NameOf(result);
}
