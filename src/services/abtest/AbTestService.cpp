/*
 * Keeps the list of records that modules read their remote values from, and the file in which the
 * manifest outlives a run. Start borrows the list from the settings and adds the record of the
 * events sampling, after which the status is Ready. SetManifest first writes the manifest to the
 * file and then changes the records in place. The list is reached through one pointer, which leads
 * to the settings after Start and to the service's own list after SetTestsData.
 */
#include "services/abtest/AbTestService.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "core/init/Scheduler.h"
#include "core/ioc/Services.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Log.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/JsonWriter.h"
#include "engine/storage/WholeFile.h"

namespace AbTest {

namespace {

using Json = nlohmann::ordered_json;
using Modules::General::CustomPlayerPrefs;
using Modules::General::InitializationStatus;
using Modules::General::Abstraction::SamplingAbTestData;

// Members are joined one by one, lists without what both have. Of other values the later one counts.
void Merge(Json& all, const Json& more) {
    // For example, {"a":1,"l":[1,2]} joined with {"a":2,"l":[2,3]} gives {"a":2,"l":[1,2,3]}.
    if (all.is_object() && more.is_object()) {
        // A name that is new to the target is created as null here. Null is neither an object nor
        // a list, so the inner call copies the value whole.
        for (const auto& [name, value] : more.items()) Merge(all[name], value);
    } else if (all.is_array() && more.is_array()) {
        for (const Json& value : more) {
            if (std::find(all.begin(), all.end(), value) == all.end()) all.push_back(value);
        }
    } else {
        all = more;
    }
}

}  // namespace

void AbTestServiceSettings::SetTestData(const TestsData& data) {
    for (const auto& record : data) {
        // The exact dynamic class is compared, so a record of a derived class stands beside one of
        // its base. A replaced record keeps its place in the order, which matters to GetTestData,
        // as that returns the first match.
        const auto same = std::find_if(testsData.begin(), testsData.end(),
                                       [&record](const auto& other) { return typeid(*other) == typeid(*record); });
        if (same != testsData.end()) {
            *same = record;
        } else {
            testsData.push_back(record);
        }
    }
}

// Works byte by byte: a space becomes one "_", while a letter that takes two bytes in UTF-8
// becomes two.
std::string AbTestServiceUtils::FormatProjectName(std::string name) {
    for (char& c : name) {
        const bool isPlain =
            (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '-';
        if (!isPlain) c = '_';
    }
    return name;
}
// A name is valid when formatting leaves it unchanged, which holds for an empty name, too.
bool AbTestServiceUtils::IsValidProjectName(const std::string& name) { return name == FormatProjectName(name); }

// The instance is never deleted, so it can still be used while other static objects are being
// destroyed at exit.
AbTestService& AbTestService::Instance() {
    static AbTestService& instance = *new AbTestService;
    return instance;
}

void AbTestService::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                             Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) {
    // Without settings nothing is started or bound, and only the error callback runs.
    const auto settings = container.GetService<IAbTestServiceSettings>();
    if (!settings) return onErrorCallback(*this, InitializationStatus::Failed);
    Initialize(*settings, std::move(onCompleteCallback));
    Foundation::Ioc::CreateService<AbTestService>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<Modules::General::IAbTestService>()
        .BindTo<Modules::General::IEventsSamplingService>()
        .BindTo<Modules::General::IRemoteAvailability>()
        .AsSingleton();
}

// A failed start does not stop the callback. Listeners of the event run after the callback, so
// they find its work done.
void AbTestService::Initialize(IAbTestServiceSettings& settings, Engine::Action<> callback) {
    Engine::Guarded("AbTestService", [&] { Start(settings); });
    Modules::General::Scheduler::Instance().CallMethodWithDelay(this,
                                                                {this,
                                                                 [callback] {
                                                                     callback();
                                                                     OnAbTestServiceInitialized.Raise();
                                                                 }},
                                                                0);
}

void AbTestService::Start(IAbTestServiceSettings& settings) {
    if (status != AbTestServiceStatus::None)
        throw Foundation::InvalidOperation("Service is already running or starting.");
    status = AbTestServiceStatus::Starting;
    // This is a pointer into the settings, not a copy: the settings must live as long as the
    // service uses their list, and the record added below shows up there as well.
    testsData = &settings.GetTestsData();
    // GetTestData returns the first match, so a second record of this class would be hidden behind
    // the one that is there already.
    const bool isTaken = std::any_of(testsData->begin(), testsData->end(),
                                     [](const auto& record) { return typeid(*record) == typeid(SamplingAbTestData); });
    if (isTaken) throw Foundation::InvalidOperation("There is a record of the events sampling already.");
    testsData->push_back(std::make_shared<SamplingAbTestData>());
    // Set last, so that AssertServiceReady keeps answering false when something above throws.
    status = AbTestServiceStatus::Ready;
}

// The list of the settings is left as it is; it is just no longer the one in use.
void AbTestService::SetTestsData(TestsData value) {
    ownData = std::move(value);
    testsData = &ownData;
}

bool AbTestService::AssertServiceReady(bool throwException) const {
    if (status == AbTestServiceStatus::Ready) return true;
    if (throwException) throw Foundation::InvalidOperation("The service is not ready.");
    return false;
}

bool AbTestService::ShouldUseTestUrl() const { return CustomPlayerPrefs::GetBool(TestUrlToggleState); }
void AbTestService::SetShouldUseTestUrl(bool value) { CustomPlayerPrefs::SetBool(TestUrlToggleState, value, true); }

// The group and its values come from the caller; none is drawn from the model. The manifest is
// built anew, so a sampling decision from the one stored before is not carried over.
void AbTestService::SetManifest(const AbTestManifestModel& model, const std::string& groupName,
                                const JsonObject& groupData, const std::string& eTag) {
    AbTestManifest manifest;
    manifest.AbTestGroupName = groupName;
    manifest.AbTestData = groupData;
    manifest.ETag = eTag;
    if (model.RemoteConfig) {
        manifest.RemoteConfigData = model.RemoteConfig->Data;
        manifest.RemoteConfigVersion = model.RemoteConfig->Version;
    }
    AbTestServiceData serviceData = LoadServiceData();
    serviceData.ManifestVersion = AbTestManifest::FormatVersion;
    serviceData.ManifestData = manifest.ToJson();
    // Saving comes before the records are touched: if the file cannot be written, the exception
    // leaves them with their former values.
    SaveServiceData(serviceData);
    manifest.PopulateTestsData(*testsData);
}

// The records in memory keep the values they have. The switch for the test URL goes with the other
// preferences.
void AbTestService::ResetAbTestData() {
    std::error_code none;
    // The overload with an error code does not throw, so a file that cannot be removed does not
    // keep the preferences from being deleted.
    std::filesystem::remove(GetServiceDataPath(), none);
    CustomPlayerPrefs::DeleteAll();
}

std::string AbTestService::GetServiceDataPath() { return Engine::DataFolder::Path() + "/ab_test_data.json"; }

AbTestServiceData AbTestService::LoadServiceData() const {
    AbTestServiceData data;
    std::ifstream file(GetServiceDataPath());
    if (!file) return data;
    // Parsing without exceptions yields a discarded value for a broken text. It contains no
    // member, so the result is the same empty data as for a missing file.
    const Json json = Json::parse(file, nullptr, false);
    if (json.contains("ManifestVersion") && json["ManifestVersion"].is_string())
        data.ManifestVersion = json["ManifestVersion"];
    // Only an object is taken. The null that SaveServiceData writes for an absent manifest is
    // therefore read back as an empty text.
    if (json.contains("ManifestData") && json["ManifestData"].is_object())
        data.ManifestData = json["ManifestData"].dump();
    return data;
}

void AbTestService::SaveServiceData(const AbTestServiceData& data) {
    // An empty text is no JSON and would make the parser throw, so it is stored as null.
    // IsModified is not stored.
    const Json json{{"ManifestVersion", data.ManifestVersion},
                    {"ManifestData", data.ManifestData.empty() ? Json() : Json::parse(data.ManifestData)}};
    const std::string path = GetServiceDataPath();
    if (!Engine::WriteWholeFile(path, json.dump())) throw std::runtime_error("The file cannot be written: " + path);
}

void AbTestService::DumpTestsData(const std::string& path, const TestsData& data) {
    Json all = Json::object();
    for (const auto& record : data) Merge(all, Json::parse(Engine::JsonWriter::Write(*record)));
    // Opened for appending: a second call puts another object right behind the first, with nothing
    // between them.
    std::ofstream file(path, std::ios::app);
    file << all.dump();
    // Closing flushes the buffer, so the check below also sees an error that occurs only then.
    file.close();
    if (!file) throw std::runtime_error("The file cannot be written: " + path);
}

}  // namespace AbTest
