#include "AnalyticsNotes.h"
#include "engine/audio/Audio.h"
#include "publisher/sdk/DesktopActivity.h"
#include "services/advertising/CustomAdsManager.h"

using namespace Modules::Advertising;
using Modules::General::InitializationStatus;
using Vq::DesktopActivity;

namespace {

// An advertising network for which the test speaks.
class Network final : public IAdvertisingService {
public:
    struct Interstitials final : InterstitialModuleImplementor {
        using InterstitialModuleImplementor::InterstitialModuleImplementor;
        bool IsInterstitialAvailable() const override { return true; }
        void SetInterstitialAvailable(bool) override {}
        void ShowInterstitial(Text) override {}
    };

    explicit Network(std::string name) : name(std::move(name)) {}
    std::string ServiceName() const override { return name; }
    bool IsSupportedByCurrentPlatform() const override { return true; }
    bool IsAsyncInitializationEnabled() const override { return false; }
    const std::vector<IEventAds*>& SupportedAdsModules() const override { return modules; }
    Engine::Event<Modules::General::IInitializable&, InitializationStatus>& OnServiceInitialized() override {
        return onInitialized;
    }
    void SetUserConsent(bool) override {}
    void Initialize() override { onInitialized.Raise(*this, InitializationStatus::Success); }

    Interstitials interstitials{*this};

private:
    std::string name;
    std::vector<IEventAds*> modules{&interstitials};
    Engine::Event<Modules::General::IInitializable&, InitializationStatus> onInitialized;
};

class AdvertisingTest : public AnalyticsNotesTest {
protected:
    AdvertisingManager manager;
};

}  // namespace

TEST_F(AdvertisingTest, TellsWhatBecameOfARequest) {
    bool isReady = false, isWatched = false;
    DesktopActivity::SetReadiness([&isReady](const std::string&) { return isReady; });
    DesktopActivity::SetPresenter(
        [&isWatched](const std::string&, Engine::Action<bool> finished) { finished(isWatched); });
    std::string results;
    const Engine::Action<AdActionResultType> note(
        [&results](AdActionResultType result) { (results += Engine::NameOf(result)) += " "; });
    manager.TryShowAdByModule(AdModule::RewardedVideo, "shop", note);
    manager.TryShowAdByModule(AdModule::RewardedVideo, "shop");
    EXPECT_FALSE(manager.IsAdModuleByPlacementAvailable(AdModule::RewardedVideo, "shop"));
    isReady = true;
    for (const bool watched : {false, true}) {
        isWatched = watched;
        manager.TryShowAdByModule(AdModule::RewardedVideo, "shop", note);
        Frames(2);
    }
    EXPECT_EQ(results, "NotAvailable Skip Success ");

    // Nobody waits for an interstitial, whether it comes or not.
    results.clear();
    isReady = false;
    manager.TryShowAdByModule(AdModule::Interstitial, "level_win", note);
    manager.TryHideAdByModule(AdModule::Interstitial, note);
    manager.TryHideAdByModule(AdModule::RewardedVideo, note);
    manager.TryShowAdByModule(AdModule::None, "shop", note);
    EXPECT_EQ(results, "Success Success Error ");
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Error), "None is not implemented!");
}

TEST_F(AdvertisingTest, PassesOnWhatNetworksReport) {
    std::string story;
    const auto tell = [&story](const char* what) {
        return [&story, what](AdModule module, AdActionResultType result) {
            story += what + Engine::Format(" {0} {1}; ", module, result);
        };
    };
    manager.OnAdRespond.Add(tell("respond"));
    manager.OnAdShow.Add(tell("show"));
    manager.OnAdHide.Add(tell("hide"));
    const auto network = std::make_shared<Network>("net"), promotion = std::make_shared<Network>("crosspromo");
    manager.Initialize({network, promotion}, nullptr, {}, {}, {});
    Frames(2);
    const Modules::General::IAdvertisingManager& known = manager;
    EXPECT_EQ(known.GetService<Network>()->ServiceName(), "net");

    const std::string expected = "respond Interstitial Success; show Interstitial Success; hide Interstitial Skip; ";
    for (const auto& [sender, sent] :
         {std::pair(network,
                    "net_interstitial_answer delay=2 unit_id=7 status=Success error_description= session_id=#; "
                    "net_interstitial_show delay=0 placement=EMPTY_PLACEMENT unit_id=7 status=Success "
                    "error_description= session_id=#; "),
          std::pair(promotion, "")}) {  // reports by itself
        story.clear();
        sender->interstitials.Invoke_OnAdRespond(2, AdActionResultType::Success, "", "7");
        sender->interstitials.Invoke_OnAdShow(AdActionResultType::Success, 0, "", "7");
        sender->interstitials.Invoke_OnAdHide(AdActionResultType::Skip, "", "7");
        EXPECT_EQ(story, expected);
        EXPECT_EQ(notes->Take(), sent);
    }
}

TEST_F(AdvertisingTest, TheGameIsSilentBehindAnAdvertisement) {
    Trazzle::CustomAdsManager game;
    const auto network = std::make_shared<Network>("net");
    game.Initialize({network}, nullptr, {}, {}, {});
    Frames(2);
    network->interstitials.Invoke_OnAdShow(AdActionResultType::Error, 0, "", "7");
    EXPECT_FALSE(Engine::Audio::IsPaused());
    network->interstitials.Invoke_OnAdShow(AdActionResultType::Success, 0, "", "7");
    EXPECT_TRUE(Engine::Audio::IsPaused());
    network->interstitials.Invoke_OnAdHide(AdActionResultType::Skip, "", "7");
    EXPECT_FALSE(Engine::Audio::IsPaused());
}

TEST_F(AdvertisingTest, ReportsChecksOfAPlacementOnlyNowAndThen) {
    Network network("net");
    AdAnalyticsTracker tracker;
    tracker.SetAdvertisingAvailabilityEventInfo({{AdModule::Interstitial, 15}});
    struct {
        double secondsLater;
        AdModule module;
        const char* placement;
        bool isSent;
    } checks[] = {
        {0, AdModule::Interstitial, "menu", true},    {10, AdModule::Interstitial, "menu", false},
        {0, AdModule::Interstitial, "result", true},  {6, AdModule::Interstitial, "menu", true},
        {6, AdModule::Interstitial, "result", false}, {99, AdModule::RewardedVideo, "menu", false},
    };
    for (const auto& check : checks) {
        Engine::Clock::Advance(check.secondsLater);
        tracker.SendAdAvailabilityCheck(network, check.module, true, check.placement);
        EXPECT_EQ(!notes->Take().empty(), check.isSent) << check.placement << " after " << check.secondsLater;
    }
}

TEST(AdsRewardedVideoPlacementsTest, OffersRewardsByTheLevel) {
    using enum Modules::General::Abstraction::RewardedVideoShowingAdsState;
    const AdsRewardedVideoPlacementsController placements(
        {{"usual", AdsRewardedVideoPlacementsController::DefaultRewardSettings()}, {"once", {{Rewarded}, {}, 3}}});
    int level = 0;
    for (const auto state : {None, FreeReward, None, Rewarded, Rewarded, None, Rewarded, None}) {
        const auto settings = placements.GetPlacementSettings("usual", ++level);
        EXPECT_EQ(settings.showAdsState, state) << level;
        EXPECT_EQ(settings.reward, 50);
    }
    EXPECT_EQ(placements.GetPlacementSettings("once", 1).showAdsState, Rewarded);
    EXPECT_EQ(placements.GetPlacementSettings("once", 2).showAdsState, None);
    EXPECT_THROW(placements.GetPlacementSettings("usual", 0), std::invalid_argument);
    EXPECT_THROW(placements.GetPlacementSettings("unknown", 1), std::invalid_argument);
}
