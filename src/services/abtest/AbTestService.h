#pragma once

#include <string>
#include <vector>

#include "core/ioc/IRegisterable.h"
#include "core/platform/RemoteAvailabilityService.h"
#include "services/abtest/AbTestManifest.h"
#include "services/analytics/AnalyticsManager.h"

namespace AbTest {

// What a service of the remote tests remembers on the disk, in a file of its own.
struct AbTestServiceData {
    std::string ManifestVersion;
    JsonObject ManifestData;
    bool IsModified = false;

    AbTestManifest GetManifestInfo() const { return AbTestManifest::FromJson(ManifestData); }
    void SetModified() { IsModified = true; }
};

}  // namespace AbTest

namespace Modules::General {

// The remote tests, as modules see them.
class IAbTestService {
public:
    virtual ~IAbTestService() = default;
    virtual const AbTest::TestsData& GetTestsData() const = 0;
    virtual void SetTestsData(AbTest::TestsData value) = 0;

    // The first record of the class, or below it. Throws std::out_of_range when there is none.
    template <class T>
    T& GetTestData() const {
        for (const auto& record : GetTestsData()) {
            if (T* found = dynamic_cast<T*>(record.get())) return *found;
        }
        throw std::out_of_range(Engine::Format("Test data of type '{0}' does not exist in the collection.",
                                               Foundation::Ioc::TypeDisplayName<T>()));
    }

    // Whether manifests are asked for where developers keep theirs. Remembered.
    virtual bool ShouldUseTestUrl() const = 0;
    virtual void SetShouldUseTestUrl(bool value) = 0;
    // What the server sent last; nothing as long as nobody asks it.
    virtual const AbTest::AbTestManifestModel* RemoteManifestModel() const = 0;
    // Of who is in no test.
    virtual std::string GetDefaultGroupName() const = 0;
    // Empty as long as no manifest was stored.
    virtual AbTest::AbTestServiceData LoadServiceData() const = 0;
    // Stores the manifest and changes the records in place.
    virtual void SetManifest(const AbTest::AbTestManifestModel& model, const std::string& groupName,
                             const AbTest::JsonObject& groupData, const std::string& eTag) = 0;
    // Forgets the manifest, and everything else that the game remembers.
    virtual void ResetAbTestData() = 0;
};

}  // namespace Modules::General

namespace AbTest {

enum class AbTestServiceStatus { None = 0, Starting = 1, Ready = 2 };
ENUM_NAMES(AbTestServiceStatus, None, Starting, Ready)

class ApiClient;

class IAbTestServiceSettings {
public:
    virtual ~IAbTestServiceSettings() = default;
    virtual int ManifestRequestingTimeout() const = 0;
    virtual TestsData& GetTestsData() = 0;
    // Asks the server, or reads the test manifest when there is one.
    virtual std::shared_ptr<ApiClient> CreateApiClient() = 0;
};

class AbTestServiceSettings final : public Engine::Tracked, public IAbTestServiceSettings {
public:
    std::string Endpoint;
    std::string ProjectName;
    std::string testManifestAssetPath;
    int manifestRequestingTimeout = 3;

    int ManifestRequestingTimeout() const override { return manifestRequestingTimeout; }
    TestsData& GetTestsData() override { return testsData; }
    std::shared_ptr<ApiClient> CreateApiClient() override;
    // One record of each class; a later one takes the place of an earlier.
    void SetTestData(const TestsData& data);

private:
    TestsData testsData;
};

struct AbTestServiceUtils {
    // Only letters, digits, "_" and "-"; everything else becomes "_".
    static std::string FormatProjectName(std::string name);
    static bool IsValidProjectName(const std::string& name);
};

// Owns the records of the remote tests. Without a manifest they keep what the game was built with.
class AbTestService final : public Engine::Tracked,
                            public Modules::General::IAbTestService,
                            public Modules::General::IEventsSamplingService,
                            public Modules::General::IRemoteAvailability,
                            public Modules::General::IRegisterable {
public:
    static constexpr const char* TestUrlToggleState = "test_url_toggle_state";
    // After every attempt, successful or not.
    static inline Engine::Event<> OnAbTestServiceInitialized;

    // For those who ask before, or without, a registered service.
    static AbTestService& Instance();

    int Order() const override { return 2; }
    int ServiceId() const override { return 2; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, Modules::General::InitializationStatus> onErrorCallback) override;
    // Calls back on the next pass, after a failure, too.
    void Initialize(IAbTestServiceSettings& settings, Engine::Action<> callback);

    AbTestServiceStatus Status() const { return status; }
    // False, or an error when that is wanted, as long as the service is not ready.
    bool AssertServiceReady(bool throwException) const;
    const TestsData& GetTestsData() const override { return *testsData; }
    void SetTestsData(TestsData value) override;
    std::string GetDefaultGroupName() const override { return AbTestManifest::DefaultGroupName; }
    bool ShouldUseTestUrl() const override;
    void SetShouldUseTestUrl(bool value) override;
    const AbTestManifestModel* RemoteManifestModel() const override { return nullptr; }
    bool IsBlockingEventsEnabled() const override { return false; }
    const std::vector<std::string>& BlockedEventsList() const override { return blockedEventsList; }
    bool IsApplicationEnabled() const override {
        return GetTestData<Modules::General::Abstraction::RemoteAvailabilityAbTestData>().IsApplicationEnabled;
    }

    void SetManifest(const AbTestManifestModel& model, const std::string& groupName, const JsonObject& groupData,
                     const std::string& eTag) override;
    void ResetAbTestData() override;

    static std::string GetServiceDataPath();
    AbTestServiceData LoadServiceData() const override;
    static void SaveServiceData(const AbTestServiceData& serviceData);
    // Adds the values of all records to a text file, as one object. For developers.
    static void DumpTestsData(const std::string& path, const TestsData& data);

private:
    void Start(IAbTestServiceSettings& settings);

    TestsData ownData;
    TestsData* testsData = &ownData;
    std::vector<std::string> blockedEventsList;
    AbTestServiceStatus status = AbTestServiceStatus::None;
};

}  // namespace AbTest
