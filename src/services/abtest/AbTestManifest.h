#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/platform/AdvertisingRecords.h"
#include "engine/base/OrderedMap.h"

namespace AbTest {

// Every record of the remote tests, by the order in which they were registered.
using TestsData = std::vector<std::shared_ptr<Modules::General::Abstraction::IAbTestData>>;

// A JSON object that is kept as it came. Empty: there is none.
using JsonObject = std::string;

struct AbTestServiceData;

// The manifest as it is stored: the player's group and the values that go with it.
class AbTestManifest {
public:
    static constexpr const char* FormatVersion = "2.0";
    static constexpr const char* DefaultGroupName = "hardcoded";

    std::string ETag;
    std::string RemoteConfigVersion;
    JsonObject RemoteConfigData;
    std::string AbTestGroupName;
    JsonObject AbTestData;
    std::optional<bool> IsEventSamplingEnabled;
    std::vector<std::string> EventSamplingData;
    bool IsEventSamplingMigrated = false;

    static AbTestManifest CreateDefault();
    std::string RemoteConfigAlias() const;

    // Gives every record the values it knows: first those for everybody, then those of the group.
    // Throws for a text that is no JSON object, and for a value of the wrong type.
    void PopulateTestsData(const TestsData& testsData) const;
    // Whether the events that it hands out are blocked.
    bool PopulateSamplingData(std::vector<std::string>& blockedEvents,
                              const Modules::General::Abstraction::SamplingAbTestData* samplingData);
    // Whether events are sampled, and whether that was decided just now. The decision is kept.
    std::pair<bool, bool> TryJoinEventsSampling(const Modules::General::Abstraction::SamplingAbTestData* samplingData,
                                                AbTestServiceData& serviceData);

    JsonObject ToJson() const;
    static AbTestManifest FromJson(const JsonObject& json);
};

// The test as the server describes it.
struct AbTestDataModel {
    static constexpr const char* TestGroupPercentPropertyName = "distributionPercent";

    int Percent = 0;
    Engine::OrderedMap<std::string, JsonObject> Data;  // the groups

    // A group and its values; neither for a player who is not in the test.
    std::pair<std::string, JsonObject> GetRandomTestData() const;
    int GetTestGroupPercent(const std::string& testGroup) const;
};

struct RemoteConfigModel {
    std::string Version;
    JsonObject Data;
};

// What the server answers.
struct AbTestManifestModel {
    std::optional<RemoteConfigModel> RemoteConfig;
    std::optional<AbTestDataModel> AbTest;

    // Nothing for a text that is no manifest.
    static std::optional<AbTestManifestModel> Parse(const std::string& json);
    // Draws the player's group.
    AbTestManifest ToManifest() const;
};

}  // namespace AbTest
