#include <unistd.h>

#include "EngineTest.h"
#include "core/init/ServicesInitializer.h"

using namespace Engine;
using namespace Modules::General;

namespace {

struct BackEnd : Tracked, IInitializable {
    BackEnd(InitializationStatus report, bool isAsync = false) : report(report), isAsync(isAsync) {}
    Event<IInitializable&, InitializationStatus>& OnServiceInitialized() override { return onInitialized; }
    bool IsAsyncInitializationEnabled() const override { return isAsync; }
    void PreInitialize() override {
        if (failsBefore) throw std::runtime_error("broken");
    }
    void SetUserConsent(bool isGiven) override { consent = isGiven; }
    void Initialize() override {
        if (failsBefore) throw std::runtime_error("broken");
        wasOnMainThread = Log::IsMainThread();
        onInitialized.Raise(*this, report);
    }
    Event<IInitializable&, InitializationStatus> onInitialized;
    InitializationStatus report;
    bool isAsync, failsBefore = false, consent = false, wasOnMainThread = false;
};

struct Manager : ServicesInitializer {
    using ServicesInitializer::AvailableServices;
    using ServicesInitializer::Initialize;
    void BeforeInitializationCallback(InitializationStatus status) override {
        calls += "before " + NameOf(status) + ", ";
    }
    void AfterInitializationCallback(InitializationStatus) override { calls += "after"; }
    std::string calls;
};

class ServicesInitializerTest : public EngineTest {
protected:
    void WaitForAnnouncement() {
        for (int i = 0; i < 1000 && manager.calls.empty(); ++i) {
            usleep(1000);
            Frames(1);
        }
    }
    Manager manager;
};

}  // namespace

TEST_F(ServicesInitializerTest, AnnouncesOneResultForAll) {
    struct {
        InitializationStatus first, second;
        bool isAsync;
        const char* calls;
        size_t available;
    } cases[] = {
        {InitializationStatus::Success, InitializationStatus::Warning, false, "before Success, after", 2},
        {InitializationStatus::Success, InitializationStatus::Success, true, "before Success, after", 2},
        {InitializationStatus::Failed, InitializationStatus::Success, true, "before Failed, after", 1},
    };
    for (const auto& one : cases) {
        Manager fresh;
        const auto first = std::make_shared<BackEnd>(one.first, one.isAsync),
                   second = std::make_shared<BackEnd>(one.second);
        fresh.Initialize({first, second});
        EXPECT_EQ(fresh.calls, "");
        for (int i = 0; i < 1000 && fresh.calls.empty(); ++i) {
            usleep(1000);
            Frames(1);
        }
        EXPECT_EQ(fresh.calls, one.calls);
        EXPECT_EQ(fresh.AvailableServices().size(), one.available);
        EXPECT_EQ(first->wasOnMainThread, !one.isAsync);
        EXPECT_TRUE(second->consent);
    }
}

TEST_F(ServicesInitializerTest, GoesOnAfterOneThatCannotStart) {
    const auto broken = std::make_shared<BackEnd>(InitializationStatus::Success, true),
               fine = std::make_shared<BackEnd>(InitializationStatus::Success);
    broken->failsBefore = true;
    manager.Initialize({broken, fine});
    WaitForAnnouncement();
    EXPECT_EQ(manager.calls, "before Failed, after");
    EXPECT_EQ(manager.AvailableServices().size(), 1u);
}

TEST_F(ServicesInitializerTest, LetsWhoeverCallsGoOnAfterOneThatFails) {
    const auto broken = std::make_shared<BackEnd>(InitializationStatus::Success);
    broken->failsBefore = true;
    ExpectError("broken");
    EXPECT_NO_THROW(manager.Initialize({broken}));
}

TEST_F(ServicesInitializerTest, SaysAtOnceThatThereIsNothingToDo) {
    manager.Initialize({});
    EXPECT_EQ(manager.calls, "before None, ");
}
