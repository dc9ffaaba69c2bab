#include "EngineTest.h"
#include "core/ioc/Services.h"
#include "engine/scene/Template.h"
#include "uikit/chests/UiScreenChestRoom.h"
#include "uikit/chests/UiScreenSingleChest.h"
#include "uikit/core/UiManager.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/roulette/RouletteData.h"

using namespace Engine;
using namespace Modules::UiKit;

namespace {

// The kit's screens in a game that has registered nothing but their manager.
class MissingServicesTest : public EngineTest {
protected:
    MissingServicesTest() {
        UiManager& manager = *Instantiate(*Assets::Load<Node>("kit/ui_manager")).Get<UiManager>();
        Modules::General::Services::CreateServiceSingleton<IUiManager, UiManager>(&manager);
    }

    FlowKit::FlowSequencer flow;
    FlowKit::ISequencerState& end = flow.CreateState("end");
};

}  // namespace

TEST_F(MissingServicesTest, AreNamedInTheLogAndTheFlowGoesOn) {
    const struct {
        const char* screen;
        std::shared_ptr<IScreenSettings> settings;
        const char* missing;
    } cases[] = {{UiScreenType::SingleChest, std::make_shared<SingleChestSettings>(), "IRewardsPool"},
                 {UiScreenType::ChestRoom, std::make_shared<ChestRoomSettings>(), "IRewardsPool"},
                 {UiScreenType::Roulette, std::make_shared<RouletteSettings>(), "IContentDatabase"}};
    for (const auto& [screen, settings, missing] : cases) {
        SCOPED_TRACE(screen);
        if (auto* room = dynamic_cast<ChestRoomSettings*>(settings.get())) room->GetMoney = [] { return 0; };
        if (auto* wheel = dynamic_cast<RouletteSettings*>(settings.get())) wheel->GetCurrency = [] { return 0; };
        ExpectError(missing);
        flow.CreateState(screen, screen, settings).GoesTo(end);
        flow.SetState(screen);
        Frames(2);
        EXPECT_EQ(flow.CurrentState(), &end);
        EXPECT_FALSE(UiManager::Instance()->ScreenManager().IsAnyItemsShown());
    }
}

// It would open, and offer a video that never comes.
TEST_F(MissingServicesTest, AScreenThatLivesOnAVideoIsLeftOutWithoutAdvertisements) {
    auto& start = flow.CreateState("start");
    start.GoesTo(flow.CreateState("chest", UiScreenType::SingleChest, std::make_shared<SingleChestSettings>()))
        .GoesTo(end);
    flow.SetState("start");
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &end);
    EXPECT_NE(Log::Last(LogType::Warning).find("'chest' is left out"), std::string::npos);
}
