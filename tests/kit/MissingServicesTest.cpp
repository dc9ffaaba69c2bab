#include "EngineTest.h"
#include "core/ioc/Services.h"
#include "engine/scene/Template.h"
#include "uikit/chests/UiScreenChestRoom.h"
#include "uikit/chests/UiScreenSingleChest.h"
#include "uikit/core/UiManager.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/roulette/RouletteData.h"
#include "uikit/screens/MainMenuScreen.h"

using namespace Engine;
using namespace Modules::UiKit;

namespace {

// The kit's screens in a game that has registered nothing but their manager.
class MissingServicesTest : public EngineTest {
protected:
    MissingServicesTest() {
        UiManager& manager = *Instantiate(*Assets::Load<Node>("kit/ui_manager")).Get<UiManager>();
        Modules::General::Services::CreateServiceSingleton<IUiManager, UiManager>(&manager);
        chest->GetCurrencyForReward = room->GetCurrencyForBestReward = [] { return nullptr; };
        room->GetMoney = room->GetKeys = wheel->GetCurrency = [] { return 0; };
        chest->OnClaimedCallback = wheel->OnRewardClaimed = [](const Reward&) {};
        wheel->GetRewardForSlot = [](int) { return nullptr; };
        wheel->GetRewardPoolListsSlot = [](int) { return std::vector<std::string>(); };
    }
    void ExpectLeadsOn(const char* screen, const std::shared_ptr<IScreenSettings>& settings, const char* error) {
        SCOPED_TRACE(screen);
        ExpectError(error);
        flow.CreateState(error, screen, settings).GoesTo(end);
        flow.SetState(error);
        Frames(2);
        EXPECT_EQ(flow.CurrentState(), &end);
        EXPECT_FALSE(UiManager::Instance()->ScreenManager().IsAnyItemsShown());
    }

    std::shared_ptr<SingleChestSettings> chest = std::make_shared<SingleChestSettings>();
    std::shared_ptr<ChestRoomSettings> room = std::make_shared<ChestRoomSettings>();
    std::shared_ptr<RouletteSettings> wheel = std::make_shared<RouletteSettings>();
    FlowKit::FlowSequencer flow;
    FlowKit::ISequencerState& end = flow.CreateState("end");
};

}  // namespace

TEST_F(MissingServicesTest, AreNamedInTheLogAndTheFlowGoesOn) {
    ExpectLeadsOn(UiScreenType::SingleChest, chest, "IRewardsPool");
    ExpectLeadsOn(UiScreenType::Roulette, wheel, "IContentDatabase");
}

TEST_F(MissingServicesTest, SoAreFunctionsOfTheSettings) {
    room->GetKeys = nullptr;
    ExpectLeadsOn(UiScreenType::ChestRoom, room, "the settings lack GetKeys");
    room->GetMoney = nullptr;
    ExpectLeadsOn(UiScreenType::ChestRoom, room, "the settings lack GetMoney");
}

TEST_F(MissingServicesTest, AndARewardWhereThePoolIsExhausted) {
    RewardsPool pool;
    Modules::General::Services::CreateServiceSingleton<IRewardsPool, RewardsPool>(&pool);
    ExpectLeadsOn(UiScreenType::SingleChest, chest, "the settings lack a reward");
}

TEST_F(MissingServicesTest, APopupThatNobodyKnowsLeadsBackToItsMenu) {
    auto& menu = flow.CreateState("menu");
    auto& popup = flow.CreateState("popup", "Mesage");
    popup.IsExclusiveUI = false;
    menu.MakeTransition(popup).SetAlias("to_popup").SetShouldSuspendState(true);
    flow.SetState("menu");
    flow.ExecuteTransition("to_popup");
    EXPECT_NE(Log::Last(LogType::Warning).find("Mesage"), std::string::npos);
    Frames(2);
    EXPECT_EQ(flow.CurrentState(), &menu);
}

// It would open, and offer a video that never comes.
TEST_F(MissingServicesTest, AScreenThatLivesOnAVideoIsLeftOutWithoutAdvertisements) {
    auto& start = flow.CreateState("start");
    start.GoesTo(flow.CreateState("chest", UiScreenType::SingleChest, chest)).GoesTo(end);
    flow.SetState("start");
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &end);
    EXPECT_NE(Log::Last(LogType::Warning).find("'chest' is left out"), std::string::npos);

    auto& level = flow.CreateState("level");
    level.GoesTo(flow.CreateState("only way", UiScreenType::SingleChest, chest).GoesTo(level).GoesTo(start));
    flow.SetState("level");
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &start) << "which follows the chest";
}

TEST_F(MissingServicesTest, AMenuWithoutSettingsCanBePressed) {
    auto& menu = *Instantiate(*Assets::Load<Node>("kit/main")).Get<MainMenuScreen>();
    menu.SettingsButton_OnClick();
}
