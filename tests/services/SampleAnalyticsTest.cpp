#include "EngineTest.h"
#include "services/abtest/AbTestService.h"

using namespace Modules::General;

// A sample of how a receiver of analytics events and a record of the remote tests are written.
namespace {

// Writes every event to the log.
class SampleEventLogger final : public IAnalyticsService {
public:
    void SendEvent(const std::string& eventName, const EventParameters& parameters) override {
        std::string text = eventName;
        for (const auto& [name, value] : parameters) text += Engine::Format(" {0}={1}", name, value);
        CustomDebug::Log(text);
    }
    bool IsAsyncWorkAvailable() const override { return false; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    Engine::Event<IInitializable&, InitializationStatus>& OnServiceInitialized() override { return onInitialized; }
    void SetUserConsent(bool) override {}
    void Initialize() override { onInitialized.Raise(*this, InitializationStatus::Success); }

private:
    Engine::Event<IInitializable&, InitializationStatus> onInitialized;
};

struct SampleAbTestData final : Abstraction::IAbTestData {
    int MinLevelForInterstitialShowing = 4;
    int MatchesBetweenInterstitials = 3;
    int DelayBetweenInterstitials = 60;
    int MinLevelForBannerShowing = 2;
    bool AllowsInterstitialAfterResult = false;
    bool AllowsInterstitialAfterBackground = false;
    bool AllowsInactivityInterstitial = false;

    void Fields(Engine::FieldVisitor& visit) override {
        FIELDS(MinLevelForInterstitialShowing, MatchesBetweenInterstitials, DelayBetweenInterstitials,
               MinLevelForBannerShowing, AllowsInterstitialAfterResult, AllowsInterstitialAfterBackground,
               AllowsInactivityInterstitial);
    }
    std::string ToString() const {
        return Engine::Format(
            "MinLevelForInterstitialShowing = {0}\nMatchesBetweenInterstitials = {1}\nDelayBetweenInterstitials = {2}\n"
            "MinLevelForBannerShowing = {3}\nAllowsInterstitialAfterResult = {4}\n"
            "AllowsInterstitialAfterBackground = {5}\nAllowsInactivityInterstitial = {6}",
            MinLevelForInterstitialShowing, MatchesBetweenInterstitials, DelayBetweenInterstitials,
            MinLevelForBannerShowing, AllowsInterstitialAfterResult, AllowsInterstitialAfterBackground,
            AllowsInactivityInterstitial);
    }
};

class SampleAnalyticsTest : public EngineTest {};

}  // namespace

TEST_F(SampleAnalyticsTest, AnEventGoesToOneServiceAlone) {
    IAnalyticsManager& manager = AnalyticsManager::Instance();
    manager.SendEvent<SampleEventLogger>("too_early");
    EXPECT_TRUE(Engine::Log::Last(Engine::LogType::Error).ends_with("Service is not available"));
    const auto logger = std::make_shared<SampleEventLogger>();
    manager.Initialize({logger});
    Frames(2);
    EXPECT_EQ(manager.GetService<SampleEventLogger>(), logger.get());
    manager.SendEvent<SampleEventLogger>("opened", {{"chest", "3"}});
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Info), "opened chest=3");
}

TEST_F(SampleAnalyticsTest, TheRemoteTestsChangeARecord) {
    IAbTestService& tests = AbTest::AbTestService::Instance();
    tests.SetTestsData({std::make_shared<SampleAbTestData>()});
    tests.SetManifest({}, "early", R"({"MinLevelForBannerShowing": 7, "AllowsInterstitialAfterResult": true})", "");
    EXPECT_EQ(tests.LoadServiceData().GetManifestInfo().AbTestGroupName, "early");
    EXPECT_EQ(tests.GetTestData<SampleAbTestData>().ToString(),
              "MinLevelForInterstitialShowing = 4\nMatchesBetweenInterstitials = 3\nDelayBetweenInterstitials = 60\n"
              "MinLevelForBannerShowing = 7\nAllowsInterstitialAfterResult = True\n"
              "AllowsInterstitialAfterBackground = False\nAllowsInactivityInterstitial = False");
}
