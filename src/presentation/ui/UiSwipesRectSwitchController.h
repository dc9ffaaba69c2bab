#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/PagedView.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle::Ui {

// One card of the row.
class IUiSwipesRect {
public:
    virtual ~IUiSwipesRect() = default;
    virtual Engine::RectTransform& SwipeRect() const = 0;  // takes its place in the row
    virtual Engine::RectTransform& ScalableSwipeRect() const = 0;
    virtual void SetButtonsEnabled(bool isEnabled) = 0;
};

// A row of cards of which the middle one is large and can be pressed, authored inside its screen.
class UiSwipesRectSwitchController final : public Engine::Listener, public IDeinitializable {
public:
    static constexpr float NotChoosedElementsScaleMultiplier = 0.8f;

    // Begins with an empty row.
    void Initialize(Engine::Action<> onTabChanged);
    void Deinitialize() override;

    // Last in the row.
    void AddScreen(IUiSwipesRect& target);
    void RemoveScreen(const IUiSwipesRect& target);

    void SwitchTo(int index, bool isImmediately = false);
    // A line in the log for none, or one that is not in the row.
    void SwitchTo(const IUiSwipesRect* target, bool isImmediately = false);
    void ToNext() { swipeView->GoToNext(); }
    void ToPrev() { swipeView->GoToPrevious(); }
    IUiSwipesRect* Current() const;

    void AddOnTabChangedCallback(Engine::Action<> callback) { onTabChanged.Add(std::move(callback)); }
    void RemoveOnTabChangedCallback(const Engine::Action<>& callback) { onTabChanged.Remove(callback); }

    // Lets the neighbours of the middle card look in from the edges of the window, as soon as the layout stands.
    void PlaySetupSpacingContentFiberlet(float canvasScaleFactor, float elementsWidth);

    void Fields(Engine::FieldVisitor& visit);

private:
    static constexpr float shownDeltaWidth = 70;  // of a neighbour

    void SwipeView_OnPageChanged(int) { onTabChanged.Raise(); }
    void Refresh();
    void Scale(const IUiSwipesRect& page, float from, float to);
    Engine::Routine SetupSpacing(float canvasScaleFactor, float elementsWidth);

    Engine::Ref<Engine::PagedView> swipeView;
    VectorAnimation scaleAnimation;  // its two ends do not count

    std::vector<Engine::Ref<IUiSwipesRect>> rectTransforms;  // as they stand in the row
    Engine::Ref<IUiSwipesRect> previous;
    Engine::Event<> onTabChanged;
    Engine::RoutineHandle expandFiberlet;
};

}  // namespace Trazzle::Ui
