#include "uikit/core/RelativeSortingOrder.h"

#include "engine/scene/Layers.h"
#include "uikit/core/UiBaseItem.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<RelativeSortingOrder> component("RelativeSortingOrder");

void RelativeSortingOrder::Fields(Engine::FieldVisitor& visit) { FIELDS(isDynamic, order); }

void RelativeSortingOrder::OnEnabled() {
    if (!isDynamic) return;
    if (const auto* screen = Owner().GetAbove<UiScreen>()) {
        Apply(screen->SortingLayerName(), screen->SortingOrder());
    } else if (const auto* popup = Owner().GetAbove<UiPopup>()) {
        Apply(popup->SortingLayerName(), popup->SortingOrder());
    }
}

void RelativeSortingOrder::Apply(const std::string& layerName, int rootOrder) {
    std::vector<Engine::Renderer*> renderers = Owner().GetAll<Engine::Renderer>();
    if (renderers.empty()) renderers = Owner().GetAllBelow<Engine::Renderer>(true);
    for (Engine::Renderer* renderer : renderers) {
        renderer->SetSortingOrder(rootOrder + order);
        renderer->SetSortingLayer(Engine::Layers::FindSorting(layerName));
    }
}

}  // namespace Modules::UiKit
