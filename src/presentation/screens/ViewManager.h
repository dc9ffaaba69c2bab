#pragma once

#include "core/init/SingletonSceneActor.h"
#include "presentation/screens/AnimatorView.h"

namespace Trazzle {

// Draws the open screens one above the other, in the order in which they were opened.
class ViewManager final : public Modules::General::SingletonSceneActor<ViewManager> {
public:
    void AddViewInfo(AnimatorView& viewInfo);
    void RemoveLastViewInfo(const AnimatorView& animatorView);

    // For something that has to lie above every screen. They keep their values when the last screen goes.
    int SortingOrderForOverlay() const { return sortingOrderForOverlay; }
    void SetSortingOrderForOverlay(int value) { sortingOrderForOverlay = value; }
    float ZDistanceForOverlay() const { return zDistanceForOverlay; }
    void SetZDistanceForOverlay(float value) { zDistanceForOverlay = value; }

private:
    // By the place in the stack, counted from 1.
    static int CalculateSortingOrder(int itemIndex) { return itemIndex * 10; }
    static float CalculateZPosition(int index) { return static_cast<float>(index) * -100; }
    void RecalculateViewInfos();

    std::vector<Engine::Ref<AnimatorView>> views;
    int sortingOrderForOverlay = 0;
    float zDistanceForOverlay = 0;
};

}  // namespace Trazzle
