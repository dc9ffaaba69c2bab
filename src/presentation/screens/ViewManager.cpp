#include "presentation/screens/ViewManager.h"

#include <algorithm>

namespace Trazzle {

static const Engine::ComponentClass<ViewManager> component("ViewManager");

void ViewManager::AddViewInfo(AnimatorView& viewInfo) {
    views.push_back(&viewInfo);
    RecalculateViewInfos();
}

void ViewManager::RemoveLastViewInfo(const AnimatorView& animatorView) {
    const auto found = std::find(views.begin(), views.end(), &animatorView);
    if (found != views.end()) views.erase(found);
    RecalculateViewInfos();
}

void ViewManager::RecalculateViewInfos() {
    std::erase(views, nullptr);
    for (size_t i = 0; i < views.size(); ++i) {
        const int place = static_cast<int>(i) + 1;
        views[i]->SetSortingOrder(CalculateSortingOrder(place));
        views[i]->SetZPosition(CalculateZPosition(place));
        views[i]->SetVisualOrderSettings();
    }
    if (views.empty()) return;
    const int highest = static_cast<int>(views.size());
    sortingOrderForOverlay = CalculateSortingOrder(highest) + 1;
    zDistanceForOverlay = CalculateZPosition(highest) - 1;
}

}  // namespace Trazzle
