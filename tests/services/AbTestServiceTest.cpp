#include <fstream>

#include "EngineTest.h"
#include "core/ioc/FluentDescriptor.h"
#include "game/content/AbTestData.h"
#include "game/content/CommonMechanicAvailability.h"
#include "services/abtest/AbTestService.h"

using namespace Trazzle;
using AbTest::AbTestManifestModel;

namespace {

class AbTestServiceTest : public EngineTest {
protected:
    AbTestServiceTest() {
        settings->SetTestData(
            {std::make_shared<AbTestData>(), std::make_shared<AbTestData>(), std::make_shared<IngameAdsAbTestData>()});
        Foundation::Ioc::CreateService<AbTest::AbTestServiceSettings>(container, Foundation::Ioc::ServiceRef(settings))
            .BindTo<AbTest::IAbTestServiceSettings>()
            .AsSingleton();
        service.Register(
            container, [this] { ++completed; }, nullptr);
    }
    AbTestData& Data() { return service.GetTestData<AbTestData>(); }
    AbTestManifestModel Parse(const std::string& json) { return *AbTestManifestModel::Parse(json); }

    std::shared_ptr<AbTest::AbTestServiceSettings> settings = std::make_shared<AbTest::AbTestServiceSettings>();
    Foundation::Ioc::ServiceContainer container;
    AbTest::AbTestService service;
    int completed = 0;
};

}  // namespace

TEST_F(AbTestServiceTest, HandsOutTheRecordsByClass) {
    EXPECT_EQ(service.GetTestsData().size(), 3u);
    EXPECT_EQ(&service.GetTestData<Modules::General::Abstraction::IAbTestData>(), &Data());
    EXPECT_EQ(service.GetTestData<IngameAdsAbTestData>().minLevelForInterstitialShowing, 1);
    EXPECT_THROW(service.GetTestData<Modules::General::Abstraction::RemoteAvailabilityAbTestData>(), std::out_of_range);
    EXPECT_EQ(completed, 0);
    Frames(1);
    EXPECT_EQ(completed, 1);
    ExpectError("Service is already running");
    service.Initialize(*settings, [this] { ++completed; });  // refused, and still answered
    Frames(1);
    EXPECT_EQ(completed, 2);
}

TEST_F(AbTestServiceTest, RefusesToLetTheGameRunWhereItIsSwitchedOff) {
    using namespace Modules::General;
    const auto availability = std::make_shared<Abstraction::RemoteAvailabilityAbTestData>();
    settings->SetTestData({availability});
    RemoteAvailabilityService gate;
    std::string answers;
    const auto ask = [&] {
        gate.Register(
            container, [&] { answers += "runs "; },
            [&](IRegisterable&, InitializationStatus status) { answers += Engine::NameOf(status); });
    };
    ask();
    availability->IsApplicationEnabled = false;
    ask();
    EXPECT_EQ(answers, "runs Failed");
}

TEST_F(AbTestServiceTest, AManifestChangesTheRecordsInPlaceAndIsStored) {
    AbTestData& data = Data();
    const auto model = Parse(
        R"({"config":{"version":"12","DATA":{"min_level_for_mansion":5,"minLevelForMonopoly":3,"monopolyReloadTime":{"day":2},
                                "menuReturnType":1,"mansion_rooms_rewards":{"1":{"currencyType":1,"value":7}},"unknown":1}}})");
    service.SetManifest(model, "A", R"({"min_level_for_mansion":9})", "tag");
    EXPECT_EQ(data.minLevelForMansion, 9);
    EXPECT_EQ(data.minLevelForMonopoly, 3);
    EXPECT_EQ(data.monopolyReloadTime, (LiveOpsReloadTime{2, 0, 0}));
    EXPECT_EQ(data.menuReturnType, MenuReturnType::ReturnAfterEveryLevel);
    EXPECT_EQ(data.mansionRoomsRewards.Count(), 1u);
    const auto stored = service.LoadServiceData();
    EXPECT_EQ(stored.ManifestVersion, "2.0");
    EXPECT_EQ(stored.GetManifestInfo().AbTestGroupName, "A");
    EXPECT_EQ(stored.GetManifestInfo().RemoteConfigAlias(), "12_default");
}

TEST_F(AbTestServiceTest, TellsOfAManifestValueOfTheWrongType) {
    EXPECT_THROW(service.SetManifest({}, "A", R"({"min_level_for_mansion":9,"minLevelForMonopoly":"many"})", ""),
                 std::invalid_argument);
    EXPECT_EQ(Data().minLevelForMansion, 9);
}

TEST_F(AbTestServiceTest, DoesNotStartWithASecondRecordOfTheSampling) {
    AbTest::AbTestService second;
    ExpectError("There is a record of the events sampling already");
    second.Initialize(*settings, [this] { ++completed; });
    Frames(1);
    EXPECT_EQ(second.Status(), AbTest::AbTestServiceStatus::Starting);
    EXPECT_EQ(settings->GetTestsData().size(), 3u);
    EXPECT_EQ(completed, 2);
}

TEST_F(AbTestServiceTest, DumpsAllRecordsAsOneObject) {
    using Modules::General::Abstraction::SamplingAbTestData;
    const auto first = std::make_shared<SamplingAbTestData>(), second = std::make_shared<SamplingAbTestData>();
    first->SamplingDropEvents = {"a", "b"};
    second->SamplingDropEvents = {"b", "c"};
    second->SamplingDropPercent = 7;
    const std::string path = folder + "/dump.txt";
    AbTest::AbTestService::DumpTestsData(path, {first, second});
    std::string text;
    std::getline(std::ifstream(path), text);
    EXPECT_EQ(text,
              R"({"IsSamplingMigrationAllowed":false,"SamplingDropPercent":7,"SamplingDropEvents":["a","b","c"]})");
}

TEST_F(AbTestServiceTest, DrawsGroupsByTheirShares) {
    struct {
        const char* test;
        int a, b;  // of 1000 players, at least and at most
        int c, d;
    } cases[] = {
        {R"({"ab_test":{"percent":0,"data":{"A":{"distributionPercent":100}}}})", 0, 0, 1000, 1000},
        {R"({"ab_test":{"percent":100,"data":{"A":{"distributionPercent":30},"B":{"distributionPercent":70}}}})", 240,
         360, 0, 0},
        {R"({"ab_test":{"percent":100,"data":{"B":{"distributionPercent":50},"A":{"distributionPercent":20}}}})", 140,
         260, 240, 360},
        {R"({"ab_test":{"percent":100,"data":{"B":{},"C":7,"A":{"distributionPercent":100}}}})", 1000, 1000, 0, 0},
        {R"({"ab_test":{"percent":1e300,"data":{"B":{"distributionPercent":1},"A":{"distributionPercent":1e300}}}})",
         960, 1000, 0, 0},
    };
    for (const auto& one : cases) {
        const auto model = Parse(one.test);
        int inA = 0, inNone = 0;
        for (int i = 0; i < 1000; ++i) {
            const std::string group = model.ToManifest().AbTestGroupName;
            inA += group == "A";
            inNone += group == "hardcoded";
        }
        EXPECT_TRUE(inA >= one.a && inA <= one.b) << one.test << inA;
        EXPECT_TRUE(inNone >= one.c && inNone <= one.d) << one.test << inNone;
    }
    const std::string deep =
        "{\"config\":{\"Data\":{\"a\":" + std::string(200'000, '[') + std::string(200'000, ']') + "}}}";
    for (const std::string& bad :
         {std::string("rubbish"), std::string(R"({"config":5})"), std::string(R"({"config":{"Data":[1]}})"),
          std::string(R"({"ab_test":[]})"), std::string(R"({"ab_test":{"percent":"all"}})"), deep})
        EXPECT_FALSE(AbTestManifestModel::Parse(bad)) << bad.substr(0, 100);
    EXPECT_TRUE(AbTestManifestModel::Parse(R"({"config":null,"ab_test":{"percent":true,"data":null}})"));
}

TEST_F(AbTestServiceTest, ADevelopersWordCountsBeforeTheRemoteValue) {
    CommonMechanicAvailability mechanic("dev_mansion_enabled");
    EXPECT_TRUE(mechanic.IsAvailable(true));
    mechanic.ChangeMechanicAvailability(false);
    EXPECT_FALSE(mechanic.IsAvailable(true));
    mechanic.ResetAvailability();
    EXPECT_TRUE(mechanic.IsAvailable(true));
}
