#include <thread>

#include "EngineTest.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"

using namespace Engine;

namespace {

std::string steps;
RoutineHandle self;

Routine Count() {
    steps += '1';
    co_await NextFrame();
    steps += '2';
    co_await Seconds(0.5f);
    steps += '3';
}

Routine StopSelf() {
    co_await NextFrame();
    Routines::Stop(self);
    steps += 'a';
    co_await NextFrame();
    steps += 'b';
}

struct Host : Component {};

class RoutineTest : public EngineTest {
protected:
    RoutineTest() { steps.clear(); }
};

}  // namespace

TEST_F(RoutineTest, RunsToItsFirstWaitAtOnceAndThenAsTimeComes) {
    Routines::Start(Count());
    EXPECT_EQ(steps, "1");
    Frames(1);
    EXPECT_EQ(steps, "12");
    Play(0.4);
    EXPECT_EQ(steps, "12");
    Play(0.2);
    EXPECT_EQ(steps, "123");
}

TEST_F(RoutineTest, MayStopItselfAndRunsOnToItsNextWait) {
    self = Routines::Start(StopSelf());
    Frames(3);
    EXPECT_EQ(steps, "a");
    EXPECT_FALSE(Routines::IsRunning(self));
    Routines::Stop(self);
}

TEST_F(RoutineTest, EndsWithItsNode) {
    Node& node = Node::Create("host");
    node.Add<Host>().StartRoutine(Count());
    node.SetActive(false);
    node.SetActive(true);
    Frames(3);
    EXPECT_EQ(steps, "1");
}

TEST_F(RoutineTest, WhatOtherThreadsPostIsRunInTheNextFrame) {
    int calls = 0;
    {
        std::vector<std::jthread> threads;
        for (int i = 0; i < 4; ++i) {
            threads.emplace_back([&calls] {
                for (int j = 0; j < 10'000; ++j) FrameLoop::Post([&calls] { ++calls; });
            });
        }
    }
    Frames(1);
    EXPECT_EQ(calls, 40'000);
}
