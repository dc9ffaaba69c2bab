#include "EngineTest.h"
#include "engine/audio/Audio.h"
#include "engine/input/Input.h"
#include "engine/ui/EventSystem.h"
#include "publisher/AD.h"
#include "publisher/GameCtrl.h"
#include "publisher/sdk/ADManager.h"
#include "services/advertising/DesktopAds.h"
#include "services/advertising/editor/AdvertisingEditorCanvas.h"
#include "services/advertising/editor/EditorAdvertisingServiceImplementor.h"

using namespace Modules::Advertising;
using Engine::KeyCode;
using Qe::AD;
using Qe::AdNames;

namespace {

class SimulatedAdsTest : public EngineTest {
protected:
    SimulatedAdsTest() {
        Engine::Node::Create("events").Add<Engine::EventSystem>();
        Vq::DesktopAds::Initialize();
        Qe::GameTest::isAdSimulated = true;
        videos.fullScreenAdDuration = 5;
        videos.interstitialCloseButtonDelay = 2;
    }

    static Engine::Button* CloseButton() {
        const auto* canvas = Engine::Scene::Find<AdvertisingEditorCanvas>();
        return canvas ? canvas->Owner().GetBelow<Engine::Button>() : nullptr;
    }
    // As a finger does.
    static void Touch(const Engine::Button& button) {
        const Engine::Vector2 place = Engine::Canvas::Of(button.Owner())->WorldToScreen(button.Owner().Position());
        Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, place);
        Frames(2);
        Engine::Input::FeedTouch(1, Engine::TouchPhase::Ended, place);
        Frames(3);
    }
    static void Press(KeyCode key) {
        Engine::Input::FeedKey(key, true);
        Frames(3);
        Engine::Input::FeedKey(key, false);
        Frames(2);
    }

    VideoSettings& videos = AdvertisingEditorSettings::Instance().videoSettings;
    std::string results;
    Engine::Action<bool> note = [this](bool isWatched) { results += isWatched ? '+' : '-'; };
};

}  // namespace

TEST_F(SimulatedAdsTest, AVideoPaysOnlyWhenItWasWatched) {
    for (const auto& [seconds, result] : {std::pair(1.0, "-"), std::pair(5.1, "+"), std::pair(4.8, "-")}) {
        results.clear();
        AD::OpenVideo(AdNames::Video_SkipStage, note);
        EXPECT_TRUE(Engine::Audio::IsPaused());
        Play(seconds);
        EXPECT_EQ(results, "");
        Touch(*CloseButton());
        EXPECT_EQ(results, result) << seconds;
        EXPECT_FALSE(Engine::Audio::IsPaused());
        EXPECT_FALSE(CloseButton());
    }
}

// As it comes to a player.
TEST_F(SimulatedAdsTest, ADeskHasOnlyShortVideosThatAlwaysPay) {
    Qe::GameTest::isAdSimulated = false;
    Frames(1, 70);
    for (const char* name : {AdNames::Banner, AdNames::Plaque_RestartGame, AdNames::Plaque_ResultSingleReward})
        EXPECT_FALSE(Vq::ADManager::Instance().IsAdReady(name)) << name;
    AD::OpenBanner();
    AD::OpenLoadMsg(1);
    Frames(2);
    EXPECT_TRUE(Engine::Scene::FindAll<Engine::Canvas>().empty());

    AD::OpenVideo(AdNames::Video_SkipStage, note);
    AD::OpenVideo(AdNames::Video_ExtraDice, note);
    Play(2.97);
    Press(KeyCode::Escape);
    EXPECT_EQ(results, "+");
    EXPECT_TRUE(Engine::Audio::IsPaused());
    Play(3.1);
    EXPECT_EQ(results, "++");
    EXPECT_FALSE(Engine::Audio::IsPaused());
    EXPECT_TRUE(Engine::Scene::FindAll<Engine::Canvas>().empty());

    // Dice could be asked for again and again.
    EXPECT_TRUE(AD::IsVideoReady(AdNames::Video_SkipStage, false));
    EXPECT_FALSE(AD::IsVideoReady(AdNames::Video_ExtraDice, false));
    const Engine::DateTime now = Engine::Clock::UtcNow();
    Engine::Clock::SetUtcNow(now - Engine::TimeSpan::FromHours(24));
    EXPECT_TRUE(AD::IsVideoReady(AdNames::Video_ExtraDice, false)) << "nobody waits a day for a clock that was wrong";
    Engine::Clock::SetUtcNow(now);
    Frames(1, 14 * 60);
    EXPECT_FALSE(AD::IsVideoReady(AdNames::Video_ExtraDice, false));
    Frames(1, 60);
    EXPECT_TRUE(AD::IsVideoReady(AdNames::Video_ExtraDice, false));
}

TEST_F(SimulatedAdsTest, TheKeyThatClosesAnAdvertisementDoesNothingElse) {
    int backs = 0;
    Qe::GameCtrl::inst();
    Qe::GameCtrl::OnEscapeKey.Add([&backs] { ++backs; });
    AD::OpenVideo(AdNames::Video_SkipStage, note);
    Play(1);
    Press(KeyCode::Escape);
    EXPECT_EQ(results, "-");
    EXPECT_EQ(backs, 0);
    Press(KeyCode::Escape);
    EXPECT_EQ(results, "-");
    EXPECT_EQ(backs, 1);

    AD::OpenVideo(AdNames::Video_SkipStage, note);
    Play(1);
    Touch(*CloseButton());
    EXPECT_EQ(results, "--");
}

TEST_F(SimulatedAdsTest, ABannerThatComesMeanwhileLeavesTheCloseButtonAlone) {
    AD::OpenVideo(AdNames::Video_SkipStage, note);
    AD::OpenBanner();
    Play(1);
    Touch(*CloseButton());
    EXPECT_EQ(results, "-");
    EXPECT_FALSE(CloseButton());
}

TEST_F(SimulatedAdsTest, AnInterstitialCannotBeClosedAtOnceAndNoneFollowsSoon) {
    AD::OpenPlaque(AdNames::Plaque_RestartGame);
    EXPECT_FALSE(Engine::Audio::IsPaused()) << "in the first minute";
    Frames(1, 60);
    AD::OpenPlaque(AdNames::Plaque_RestartGame);
    Play(1.9);
    EXPECT_FALSE(CloseButton());
    Play(0.2);
    ASSERT_TRUE(CloseButton());
    Touch(*CloseButton());
    EXPECT_FALSE(Engine::Audio::IsPaused());
    for (const bool isShown : {false, true}) {
        AD::OpenPlaque(AdNames::Plaque_RestartGame);
        EXPECT_EQ(Engine::Audio::IsPaused(), isShown);
        Frames(61, 1);
    }
}

TEST_F(SimulatedAdsTest, ABannerNeverKeepsAnotherAdvertisementOpen) {
    const auto* canvas = AdvertisingEditorCanvas::Blueprint().Instance();
    const Engine::Node& banner = canvas->Owner().GetBelow<BannerView>(true)->Owner();
    AD::OpenBanner();
    Frames(2);
    EXPECT_TRUE(banner.IsActive());
    Press(KeyCode::Escape);  // the screen's key, not the banner's
    EXPECT_TRUE(banner.IsActive());
    AD::OpenVideo(AdNames::Video_SkipStage, note);
    Play(5.1);
    Touch(*CloseButton());
    EXPECT_EQ(results, "+");

    // The next screen comes while the interstitial is up.
    AD::CloseBanner();
    Frames(1, 60);
    AD::OpenPlaque(AdNames::Plaque_ResultSingleReward);
    Play(1);
    EXPECT_FALSE(banner.IsActive());
    AD::OpenBanner();
    Play(1.2);
    Touch(*CloseButton());
    EXPECT_FALSE(CloseButton());
    EXPECT_FALSE(Engine::Audio::IsPaused());
    EXPECT_TRUE(banner.IsActive());
    AD::CloseBanner();
    Frames(2);
    EXPECT_FALSE(banner.IsActive());
}

TEST_F(SimulatedAdsTest, AdvertisementsFollowOneAnother) {
    AD::OpenVideo("first", note);
    AD::OpenVideo("second", note);
    AD::OpenVideo("first", note);  // told together with the other one
    Play(5.1);
    Touch(*CloseButton());
    EXPECT_EQ(results, "++");
    EXPECT_TRUE(Engine::Audio::IsPaused());
    AD::CloseAD("second");
    Frames(3);
    EXPECT_EQ(results, "++-");
    EXPECT_FALSE(Engine::Audio::IsPaused());

    // A key closes only the first one; the button closes the next.
    AD::OpenVideo("first", note);
    AD::OpenVideo("second", note);
    Play(1);
    Press(KeyCode::Escape);
    EXPECT_EQ(results, "++--");
    Play(5.1);
    Touch(*CloseButton());
    EXPECT_EQ(results, "++--+");
}

TEST_F(SimulatedAdsTest, PutsTheBannerWhereAPhoneWould) {
    using enum CustomBannerSettings::BannerPosition;
    using DPI = CustomBannerSettings::DeviceDPI;
    struct {
        CustomBannerSettings::BannerPosition position;
        DPI dpi;
        int customDpi;
        BannerViewSettings expected;
    } cases[] = {
        {Bottom, DPI::IphoneX, 0, {{960, 150}, {0.5f, 0}, {0, 119}}},
        {Top, DPI::IphoneX, 0, {{960, 150}, {0.5f, 1}, {0, -138}}},
        {TopRight, DPI::Custom, 400, {{640, 100}, {1, 1}, {-320, -113}}},  // 2.5 becomes 2
        {BottomLeft, DPI::SamsungS8, 0, {{1280, 200}, {0, 0}, {640, 144}}},
        {Bottom, DPI::None, 0, {{960, 150}, {0.5f, 0}, {0, 119}}},
    };
    for (const auto& one : cases) {
        CustomBannerSettings settings;
        settings.position = one.position;
        settings.currentDeviceDPI = one.dpi;
        settings.customDeviceDPI = one.customDpi;
        const BannerViewSettings place = BannerView::GetBannerSettings(settings);
        EXPECT_EQ(place.size, one.expected.size) << Engine::NameOf(one.position);
        EXPECT_EQ(place.anchor, one.expected.anchor) << Engine::NameOf(one.position);
        EXPECT_EQ(place.positionShift, one.expected.positionShift) << Engine::NameOf(one.position);
    }
}

TEST_F(SimulatedAdsTest, TheSimulatedNetworkLoadsShowsAndLoadsAnew) {
    const AdvertisingEditorSettings settings;
    EditorAdvertisingServiceImplementor service(settings);
    std::string story;
    service.OnServiceInitialized().Add([&story](auto&, auto) { story += "up "; });
    for (IEventAds* module : service.SupportedAdsModules()) {
        const char letter = Engine::NameOf(module->Module())[0];
        const auto tell = [&story, letter](const char* what) { (story += letter) += what; };
        module->OnAdRespond.Add([tell](auto&&...) { tell("loaded "); });
        module->OnAdShow.Add([tell](auto&&...) { tell("shown "); });
        module->OnAdHide.Add([tell](auto&&...) { tell("hidden "); });
    }
    service.Initialize();
    EXPECT_EQ(story, "up ");
    Play(1.1);
    EXPECT_EQ(story, "up Bloaded Iloaded Rloaded ");

    auto* banner = dynamic_cast<BannerModuleImplementor*>(service.SupportedAdsModules()[0]);
    story.clear();
    EXPECT_TRUE(banner->IsBannerAvailable());
    banner->ShowBanner("shop");
    EXPECT_EQ(story, "");
    Frames(2);
    EXPECT_FALSE(banner->IsBannerAvailable());
    banner->HideBanner();
    Frames(2);
    EXPECT_EQ(story, "Bshown Bhidden ");
    Play(2.1);
    EXPECT_EQ(story, "Bshown Bhidden Bloaded ");
}
