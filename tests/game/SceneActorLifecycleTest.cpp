#include <vector>

#include "EngineTest.h"
#include "engine/scene/Scene.h"
#include "game/SceneActorLifecycle.h"
#include "presentation/input/EventChannels.h"
#include "presentation/input/InputKeys.h"

using namespace Trazzle;

namespace {

class ShellTest : public EngineTest {
protected:
    ShellTest() { SceneActorLifecycle::Initialize(); }
};

Engine::Routine CountFrames(int& frames) {
    for (;;) {
        co_await Engine::NextFrame();
        ++frames;
    }
}

}  // namespace

TEST_F(ShellTest, AHandlerThatRemovesItselfIsCalledOnce) {
    static int calls = 0;
    static Engine::Action<float> once([](float) {
        ++calls;
        SceneActorLifecycle::OnUpdate.Remove(once);
    });
    SceneActorLifecycle::OnUpdate.Add(once);
    Frames(3);
    EXPECT_EQ(calls, 1);
}

TEST_F(ShellTest, UpdatesGoOnWithoutTimeWhileTheGameStandsStill) {
    std::vector<float> steps;
    SceneActorLifecycle::OnUpdate.Add([&](float step) { steps.push_back(step); });
    Engine::Clock::SetTimeScale(0);
    Frames(2);
    EXPECT_EQ(steps, (std::vector<float>{0, 0}));
}

TEST_F(ShellTest, RoutinesOutliveTheSceneAndEndWhenTheyAreStopped) {
    int frames = 0;
    const Engine::RoutineHandle handle = SceneActorLifecycle::PlayFiberlet(CountFrames(frames));
    Engine::Scene::Clear();
    Frames(3);
    EXPECT_EQ(frames, 3);
    EXPECT_TRUE(SceneActorLifecycle::StopPlayingFibrelet(handle));
    Frames(3);
    EXPECT_EQ(frames, 3);
    EXPECT_TRUE(SceneActorLifecycle::StopPlayingFibrelet(handle));
    EXPECT_FALSE(SceneActorLifecycle::StopPlayingFibrelet({}));
}

namespace {

class LevelBought : public Core::GlobalEvent<LevelBought, int> {};
class Greeting : public Core::SingleSubscriptionEvent<Greeting, int> {};

}  // namespace

TEST_F(ShellTest, ChannelsDeliverInOrderAtTheEndOfTheFrame) {
    std::vector<int> got;
    Core::Event<int> event;
    event.Subscribe([&](int value) {
        got.push_back(value);
        if (value == 1) LevelBought::Register(30);  // delivered in the same frame
    });
    LevelBought::Subscribe([&](int value) { got.push_back(value); });
    event.Register(1);
    event.Register(2);
    EXPECT_TRUE(got.empty());
    Frames(1);
    EXPECT_EQ(got, (std::vector<int>{1, 2, 30}));
}

TEST_F(ShellTest, AnOccurrenceWithoutHandlersIsGone) {
    Core::Event<int> event;
    event.Register(1);
    Frames(1);
    int got = 0;
    event.Subscribe([&](int value) { got = value; });
    event.Register(2);
    Frames(1);
    EXPECT_EQ(got, 2);
}

TEST_F(ShellTest, AnEventCanBeQueuedByOthers) {
    int calls = 0;
    Core::Event<> event;
    event.Subscribe([&] { ++calls; });
    for (int i = 0; i < 1000; ++i) Core::NotifierEvents::Register(event);
    Frames(1);
    EXPECT_EQ(calls, 1000);
    EXPECT_THROW(Core::Event<int>().Notify(), std::out_of_range);
}

TEST_F(ShellTest, ASingleSubscriptionIsCalledOnce) {
    int calls = 0;
    const Engine::Action<int> handler([&](int) { ++calls; });
    Greeting::Subscribe(handler);
    Greeting::Subscribe(handler);
    Greeting::Register(1);
    Frames(1);
    EXPECT_EQ(calls, 1);
}

TEST_F(ShellTest, KeysReachThoseWhoWatchThem) {
    using Engine::KeyCode;
    std::string got;
    Core::InputKeys::EventInputKeyDown.Subscribe(KeyCode::Escape, [&] { got += "down "; });
    Core::InputKeys::EventInputKey.Subscribe(KeyCode::Escape, [&] { got += "held "; });
    Core::InputKeys::EventInputKeyUp.Subscribe(KeyCode::Escape, [&] { got += "up "; });
    Core::InputKeys::EventInputKeyDown.Subscribe(KeyCode::Space, [&] { got += "wrong "; });
    Engine::Input::FeedKey(KeyCode::Escape, true);
    Frames(2);
    Engine::Input::FeedKey(KeyCode::Escape, false);
    Frames(2);
    EXPECT_EQ(got, "held down held up ");
}
