/*
 * Raises its element by what the banner covers and lowers it again when the banner goes. It adds
 * the difference from the lift applied last, so shifts made by other code survive.
 */
#include "services/advertising/BannerRoom.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "services/advertising/editor/BannerView.h"

namespace Modules::Advertising {

static const Engine::ComponentClass<BannerRoom> component("BannerRoom");

void BannerRoom::Fields(Engine::FieldVisitor& visit) { FIELDS(free, share); }

void BannerRoom::OnUpdate() {
    const float lift = Lift();
    if (lift == lifted) return;
    auto& place = *Get<Engine::RectTransform>();
    place.SetAnchoredPosition(place.AnchoredPosition() + Engine::Vector2(0, lift - std::exchange(lifted, lift)));
}

float BannerRoom::Lift() const {
    const Engine::Canvas* canvas = Engine::Canvas::Of(Owner());
    const float covered = BannerView::CoveredFromBelow();
    if (!canvas || covered <= 0) return 0;
    const float height = canvas->Box().Size().y;
    // Whatever hangs higher than at the edge has more room below it in a tall window.
    const float more = Get<Engine::RectTransform>()->AnchorMin().y * (height - Engine::Canvas::DefaultReferenceSize.y);
    // Pixels become canvas units first: 200 covered of 2400 on a canvas 1200 high give 100. With
    // free 20, more 0 and share 0.5 the lift is 40.
    return std::max(covered * height / static_cast<float>(Engine::Screen::Height()) - free - more, 0.0f) * share;
}

}  // namespace Modules::Advertising
