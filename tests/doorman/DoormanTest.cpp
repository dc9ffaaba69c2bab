#include "EngineTest.h"
#include "Entrance.h"
#include "GuestBook.h"
#include "apphost/host/AppHost.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"

using namespace Modules::Vantor;

namespace {

class DoormanTest : public EngineTest {
protected:
    // What he says to the last of so many who ring.
    static std::string Visit(int times) {
        const auto builder = AppHost::CreateDefault();
        builder->AddPlugin(std::make_shared<Entrance>()).AddPlugin(std::make_shared<Reception>());
        const Foundation::Task<> start = BuildAndRunAsync(*builder);
        EXPECT_FALSE(start.IsCompleted()) << "he is still on his way";
        Play(1);
        EXPECT_TRUE(start.IsCompleted());
        Engine::Node& door = *Engine::Scene::Find("door");
        for (int i = 0; i < times; ++i) door.Find("Bell")->Get<Engine::Button>()->Click();
        return door.Find("Speech/Text")->Get<Engine::UiText>()->Text();
    }
};

}  // namespace

TEST_F(DoormanTest, CountsVisitsOverAllRuns) {
    EXPECT_EQ(Visit(2), "Welcome! You are visitor number 2.");
    Engine::Application::Stop();
    Start(folder);
    EXPECT_EQ(Visit(1), "Welcome! You are visitor number 3.");
}
