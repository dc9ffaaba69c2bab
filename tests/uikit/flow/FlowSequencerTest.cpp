#include <gtest/gtest.h>

#include "EngineTest.h"
#include "uikit/data/DataStateService.h"
#include "uikit/flow/FlowSequencer.h"
#include "uikit/popups/RateUsPopup.h"

using namespace Modules::UiKit;
using namespace Modules::UiKit::FlowKit;

namespace {

// Shows nothing, and writes down what happens to it.
class Step final : public SequencerState {
public:
    static inline std::string calls;

    void OnEnter() override { Note(">"); }
    void OnExit() override { Note("<"); }
    void OnSuspend() override {
        SequencerState::OnSuspend();
        Note("(");
    }
    void OnUnsuspend() override {
        SequencerState::OnUnsuspend();
        Note(")");
    }

private:
    void Note(const char* sign) { calls += sign + StateAlias + " "; }
};

bool Yes() { return true; }
bool No() { return false; }

class FlowSequencerTest : public EngineTest {
protected:
    FlowSequencerTest() { Step::calls.clear(); }

    Step& Make(const char* alias) { return flow.CreateState<Step>(alias); }
    static std::string Calls() { return std::exchange(Step::calls, {}); }

    FlowSequencer flow;
    Step& menu = Make("menu");
    Step& level = Make("level");
    Step& shop = Make("shop");
};

}  // namespace

TEST_F(FlowSequencerTest, GoesTheFirstAllowedWayInOrderOfPriority) {
    menu.GoesTo(level, &No).GoesTo(shop, &Yes).GoesTo(level, &Yes);
    flow.SetState("menu");
    flow.CloseCurrentState();
    EXPECT_EQ(Calls(), ">menu <menu >shop ");
    shop.GoesTo(menu, 1, &Yes).GoesTo(level, 0, &Yes);
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &level);
    flow.CloseCurrentState();  // it leads nowhere
    EXPECT_EQ(flow.CurrentState(), &level);
    level.MakeTransition(menu).AddPredicates(&No).SetIsDefault(true);
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &menu);
}

TEST_F(FlowSequencerTest, ReturnsToWhereItCameFrom) {
    menu.GoesTo(shop, "to_shop", StateExitType::Rollback, &No);
    level.MakeTransition(shop).SetAlias("to_shop").SetShouldSuspendState(true);
    flow.SetState("menu");
    flow.ExecuteTransition("to_shop");  // asked for by name it needs no permission
    flow.CloseCurrentState();
    EXPECT_EQ(Calls(), ">menu <menu >shop <shop >menu ");
    flow.SetState("level");
    flow.ExecuteTransition("to_shop");
    flow.CloseCurrentState();
    EXPECT_EQ(Calls(), "<menu >level (level >shop <shop )level ");
    shop.GoesAfterAnyState("help");
    flow.ExecuteTransition("nowhere");
    flow.ExecuteTransition("help");
    EXPECT_EQ(Calls(), "<level >shop ");
}

// A screen would hide the waiting one, and so end its state.
TEST_F(FlowSequencerTest, WarnsOfAScreenOverAWaitingOne) {
    shop.BlueprintAlias = "Shop";
    menu.MakeTransition(shop).SetAlias("to_shop").SetShouldSuspendState(true);
    for (const bool isScreen : {false, true}) {
        const int warnings = Engine::Log::Count(Engine::LogType::Warning);
        shop.IsExclusiveUI = isScreen;
        flow.SetState("menu");
        flow.ExecuteTransition("to_shop");
        EXPECT_EQ(Engine::Log::Count(Engine::LogType::Warning), warnings + isScreen);
        flow.CloseCurrentState();
    }
}

TEST_F(FlowSequencerTest, PassesThroughWhatIsSkipped) {
    shop.StateSkip = StateSkipType::Exit;
    shop.GoesTo(level);
    flow.SetState("menu");
    flow.SetState("shop");
    EXPECT_EQ(Calls(), ">menu <menu >level ");
    shop.StateSkip = StateSkipType::Rollback;
    flow.SetState("shop");
    EXPECT_EQ(flow.CurrentState(), &level);
}

TEST_F(FlowSequencerTest, ReplacesAStateWithAllItsWays) {
    menu.GoesTo(shop).GoesTo(level);
    shop.GoesTo(level);
    const int id = shop.StateId();
    const auto market = std::make_shared<Step>();
    flow.ReplaceState(shop, market);
    EXPECT_EQ(flow.GetState("shop"), market.get());
    EXPECT_EQ(market->StateId(), id);
    EXPECT_EQ(flow.GetTransitionsToState(*market).size(), 1u);
    flow.SetState("menu");
    flow.CloseCurrentState();
    flow.CloseCurrentState();
    EXPECT_EQ(flow.CurrentState(), &level);
    EXPECT_THROW(flow.SetState("cellar"), std::invalid_argument);
}

TEST_F(FlowSequencerTest, ForgetsWhatWasLongAgo) {
    flow.SetState("menu");
    for (int i = 0; i < FlowSequencer::StackDepth; ++i) flow.SetState(i % 2 ? &shop : &level);
    for (int i = 0; i < FlowSequencer::StackDepth; ++i) flow.RollbackState();
    EXPECT_EQ(flow.CurrentState(), &level);
}

TEST_F(FlowSequencerTest, AsksForStarsOnlyWhereItCan) {
    flow.CreateState<RateUsState>("stars").GoesTo(flow.CreateState("next"));
    flow.SetState("stars");
    EXPECT_EQ(flow.CurrentState()->StateAlias, "next") << "there is no kit";
    Engine::Instantiate(*Engine::Assets::Load<Engine::Node>("templates/ui_manager"));
    flow.SetState("stars");
    EXPECT_EQ(flow.CurrentState()->StateAlias, "next") << "it does not know the popup";
    EXPECT_FALSE(RateUsSettings::WasGameRateShown()) << "nobody was asked";
}

TEST_F(FlowSequencerTest, CountsTheRunsAndGoesOn) {
    DataStateService data;
    RunsCounterState& runs = flow.CreateState<RunsCounterState>("runs");
    runs.data = &data;
    runs.GoesTo(menu, [&] { return data.Get<int>(RunsCounterState::RUNS_KEY) > 1; }).GoesTo(level);
    flow.SetState("runs");
    EXPECT_EQ(flow.CurrentState(), &level);
    flow.SetState("runs");
    EXPECT_EQ(flow.CurrentState(), &menu);
}
