#include "services/abtest/AbTestManifest.h"

#include <strings.h>

#include <algorithm>
#include <climits>
#include <cstdint>
#include <nlohmann/json.hpp>

#include "core/store/CustomDebug.h"
#include "engine/base/Random.h"
#include "engine/storage/JsonReader.h"
#include "services/abtest/AbTestService.h"

namespace AbTest {

namespace {

using Json = nlohmann::ordered_json;
using Modules::General::Abstraction::SamplingAbTestData;

int DrawPercent() { return Engine::Random::Shared().Range(0, 100); }

// Discarded for a text that is no JSON, and for one nested so deeply that it is meant to do harm.
Json ParseUntrusted(const std::string& text) {
    constexpr int deepest = 64;
    bool isTooDeep = false;
    const Json json = Json::parse(
        text,
        [&isTooDeep](int depth, Json::parse_event_t, Json&) {
            isTooDeep |= depth > deepest;
            return !isTooDeep;
        },
        false);
    return isTooDeep ? Json(Json::value_t::discarded) : json;
}

// A block that is absent or null is none; one of another kind spoils the whole answer.
const Json* Block(const Json* block) {
    if (!block || block->is_null()) return nullptr;
    if (!block->is_object()) throw std::invalid_argument("A block of the manifest is no JSON object");
    return block;
}

JsonObject Text(const Json& json, const char* member) {
    return json.contains(member) && json[member].is_object() ? json[member].dump() : JsonObject();
}

Json Parsed(const JsonObject& text) {
    Json json = text.empty() ? Json() : ParseUntrusted(text);
    if (json.is_discarded()) throw std::invalid_argument("The text is no JSON");
    return json;
}

// The nearest one to a number that is too large. Truth counts as 1, which a plain double would refuse.
int ToInt(const Json& number) {
    return static_cast<int>(std::clamp<long double>(number.get<long double>(), INT_MIN, INT_MAX));
}

// Whatever the case of its name.
const Json* Member(const Json& object, const char* name) {
    for (const auto& [key, value] : object.items()) {
        if (strcasecmp(key.c_str(), name) == 0) return &value;
    }
    return nullptr;
}

}  // namespace

AbTestManifest AbTestManifest::CreateDefault() {
    AbTestManifest manifest;
    manifest.AbTestGroupName = DefaultGroupName;
    return manifest;
}

std::string AbTestManifest::RemoteConfigAlias() const {
    return RemoteConfigData.empty() ? DefaultGroupName : RemoteConfigVersion + "_default";
}

void AbTestManifest::PopulateTestsData(const TestsData& testsData) const {
    for (const auto& record : testsData) {
        for (const JsonObject& values : {RemoteConfigData, AbTestData}) {
            if (!values.empty() && !Engine::JsonReader::ReadStrictly(values, *record))
                throw std::invalid_argument("The values of the manifest cannot be read");
        }
    }
}

bool AbTestManifest::PopulateSamplingData(std::vector<std::string>& blockedEvents,
                                          const SamplingAbTestData* samplingData) {
    blockedEvents.clear();
    if (!samplingData) return false;
    blockedEvents = EventSamplingData = samplingData->SamplingDropEvents;
    return AbTestGroupName == DefaultGroupName;
}

std::pair<bool, bool> AbTestManifest::TryJoinEventsSampling(const SamplingAbTestData* samplingData,
                                                            AbTestServiceData& serviceData) {
    if (!samplingData) return {false, false};
    if (IsEventSamplingEnabled) {
        // A decision against it may be drawn once more.
        const bool isFinal =
            *IsEventSamplingEnabled || IsEventSamplingMigrated || !samplingData->IsSamplingMigrationAllowed;
        if (isFinal) return {*IsEventSamplingEnabled, false};
        IsEventSamplingMigrated = true;
        serviceData.ManifestData = ToJson();
        serviceData.SetModified();
    }
    IsEventSamplingEnabled =
        samplingData->SamplingDropPercent != 0 && DrawPercent() < samplingData->SamplingDropPercent;
    return {*IsEventSamplingEnabled, true};
}

JsonObject AbTestManifest::ToJson() const {
    const auto textOrNull = [](const std::string& text) { return text.empty() ? Json() : Json(text); };
    return Json{{"ETag", textOrNull(ETag)},
                {"RemoteConfigVersion", textOrNull(RemoteConfigVersion)},
                {"RemoteConfigData", Parsed(RemoteConfigData)},
                {"AbTestGroupName", textOrNull(AbTestGroupName)},
                {"AbTestData", Parsed(AbTestData)},
                {"IsEventSamplingEnabled", IsEventSamplingEnabled ? Json(*IsEventSamplingEnabled) : Json()},
                {"EventSamplingData", EventSamplingData.empty() ? Json() : Json(EventSamplingData)},
                {"IsEventSamplingMigrated", IsEventSamplingMigrated}}
        .dump();
}

AbTestManifest AbTestManifest::FromJson(const JsonObject& text) {
    const Json json = Parsed(text);
    const auto string = [&json](const char* name) {
        return json.contains(name) && json[name].is_string() ? json[name].get<std::string>() : std::string();
    };
    AbTestManifest manifest;
    manifest.ETag = string("ETag");
    manifest.RemoteConfigVersion = string("RemoteConfigVersion");
    manifest.RemoteConfigData = Text(json, "RemoteConfigData");
    manifest.AbTestGroupName = string("AbTestGroupName");
    manifest.AbTestData = Text(json, "AbTestData");
    if (json.contains("IsEventSamplingEnabled") && json["IsEventSamplingEnabled"].is_boolean())
        manifest.IsEventSamplingEnabled = json["IsEventSamplingEnabled"];
    if (json.contains("EventSamplingData") && json["EventSamplingData"].is_array())
        manifest.EventSamplingData = json["EventSamplingData"];
    manifest.IsEventSamplingMigrated =
        json.contains("IsEventSamplingMigrated") && json["IsEventSamplingMigrated"] == true;
    return manifest;
}

int AbTestDataModel::GetTestGroupPercent(const std::string& testGroup) const {
    const JsonObject* values = Data.Find(testGroup);
    const Json json = values ? Parsed(*values) : Json();
    const auto share = json.is_object() ? json.find(TestGroupPercentPropertyName) : json.end();
    if (share != json.end() && share->is_number()) return ToInt(*share);
    Modules::General::CustomDebug::LogFormat("Test group `{0}` data has no `{1}` property", testGroup,
                                             TestGroupPercentPropertyName);
    return 0;
}

std::pair<std::string, JsonObject> AbTestDataModel::GetRandomTestData() const {
    if (Data.IsEmpty() || DrawPercent() >= Percent) return {};
    const int draw = DrawPercent();
    std::vector<std::pair<int, const std::string*>> shares;
    for (const auto& [group, values] : Data) {
        if (const int share = GetTestGroupPercent(group); share > 0) shares.emplace_back(share, &group);
    }
    std::stable_sort(shares.begin(), shares.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    int64_t sum = 0;
    for (const auto& [share, group] : shares) {
        sum += share;
        if (draw < sum) return {*group, Data.At(*group)};
    }
    return {};
}

std::optional<AbTestManifestModel> AbTestManifestModel::Parse(const std::string& text) {
    const Json json = ParseUntrusted(text);
    if (!json.is_object()) return std::nullopt;
    const auto member = [](const Json& object, const char* name) {
        return object.contains(name) ? &object[name] : nullptr;
    };
    AbTestManifestModel model;
    try {
        if (const Json* config = Block(member(json, "config"))) {
            const Json *version = Member(*config, "Version"), *data = Block(Member(*config, "Data"));
            model.RemoteConfig =
                RemoteConfigModel{version && version->is_string() ? version->get<std::string>() : std::string(),
                                  data ? data->dump() : JsonObject()};
        }
        if (const Json* test = Block(member(json, "ab_test"))) {
            AbTestDataModel& made = model.AbTest.emplace();
            if (const Json* percent = member(*test, "percent"); percent && !percent->is_null())
                made.Percent = ToInt(*percent);
            if (const Json* groups = Block(member(*test, "data"))) {
                for (const auto& [group, values] : groups->items()) made.Data.Set(group, values.dump());
            }
        }
    } catch (const std::exception& problem) {
        Modules::General::CustomDebug::LogErrorFormat("The manifest is refused: {0}", std::string(problem.what()));
        return std::nullopt;
    }
    return model;
}

AbTestManifest AbTestManifestModel::ToManifest() const {
    AbTestManifest manifest = AbTestManifest::CreateDefault();
    if (AbTest) {
        const auto [group, values] = AbTest->GetRandomTestData();
        if (!group.empty()) manifest.AbTestGroupName = group;
        manifest.AbTestData = values;
    }
    if (RemoteConfig) {
        manifest.RemoteConfigVersion = RemoteConfig->Version;
        manifest.RemoteConfigData = RemoteConfig->Data;
    }
    return manifest;
}

}  // namespace AbTest
