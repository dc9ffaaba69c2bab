#include "EngineTest.h"
#include "core/init/InitializationQueue.h"
#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"

using namespace Engine;
using namespace Modules::General;

// A sample of how module services are written and queued.
namespace {

struct IServiceA {
    virtual ~IServiceA() = default;
    virtual void Test() = 0;
};
struct IServiceB {
    virtual ~IServiceB() = default;
    virtual void Test() = 0;
};
struct IServiceC {
    virtual ~IServiceC() = default;
    virtual std::string ObjectName() const = 0;
};

using OnError = Action<IRegisterable&, InitializationStatus>;

struct ServiceA : Tracked, IServiceA, IRegisterable {
    int Order() const override { return 10; }
    int ServiceId() const override { return 1; }
    void Register(Foundation::Ioc::IServiceContainer& container, Action<> onComplete, OnError) override {
        CustomDebug::Log("ServiceA:: register");
        Foundation::Ioc::CreateService<ServiceA>(container, this).BindTo<IServiceA>().AsSingleton();
        onComplete();
    }
    void Test() override { CustomDebug::Log("ServiceA::Test"); }
};

// Stands in for the service where nobody asks the container for it.
struct ServiceAMock : Tracked, IServiceA, IRegisterable {
    int Order() const override { return 10; }
    int ServiceId() const override { return 1; }
    void Register(Foundation::Ioc::IServiceContainer&, Action<> onComplete, OnError) override { onComplete(); }
    void Test() override { CustomDebug::Log("ServiceAMock::Test"); }
};

struct ServiceB : Tracked, IServiceB, IRegisterable {
    int Order() const override { return 1; }
    int ServiceId() const override { return 2; }
    void Register(Foundation::Ioc::IServiceContainer& container, Action<> onComplete, OnError) override {
        CustomDebug::Log("ServiceB:: register");
        Foundation::Ioc::CreateService<ServiceB>(container, this).BindTo<IServiceB>().AsSingleton();
        onComplete();
    }
    void Test() override { CustomDebug::Log("ServiceB::Test"); }
};

struct ServiceC : Component, IServiceC, IRegisterable {
    int Order() const override { return -1; }
    int ServiceId() const override { return 111; }
    void Register(Foundation::Ioc::IServiceContainer&, Action<> onComplete, OnError) override {
        CustomDebug::Log("ServiceC::registered");
        onComplete();
    }
    std::string ObjectName() const override { return Name(); }
};
const ComponentClass<ServiceC> serviceC("ServiceC");

class TestInitializationQueue : public Component {
public:
    Ref<Node> serviceCBlueprint;

    void Fields(FieldVisitor& visit) override { FIELDS(serviceCBlueprint); }
    void OnCreated() override {
        InitializationQueue::Instance()
            .AddService<ServiceA>()
            .AddService<ServiceB>()
            .AddService<ServiceC>(*serviceCBlueprint)
            .SetOnError(
                [](IRegisterable&, InitializationStatus) { CustomDebug::LogError("Initialization queue failed!"); })
            .SetOnComplete({this, &TestInitializationQueue::UseServices})
            .Apply();
    }

private:
    void UseServices() {
        Services::GetRequiredService<IServiceA>()->Test();
        Services::GetRequiredService<IServiceB>()->Test();
        const auto service = Services::GetService<IServiceC>();
        CustomDebug::Log("Object name from SceneNode based service = " + (service ? service->ObjectName() : ""));
    }
};

class SampleServicesTest : public EngineTest {};

}  // namespace

TEST_F(SampleServicesTest, AreThereWhenTheQueueIsDone) {
    const Template blueprint(Node::CreatePrototype("C"));
    blueprint.Root().Add<ServiceC>();
    std::vector<std::string> log;
    Log::OnMessage.Add([&log](LogType, const std::string& text) { log.push_back(text); });
    Node& node = Node::Create();
    node.SetActive(false);
    node.Add<TestInitializationQueue>().serviceCBlueprint = &blueprint.Root();
    node.SetActive(true);
    EXPECT_EQ(log, (std::vector<std::string>{"ServiceC::registered", "ServiceB:: register", "ServiceA:: register",
                                             "ServiceA::Test", "ServiceB::Test",
                                             "Object name from SceneNode based service = "}));
    ServiceAMock mock;
    bool isDone = false;
    mock.Register(
        Services::Container(), [&isDone] { isDone = true; }, nullptr);
    EXPECT_TRUE(isDone);
}
