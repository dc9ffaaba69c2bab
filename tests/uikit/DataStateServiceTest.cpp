#include "EngineTest.h"
#include "core/ioc/Services.h"
#include "uikit/data/DataStateService.h"

using namespace Modules::UiKit;
using Engine::PreferenceStore;

namespace {

struct Gifts {
    std::vector<int> received;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(received); }
};

class DataStateServiceTest : public EngineTest {
protected:
    // A new service over the same store.
    void Restart() { service = std::make_shared<DataStateService>(); }

    std::shared_ptr<DataStateService> service = std::make_shared<DataStateService>();
};

TEST_F(DataStateServiceTest, OnlyWhatIsWrittenThroughIsThereInTheNextRun) {
    service->Set("app.runs", 1, true);
    service->Set("app.visits", 5, false);
    service->Set("app.share", 0.5f, true);
    service->Set<std::string>("app.name", "Ann", true);
    service->Set("app.gifts", std::make_shared<Gifts>(Gifts{{3, 1}}), true);
    EXPECT_EQ(service->Get("app.visits", 0), 5);

    Restart();
    EXPECT_EQ(service->Get("app.runs", 0), 1);
    EXPECT_EQ(service->Get("app.visits", 7), 7);
    EXPECT_EQ(service->Get("app.share", 0.0f), 0.5f);
    EXPECT_EQ(service->Get<std::string>("app.name"), "Ann");
    EXPECT_EQ(service->Get<std::shared_ptr<Gifts>>("app.gifts")->received, (std::vector{3, 1}));
    EXPECT_EQ(service->Get<std::shared_ptr<Gifts>>("app.none"), nullptr);

    int visits = 0;
    EXPECT_TRUE(service->TryGet("app.visits", visits));  // a read leaves the value in memory
    PreferenceStore::SetInt("app.runs", 9);
    EXPECT_EQ(service->Get("app.runs", 0), 1);

    service->Remove("app.runs");
    EXPECT_FALSE(PreferenceStore::Has("app.runs"));
    EXPECT_EQ(service->Get("app.runs", 2), 2);
}

TEST_F(DataStateServiceTest, ValuesAndNodesOfOneNameStandSideBySide) {
    DataState& state = service->State();
    state.Set("a.b", 1);
    state.Remove("a");  // only a node
    EXPECT_EQ(state.Get<int>("a.b"), 1);
    state.Set("a", 2);
    state.Remove("a");
    int value = 0;
    EXPECT_FALSE(state.TryGet("a.b", value));
    state.Set("x..y", 3);
    EXPECT_EQ(state.Get<int>("x..y"), 3);
}

TEST_F(DataStateServiceTest, AnotherTypeIsAnErrorAndChangesNothing) {
    service->Set("a", 1, false);
    EXPECT_THROW(service->Get<float>("a"), std::bad_any_cast);
    EXPECT_THROW(service->Set("a", 1.5f, false), std::bad_any_cast);
    EXPECT_EQ(service->Get("a", 0), 1);
}

TEST_F(DataStateServiceTest, ListenersHearOfTheirValueUntilTheirGroupStops) {
    DataState& state = service->State();
    std::vector<std::string> heard;
    const auto listen = [&](const std::string& name, const std::string& path) {
        state.AddListener(path, [&heard, name](const std::any& from, const std::any& to) {
            heard.push_back(name + std::to_string(std::any_cast<int>(from)) + std::to_string(std::any_cast<int>(to)));
        });
    };
    listen("first ", "a.b");
    listen("parent ", "a");
    state.Listen("screen");
    listen("second ", "a.b");

    PreferenceStore::SetInt("a.b", 4);
    service->Get("a.b", 0);
    service->Set("a.b", 4, false);
    state.Stop("screen");
    service->Set("a.b", 5, false);
    EXPECT_EQ(heard, (std::vector<std::string>{"first 04", "second 04", "first 44", "second 44", "first 45"}));
}

TEST_F(DataStateServiceTest, ThereIsOneServiceForEverybody) {
    IDataStateService& instance = DataStateService::Instance();
    EXPECT_EQ(&DataStateService::Instance(), &instance);
    int completed = 0;
    auto& container = Modules::General::Services::Container();
    service->Register(
        container, [&] { ++completed; }, nullptr);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(container.GetService<IDataStateService>().Get(), &instance);
}

}  // namespace
