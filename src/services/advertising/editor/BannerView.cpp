/*
 * Turns banner settings into a rectangle on the canvas, and tells how much of the lower screen
 * edge it takes up. Show has GetBannerSettings work out size, anchor and shift, applies them and
 * activates the node. The view shown last stays in the static member shown, from which
 * CoveredFromBelow measures.
 */
#include "services/advertising/editor/BannerView.h"

#include <cmath>

#include "engine/base/Format.h"
#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"

namespace Modules::Advertising {

static const Engine::ComponentClass<BannerView> bannerView("BannerView");

namespace {

using Engine::Vector2;
using Position = CustomBannerSettings::BannerPosition;

// -1, 0 and 1 stand for left or bottom, centre, and right or top.
struct Side {
    float x = 0;
    float y = 0;
};

Side SideOf(Position position) {
    switch (position) {
        case Position::Top:
            return {0, 1};
        case Position::Bottom:
            return {0, -1};
        case Position::TopLeft:
            return {-1, 1};
        case Position::TopRight:
            return {1, 1};
        case Position::BottomLeft:
            return {-1, -1};
        case Position::BottomRight:
            return {1, -1};
    }
    return {};
}

Vector2 BaseSize(const CustomBannerSettings& settings) {
    using enum CustomBannerSettings::BannerSizeType;
    switch (settings.sizeType) {
        case BannerType_320x50:
            return {320, 50};
        case BannerType_300x250:
            return {300, 250};
        case BannerType_728x90:
            return {728, 90};
        case BannerType_160x600:
            return {160, 600};
        // A custom size is a base size too, and is multiplied for the density like the others.
        case BaneerType_Custom:
            return settings.customBannerSize;
    }
    return {};
}

}  // namespace

void BannerView::Show(const CustomBannerSettings& bannerSettings, const std::string& placementName) {
    const BannerViewSettings settings = GetBannerSettings(bannerSettings);
    viewRect->SetAnchors(settings.anchor, settings.anchor);
    viewRect->SetAnchoredPosition(settings.positionShift);
    viewRect->SetSize(settings.size);
    viewText->SetText(Engine::Format(bannerDescription, placementName));
    Owner().SetActive(true);
    shown = this;
}

// The static shown keeps pointing here; CoveredFromBelow leaves a hidden banner out by its
// inactive node.
void BannerView::Hide() { Owner().SetActive(false); }

float BannerView::CoveredFromBelow() {
    const Engine::Canvas* canvas = shown && shown->Owner().IsActive() ? Engine::Canvas::Of(shown->Owner()) : nullptr;
    if (!canvas) return 0;
    const Engine::Rect place = shown->viewRect->WorldRect();
    const float top = canvas->WorldToScreen(place.Max()).y, bottom = canvas->WorldToScreen(place.Min()).y;
    // The sum compares the banner's middle with that of the screen. On a height of 1000, a banner
    // from 44 to 194 gives 194, the gap beneath it included; one from 850 to 1000 gives 0.
    return bottom + top < static_cast<float>(Engine::Screen::Height()) ? top : 0;
}

BannerViewSettings BannerView::GetBannerSettings(const CustomBannerSettings& settings) {
    // For 320x50 at a density of 463 the multiplier is 3, so the size is 960x150.
    const Vector2 size = BaseSize(settings) * static_cast<float>(GetBannerSizeMultiplier(settings.CurrentDeviceDPI()));
    const Side side = SideOf(settings.position);
    // No named position has a y of 0, so only a value outside the enumeration ends here.
    if (side.y == 0) return {size, {}, {}};
    const float homeButton = side.y < 0 ? settings.HomeButtonAreaSize() : 0;
    // Moves the banner inward from its anchor by half its size. At Bottom with 960x150 and a home
    // button area of 44, the shift is 0 across and 75 + 44 = 119 up.
    const Vector2 shift(-side.x * size.x / 2, -side.y * size.y / 2 + homeButton);
    // Maps -1, 0 and 1 to anchors 0, 0.5 and 1, so Bottom is anchored at (0.5, 0).
    return {size, {(side.x + 1) / 2, (side.y + 1) / 2}, shift + GetNotchAreaSizeShift(settings)};
}

int BannerView::GetBannerSizeMultiplier(int currentDeviceDPI) {
    // Rounds to the nearest whole number, and a half to the even one in the default rounding mode:
    // 240 gives 2, and so does 400.
    return static_cast<int>(std::nearbyint(static_cast<float>(currentDeviceDPI) / 160));
}

Vector2 BannerView::GetNotchAreaSizeShift(const CustomBannerSettings& settings) {
    const Side side = SideOf(settings.position);
    const float notch = settings.NotchAreaSize();
    using enum Engine::DeviceOrientation;
    // Only a banner on the side concerned is moved. Top and Bottom have an x of 0, so in landscape
    // just the corner positions shift.
    switch (Engine::Screen::Orientation()) {
        case Portrait:
            return {0, side.y > 0 ? -notch : 0};
        case PortraitUpsideDown:
            return {0, side.y < 0 ? notch : 0};
        case LandscapeLeft:
            return {side.x > 0 ? -notch : 0, 0};
        case LandscapeRight:
            return {side.x < 0 ? notch : 0, 0};
        default:
            return {};
    }
}

void BannerView::Fields(Engine::FieldVisitor& visit) { FIELDS(viewRect, viewText); }

}  // namespace Modules::Advertising
