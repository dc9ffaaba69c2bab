#pragma once

#include "services/abtest/AbTestService.h"

namespace UaMenu::Example {

// The real service, as if a server had answered: with the tests of a manifest in the content.
class DemoAbTestService final : public Engine::Tracked, public Modules::General::IAbTestService {
public:
    // Whoever asks for the service gets this one, unless there is one already.
    static void Register();

    DemoAbTestService();

    const AbTest::TestsData& GetTestsData() const override { return Service().GetTestsData(); }
    void SetTestsData(AbTest::TestsData value) override { Service().SetTestsData(std::move(value)); }
    bool ShouldUseTestUrl() const override { return Service().ShouldUseTestUrl(); }
    void SetShouldUseTestUrl(bool value) override { Service().SetShouldUseTestUrl(value); }
    const AbTest::AbTestManifestModel* RemoteManifestModel() const override { return manifest ? &*manifest : nullptr; }
    std::string GetDefaultGroupName() const override { return Service().GetDefaultGroupName(); }
    AbTest::AbTestServiceData LoadServiceData() const override { return Service().LoadServiceData(); }
    void SetManifest(const AbTest::AbTestManifestModel& model, const std::string& groupName,
                     const AbTest::JsonObject& groupData, const std::string& eTag) override {
        Service().SetManifest(model, groupName, groupData, eTag);
    }
    void ResetAbTestData() override { Service().ResetAbTestData(); }

private:
    static AbTest::AbTestService& Service() { return AbTest::AbTestService::Instance(); }

    std::optional<AbTest::AbTestManifestModel> manifest;
};

}  // namespace UaMenu::Example
