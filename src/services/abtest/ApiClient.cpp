/*
 * Fetches the manifest and reconciles it with the one the player already has. Request drops stored
 * data of another format, waits for the download of the web or the test client and hands the
 * outcome to Store, which merges it and reports joining, leaving or a changed configuration as
 * events. A player who has a manifest keeps the group in it for as long as the server still lists
 * that group. The service data is changed in memory and flagged as modified, while the server's
 * raw answer goes to a file of its own. The model and text of that answer are shared by the merge,
 * the saving and the loading.
 */
#include "services/abtest/ApiClient.h"

#include <strings.h>

#include <fstream>
#include <sstream>

#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"
#include "engine/device/Internet.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Routine.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/WholeFile.h"
#include "services/http/HttpPolicies.h"

namespace AbTest {

namespace {

using Http::HttpResponseCode;
using Modules::General::CustomDebug;

// Matches no HTTP status, so Store takes a cancelled request neither for Ok nor for NotModified.
constexpr int cancelledResponseCode = -1;
constexpr int testDelay = 1000;

std::string DescriptionOf(AbTestManifestErrorStatus status) {
    switch (status) {
        case AbTestManifestErrorStatus::None:
            return ApiClient::AbTestManifestNoErrorDescription;
        case AbTestManifestErrorStatus::NoInternet:
            return ApiClient::AbTestManifestNoInternetErrorDescription;
        case AbTestManifestErrorStatus::TimedOut:
            return ApiClient::AbTestManifestTimedOutErrorDescription;
        case AbTestManifestErrorStatus::Corrupted:
            return ApiClient::AbTestManifestParseErrorDescription;
    }
    // Reached only by a value outside the enumeration, as each case above returns.
    CustomDebug::LogErrorFormat("Unsupported error status: {0}.", status);
    return {};
}

// An exception pointer can be examined only by throwing it again, which is done inside the guard
// so that the caller goes on.
void ReportParseFailure(const std::exception_ptr& problem) {
    Engine::Guarded("AbTest.ApiClient", [&] { std::rethrow_exception(problem); });
    CustomDebug::LogError("Failed to parse AB Test manifest. Return default manifest.");
}

}  // namespace

std::string ApiClient::RemoteManifestPath() { return Engine::DataFolder::Path() + "/ab_test_manifest.json"; }

// The routine holds a shared pointer to the client, so the caller may let go of it before the
// answer comes. The client must itself be owned by a shared pointer for this to work.
Task<AbTestManifest> ApiClient::RequestAbTestManifestAsync(std::shared_ptr<AbTestServiceData> serviceData,
                                                           const CancellationToken& cancellationToken) {
    const Task<AbTestManifest> task;
    Engine::Routines::Start(Request(shared_from_this(), std::move(serviceData), cancellationToken, task));
    return task;
}

// The parameters are taken by value because the routine outlives the call that starts it;
// references could dangle after the first wait.
Engine::Routine ApiClient::Request(std::shared_ptr<ApiClient> self, std::shared_ptr<AbTestServiceData> data,
                                   CancellationToken token, Task<AbTestManifest> task) {
    // Data of another format, say "1.0" against "2.0", is dropped rather than converted. An empty
    // version, as on a first run, takes this path as well, and the player then counts as new.
    if (strcasecmp(data->ManifestVersion.c_str(), AbTestManifest::FormatVersion) != 0) {
        data->ManifestVersion.clear();
        data->ManifestData.clear();
        data->SetModified();
    }
    std::optional<AbTestManifest> localManifest = ReadStored(data->ManifestData);

    // The stored ETag lets the server answer NotModified instead of sending the same manifest
    // again.
    const Task<Download> downloading =
        self->DownloadManifestAsync(localManifest ? localManifest->ETag : std::string(), token);
    while (!downloading.IsCompleted()) co_await Engine::NextFrame();
    // Whatever Store throws must end up in the task, or whoever waits for it would wait forever.
    // When Store returns, the local manifest is set, so it can be dereferenced.
    try {
        self->Store(*data, localManifest, downloading);
        task.SetResult(*localManifest);
    } catch (...) {
        task.SetError(std::current_exception());
    }
}

// Nothing means that the player is new and may be given a group. A text that cannot be read gives
// the default manifest instead, so the player counts as known and is not drawn into a group again.
std::optional<AbTestManifest> ApiClient::ReadStored(const JsonObject& json) {
    if (json.empty()) return std::nullopt;
    try {
        return AbTestManifest::FromJson(json);
    } catch (...) {
        ReportParseFailure(std::current_exception());
        return AbTestManifest::CreateDefault();
    }
}

AbTestManifest ApiClient::CreateManifestFromJson(const std::string& json) {
    auto model = AbTestManifestModel::Parse(json);
    if (!model) throw std::invalid_argument("[ABTest] An error has occured while parsing ABTest manifest: it is none");
    // Replaced only after a successful parse, so a bad answer leaves the former model and text in
    // place. KnowsGroup and SaveRemoteManifest rely on the two belonging together.
    remoteManifestModel = std::move(model);
    remoteManifestText = json;
    // This draws a group each time, but MergeManifests uses it only for a player who has no
    // manifest yet.
    return remoteManifestModel->ToManifest();
}

// Expects a completed download. The data is changed before the raw answer is written, so it keeps
// the merged manifest even if that writing throws.
void ApiClient::Store(AbTestServiceData& data, std::optional<AbTestManifest>& localManifest,
                      const Task<Download>& downloading) {
    // Starts as Ok so that a parse failure keeps the status Corrupted, since the check of the code
    // below would replace it. MergeManifests still refuses such a download because it has no
    // manifest.
    Download download{HttpResponseCode::Ok};
    auto errorStatus = AbTestManifestErrorStatus::None;
    if (!downloading.IsFaulted()) {
        download = downloading.GetResult();
    } else if (Foundation::OperationCanceled::Is(downloading.Error())) {
        download.responseCode = cancelledResponseCode;
        CustomDebug::LogWarning("Failed to request AB Test manifest due to timeout. Return default manifest.");
    } else {
        errorStatus = AbTestManifestErrorStatus::Corrupted;
        ReportParseFailure(downloading.Error());
    }
    // NotModified, too, gets an error status here. That has no effect for a player with a stored
    // manifest, because the status is used only when there is none.
    if (download.responseCode != HttpResponseCode::Ok) {
        errorStatus = Engine::Internet::IsReachable() ? AbTestManifestErrorStatus::TimedOut
                                                      : AbTestManifestErrorStatus::NoInternet;
    }

    bool isChanged = MergeManifests(localManifest, download);
    // A new player whose first download failed gets the default manifest. Once that is stored,
    // later downloads update the configuration but do not draw a group, so the player stays out of
    // the test.
    if (!localManifest) {
        localManifest = AbTestManifest::CreateDefault();
        SendTestJoinedEvent(*localManifest, errorStatus);
        isChanged = true;
    }
    if (isChanged) {
        data.ManifestVersion = AbTestManifest::FormatVersion;
        data.ManifestData = localManifest->ToJson();
        data.SetModified();
    }
    if (download.manifest) SaveRemoteManifest();
    // NotModified comes without a body, so the model is restored from the file that an earlier
    // answer was saved to.
    if (download.responseCode == HttpResponseCode::NotModified) LoadRemoteManifest();
}

// Returns whether the local manifest was changed. A new player takes over the whole download with
// the group drawn in it; a known one gets only the remote configuration and the ETag, and keeps
// the group's values as they were on joining.
bool ApiClient::MergeManifests(std::optional<AbTestManifest>& localManifest, const Download& download) {
    if (!download.manifest || download.responseCode != HttpResponseCode::Ok) return false;
    if (!localManifest) {
        localManifest = download.manifest;
        localManifest->ETag = download.eTag;
        SendTestJoinedEvent(*localManifest, AbTestManifestErrorStatus::None);
        isInitalState = true;
        return true;
    }
    // Remembered first, because the lines below overwrite it. Going from "7" to "8" sends one
    // event; "7" to "7" sends none, yet still counts as a change, as the ETag may differ.
    const std::string formerVersion = localManifest->RemoteConfigVersion;
    // The default group is exempt, since a player outside the test has none to leave. An answer
    // without any test knows no group, so it ends the test for everybody else.
    if (localManifest->AbTestGroupName != AbTestManifest::DefaultGroupName &&
        !KnowsGroup(localManifest->AbTestGroupName)) {
        AbTestManifest fresh = AbTestManifest::CreateDefault();
        // The decision on events sampling does not depend on the group, so it survives leaving the
        // test.
        fresh.EventSamplingData = localManifest->EventSamplingData;
        fresh.IsEventSamplingEnabled = localManifest->IsEventSamplingEnabled;
        localManifest = fresh;
        SendEvent("ab_test_exit");
    }
    localManifest->RemoteConfigData = download.manifest->RemoteConfigData;
    localManifest->RemoteConfigVersion = download.manifest->RemoteConfigVersion;
    localManifest->ETag = download.eTag;
    if (localManifest->RemoteConfigVersion != formerVersion)
        SendEvent("config_change", {{"version", localManifest->RemoteConfigAlias()}});
    return true;
}

bool ApiClient::KnowsGroup(const std::string& name) const {
    return remoteManifestModel && remoteManifestModel->AbTest && remoteManifestModel->AbTest->Data.Contains(name);
}

// Writes the text exactly as it was received, not the parsed model.
void ApiClient::SaveRemoteManifest() const {
    const std::string path = RemoteManifestPath();
    if (!Engine::WriteWholeFile(path, remoteManifestText))
        throw std::runtime_error("The file cannot be written: " + path);
}

void ApiClient::LoadRemoteManifest() {
    std::ifstream file(RemoteManifestPath(), std::ios::binary);
    // Without the file the model and text stay as they are.
    if (!file) return;
    std::ostringstream text;
    text << file.rdbuf();
    remoteManifestText = text.str();
    // A text that is no manifest leaves the model empty, and KnowsGroup then answers false.
    remoteManifestModel = AbTestManifestModel::Parse(remoteManifestText);
}

void ApiClient::SendEvent(const std::string& name, const Modules::General::EventParameters& parameters) const {
    // The logger may be null, as CreateApiClient only warns about it; events are then dropped.
    if (EventLogger) EventLogger->SendEvent(name, parameters);
}

void ApiClient::SendTestJoinedEvent(const AbTestManifest& manifest, AbTestManifestErrorStatus status) const {
    // After an error the name of the group is reported even without test values, together with "1"
    // in af_param_hc. After a successful download without such values the alias of the remote
    // configuration takes its place, with "0".
    const bool isInTest = status != AbTestManifestErrorStatus::None || !manifest.AbTestData.empty();
    SendEvent("ab_test_join", {{"af_param_test", ""},
                               {"af_param_group", isInTest ? manifest.AbTestGroupName : manifest.RemoteConfigAlias()},
                               {"af_param_hc", status == AbTestManifestErrorStatus::None ? "0" : "1"},
                               {"af_error_description", DescriptionOf(status)}});
}

// For the project "my_game" this gives "/android/my_game.json", or "/test/android/my_game.json"
// with the switch on. The switch is read for each request, so a change counts from the next one.
// The parentheses make a string first; two plain character pointers could not be added.
std::string WebApiClient::ManifestUrl() const {
    const char* folder = AbTestService::Instance().ShouldUseTestUrl() ? "/test/" : "/";
    return folder + ("android/" + projectName + ".json");
}

Task<ApiClient::Download> WebApiClient::DownloadManifestAsync(const std::string& eTag,
                                                              const CancellationToken& cancellationToken) {
    const auto request = httpClient.Get(ManifestUrl());
    request->IfNonMatch(eTag);
    const Task<Http::HttpGetResponse> sent = Http::AddUniformRepeater(request)->SendAsync(cancellationToken);
    const Task<Download> task;
    // Only Ok has a body to parse; other codes are passed on without a manifest for Store to
    // judge. A failed request and a failed parse both reach the task as errors.
    sent.ContinueWith({this, [this, sent, task] {
                           try {
                               const Http::HttpGetResponse& response = sent.GetResult();
                               Download download{response.ResponseCode, std::nullopt, response.ETag()};
                               if (response.ResponseCode == HttpResponseCode::Ok)
                                   download.manifest = CreateManifestFromJson(response.Body);
                               task.SetResult(std::move(download));
                           } catch (...) {
                               task.SetError(std::current_exception());
                           }
                       }});
    return task;
}

Task<ApiClient::Download> TestApiClient::DownloadManifestAsync(const std::string&,
                                                               const CancellationToken& cancellationToken) {
    const Task<> waited = Http::TaskExtensions::Delay(testDelay, cancellationToken);
    const Task<Download> task;
    waited.ContinueWith({this, [this, waited, task] {
                             try {
                                 // Called just for its exception: a cancelled wait goes to the
                                 // handler below and is treated by Store like a cancelled request.
                                 waited.GetResult();
                                 const std::string text = Engine::Assets::ReadFile(assetPath + ".json");
                                 // An empty text counts as a failed request. Otherwise the answer
                                 // is Ok with an empty ETag, never NotModified, so the file is
                                 // parsed on every request.
                                 Download download{HttpResponseCode::BadRequest};
                                 if (!text.empty()) download = {HttpResponseCode::Ok, CreateManifestFromJson(text), ""};
                                 task.SetResult(std::move(download));
                             } catch (...) {
                                 task.SetError(std::current_exception());
                             }
                         }});
    return task;
}

// A path to a test manifest takes precedence over the server. It is given without ".json", which
// the client adds. The project name is formatted because it becomes part of the URL.
std::shared_ptr<ApiClient> AbTestServiceSettings::CreateApiClient() {
    std::shared_ptr<ApiClient> client;
    if (testManifestAssetPath.empty()) {
        client = std::make_shared<WebApiClient>(Endpoint, AbTestServiceUtils::FormatProjectName(ProjectName));
    } else {
        client = std::make_shared<TestApiClient>(testManifestAssetPath);
    }
    client->EventLogger = Modules::General::Services::GetService<Modules::General::IAnalyticsManager>();
    if (!client->EventLogger)
        CustomDebug::LogWarning("A/B test service requires analytics service. Please set it up before build release.");
    return client;
}

}  // namespace AbTest
