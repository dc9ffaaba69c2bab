#pragma once

#include "services/abtest/AbTestService.h"
#include "services/analytics/AnalyticsManager.h"
#include "services/http/HttpClient.h"

namespace AbTest {

using Foundation::CancellationToken;
using Foundation::Task;

enum class AbTestManifestErrorStatus { None = 0, NoInternet = 1, TimedOut = 2, Corrupted = 3 };
ENUM_NAMES(AbTestManifestErrorStatus, None, NoInternet, TimedOut, Corrupted)

// Fetches the manifest of the remote tests. The player's group is drawn once and kept as long as the server knows it.
// In this edition nothing asks for a manifest.
class ApiClient : public Engine::Tracked, public std::enable_shared_from_this<ApiClient> {
public:
    static constexpr const char* AbTestManifestNoInternetErrorDescription =
        "Failed to receive remote manifest due to lack of internet connection.";
    static constexpr const char* AbTestManifestTimedOutErrorDescription =
        "Failed to receive remote manifest due to timeout.";
    static constexpr const char* AbTestManifestParseErrorDescription = "Failed to parse AB Test manifest.";
    static constexpr const char* AbTestManifestNoErrorDescription = "";

    struct Download {
        int responseCode = 0;
        std::optional<AbTestManifest> manifest;
        std::string eTag;
    };

    // Puts the manifest into the data, which the caller saves.
    Task<AbTestManifest> RequestAbTestManifestAsync(std::shared_ptr<AbTestServiceData> serviceData,
                                                    const CancellationToken& cancellationToken = {});
    // The first manifest of this install came from the server.
    bool IsInitalState() const { return isInitalState; }
    void SendEventSamplingJoinedEvent() const { SendEvent("analytics_join"); }

    // Gets the events of the tests; may be missing.
    Foundation::Ioc::ServiceRef<Modules::General::IEventLogger> EventLogger;

    static std::string RemoteManifestPath();

protected:
    virtual Task<Download> DownloadManifestAsync(const std::string& eTag,
                                                 const CancellationToken& cancellationToken) = 0;
    // Draws a group. Throws for a text that is no manifest.
    AbTestManifest CreateManifestFromJson(const std::string& json);

private:
    static Engine::Routine Request(std::shared_ptr<ApiClient> self, std::shared_ptr<AbTestServiceData> data,
                                   CancellationToken token, Task<AbTestManifest> task);
    // What is stored; the default manifest for a text that cannot be read.
    static std::optional<AbTestManifest> ReadStored(const JsonObject& json);
    // Merges what came into what is stored.
    void Store(AbTestServiceData& data, std::optional<AbTestManifest>& localManifest,
               const Task<Download>& downloading);
    bool MergeManifests(std::optional<AbTestManifest>& localManifest, const Download& download);
    bool KnowsGroup(const std::string& name) const;
    void SaveRemoteManifest() const;
    void LoadRemoteManifest();

    void SendEvent(const std::string& name, const Modules::General::EventParameters& parameters = {}) const;
    void SendTestJoinedEvent(const AbTestManifest& manifest, AbTestManifestErrorStatus status) const;

    std::optional<AbTestManifestModel> remoteManifestModel;  // the last one that the server sent
    std::string remoteManifestText;                          // the same as it came
    bool isInitalState = false;
};

// Asks the server.
class WebApiClient final : public ApiClient {
public:
    WebApiClient(const std::string& endpoint, std::string projectName)
        : httpClient(endpoint), projectName(std::move(projectName)) {}

    std::string ManifestUrl() const;

protected:
    Task<Download> DownloadManifestAsync(const std::string& eTag, const CancellationToken& cancellationToken) override;

private:
    Http::KilnHttpClient httpClient;
    std::string projectName;
};

// Reads a manifest that came with the game, after a while.
class TestApiClient final : public ApiClient {
public:
    explicit TestApiClient(std::string assetPath)
        : assetPath(assetPath.empty() ? "ab_manifest_test" : std::move(assetPath)) {}

protected:
    Task<Download> DownloadManifestAsync(const std::string& eTag, const CancellationToken& cancellationToken) override;

private:
    std::string assetPath;
};

}  // namespace AbTest
