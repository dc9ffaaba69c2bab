#include "EngineTest.h"
#include "engine/ui/EventSystem.h"
#include "presentation/screens/EventSystemController.h"

using namespace Trazzle;

TEST_F(EngineTest, TheInterfaceIsLockedWhileAnybodyHoldsIt) {
    auto& system = Engine::Node::Create("events").Add<Engine::EventSystem>();
    EventSystemController::SetupEventSystem(&system);
    Engine::Node& screen = Engine::Node::Create("screen");
    Engine::Node& wheel = Engine::Node::Create("wheel");

    EventSystemController::SetSystemEnabled(false, &screen);
    EventSystemController::SetSystemEnabled(false, &screen);
    EventSystemController::SetSystemEnabled(false, &wheel);
    EventSystemController::SetSystemEnabled(true, &screen);
    EXPECT_FALSE(system.IsEnabled());
    EventSystemController::SetSystemEnabled(true, &wheel);
    EXPECT_TRUE(system.IsEnabled());

    EventSystemController::SetSystemEnabled(false, &wheel);
    wheel.DestroyNow();
    EventSystemController::SetSystemEnabled(true, &screen);
    EXPECT_TRUE(system.IsEnabled()) << "a holder that is gone no longer counts";
}
