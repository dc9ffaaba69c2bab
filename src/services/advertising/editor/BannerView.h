#pragma once

#include "engine/ui/UiText.h"
#include "services/advertising/editor/AdvertisingEditorSettings.h"

namespace Modules::Advertising {

// In units of the canvas.
struct BannerViewSettings {
    Engine::Vector2 size;
    Engine::Vector2 anchor;
    Engine::Vector2 positionShift;
};

// The rectangle that stands for a banner: of the banner's size, at its place, clear of notch and home button.
class BannerView final : public Engine::Component {
public:
    static constexpr const char* bannerDescription = "BANNER: {0}";

    void Show(const CustomBannerSettings& bannerSettings, const std::string& placementName);
    void Hide();
    // How much of the screen's lower edge is under a banner now, in pixels.
    static float CoveredFromBelow();

    static BannerViewSettings GetBannerSettings(const CustomBannerSettings& settings);
    static int GetBannerSizeMultiplier(int currentDeviceDPI);
    // By how much the notch moves the banner, as the device is held now.
    static Engine::Vector2 GetNotchAreaSizeShift(const CustomBannerSettings& settings);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    static inline Engine::Ref<const BannerView> shown;

    Engine::Ref<Engine::RectTransform> viewRect;
    Engine::Ref<Engine::UiText> viewText;
};

}  // namespace Modules::Advertising
