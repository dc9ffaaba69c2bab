#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "services/advertising/editor/BannerView.h"
#include "services/advertising/editor/ResourceSceneNode.h"
#include "services/advertising/editor/SimpleTimer.h"

namespace Modules::Advertising {

// Plays the part of real advertisements: a panel over the whole screen with a countdown and a close button, and a
// banner. Says how each was left.
class AdvertisingEditorCanvas final : public Engine::Component {
public:
    using Text = const std::string&;
    // Result, delay, error, and the advertisement's id.
    using ShowCallback = Engine::Action<AdActionResultType, int, Text, Text>;

    static ResourceSceneNode<AdvertisingEditorCanvas>& Blueprint();
    // Success when it was watched to the end. Comes on a later pass, like the show callbacks.
    static inline Engine::Event<AdModule, AdActionResultType> OnEditorAdHide;

    void ShowBanner(Text placementName, const CustomBannerSettings& bannerSettings, const ShowCallback& showCallback);
    // Its close button comes after a while.
    void ShowInterstitial(Text placementName, const VideoSettings& videoSettings,
                          const InterstitialSettings& moduleSettings, const ShowCallback& showCallback);
    // Can be closed at any time.
    void ShowRewardedVideo(Text placementName, const VideoSettings& videoSettings,
                           const RewardedVideoSettings& moduleSettings, const ShowCallback& showCallback);
    void HideAdView(AdModule module, AdActionResultType resultStatus);
    void ChangeCloseButtonActivity(bool isActive);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void ShowFullScreen(const AdModuleSettings& moduleSettings, Text placementName, const VideoSettings& videoSettings,
                        const ShowCallback& showCallback);
    void TellShown(const ShowCallback& showCallback);
    void CloseButton_OnClick();
    void CheckHotKeys();

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<BannerView> bannerView;
    Engine::Ref<Engine::Node> fullScreenAdView;
    Engine::Ref<Engine::UiText> fullScreenAdText;
    Engine::Ref<Engine::UiText> timerText;
    Engine::Ref<Engine::UiText> placementText;
    Engine::Ref<Engine::Node> eventSystemBlueprint;
    Engine::Ref<Engine::Canvas> canvasScaler;  // measures in pixels of the screen, as banners do

    SimpleTimer timer;
    SimpleTimer interstitialCloseButtonTimer;
    AdModule currentModule = AdModule::None;
    Engine::OrderedMap<AdModule, std::vector<AdCloseStatusHotKey>> moduleHotKeys;
    bool shouldTimersUseUnscaledDeltaTime = false;
};

}  // namespace Modules::Advertising
