#include "EngineTest.h"
#include "core/init/InitializationQueueConfiguration.h"
#include "core/init/SingletonSceneActor.h"

using namespace Engine;
using namespace Modules::General;

namespace {

std::string calls;
InitializationStatus answer;
Action<> lateAnswer;

template <int order>
struct Service : Tracked, IRegisterable {
    int Order() const override { return order; }
    int ServiceId() const override { return order; }
    void Register(Foundation::Ioc::IServiceContainer&, Action<> onComplete,
                  Action<IRegisterable&, InitializationStatus> onError) override {
        calls += std::to_string(order) + " ";
        if (order != 2) return onComplete();
        if (answer == InitializationStatus::None) {
            lateAnswer = onComplete;
        } else {
            onError(*this, answer);
        }
    }
};

struct SceneService : Component, IRegisterable {
    int Order() const override { return 0; }
    int ServiceId() const override { return 0; }
    void Register(Foundation::Ioc::IServiceContainer&, Action<> onComplete,
                  Action<IRegisterable&, InitializationStatus>) override {
        calls += Name() + " ";
        onComplete();
    }
};
const ComponentClass<SceneService> sceneService("SceneService");

struct Manager : SingletonSceneActor<Manager> {};

class InitializationQueueTest : public EngineTest {};

}  // namespace

TEST_F(InitializationQueueTest, RegistersInOrderAndStopsAtAFailure) {
    InitializationQueue& queue = InitializationQueue::Instance();
    queue.AddService<Service<3>>().AddService<Service<2>>().AddService<Service<-1>>();
    queue.SetOnComplete([] { calls += "done"; });
    queue.SetOnError([](IRegisterable& service, InitializationStatus status) {
        calls += "!" + std::to_string(service.Order()) + NameOf(status) + " ";
    });
    const std::pair<InitializationStatus, const char*> cases[] = {
        {InitializationStatus::Warning, "-1 2 !2Warning 3 done"},
        {InitializationStatus::Failed, "-1 2 !2Failed "},
        {InitializationStatus::None, "-1 2 "},
    };
    for (const auto& [status, expected] : cases) {
        calls.clear();
        answer = status;
        queue.Apply();
        EXPECT_EQ(calls, expected);
    }
    lateAnswer();
    EXPECT_EQ(calls, "-1 2 3 done");
}

TEST_F(InitializationQueueTest, TakesTheServicesThatAConfigurationNames) {
    const Template blueprint(Node::CreatePrototype("shop"));
    blueprint.Root().Add<SceneService>();
    InitializationQueueConfiguration configuration;
    configuration.AddBinding("Nobody");
    configuration.AddBinding("SceneService", &blueprint.Root());
    calls.clear();
    InitializationQueue::Instance().SetOnComplete([] { calls += "done"; }).Apply(configuration);
    EXPECT_EQ(calls, "shop done");
    EXPECT_EQ(Log::Last(LogType::Error), "Type Nobody doesn't exists. Check your Initialization Queue Configurator");
}

TEST_F(InitializationQueueTest, MakesSceneSingletonsUntilTheLastOneIsGone) {
    EXPECT_EQ(Manager::InstanceIfExist(), nullptr);
    Manager* made = Manager::Instance();
    ASSERT_NE(made, nullptr);
    EXPECT_EQ(made->Owner().Name(), "Manager");
    EXPECT_EQ(made->Owner().Parent()->Name(), "AutoSingletons");
    EXPECT_EQ(Manager::Instance(), made);
    Node::Create().Add<Manager>();
    EXPECT_EQ(Manager::Instance(), made);
    for (Manager* manager : Scene::FindAll<Manager>()) manager->Owner().Destroy();
    Frames(1);
    EXPECT_EQ(Manager::Instance(), nullptr);
    Manager& later = Node::Create().Add<Manager>();
    EXPECT_EQ(Manager::Instance(), &later);
}
