/*
 * Keeps a row of cards in step with a paged view: the card on the current page grows to full size
 * and gets its buttons enabled, while the others shrink to 0.8. A page change reported by the
 * view, or a switch that leaves the page as it was, raises onTabChanged, on which Refresh hangs
 * beside the outside callbacks. The card list and the view's pages must keep the same order,
 * because Current uses the page number as an index into the list. Initialize comes before the
 * first card, since it empties both.
 */
#include "presentation/ui/UiSwipesRectSwitchController.h"

#include <algorithm>

#include "core/ioc/ServiceType.h"
#include "core/store/CustomDebug.h"
#include "engine/device/Screen.h"

namespace Trazzle::Ui {

using Engine::Tweens;
using Modules::General::CustomDebug;

void UiSwipesRectSwitchController::Fields(Engine::FieldVisitor& visit) { FIELDS(swipeView, scaleAnimation); }

void UiSwipesRectSwitchController::Initialize(Engine::Action<> onTabChangedCallback) {
    rectTransforms.clear();
    while (swipeView->PageCount() > 0) swipeView->RemovePage(0);
    // This drops callbacks added earlier too, so further ones must be added after Initialize.
    onTabChanged.Clear();
    onTabChanged.Add(std::move(onTabChangedCallback));
    onTabChanged.Add(this, &UiSwipesRectSwitchController::Refresh);
    swipeView->SetSkipsInactive(true);
    listening.To(swipeView->OnPageChanged, this, &UiSwipesRectSwitchController::SwipeView_OnPageChanged);
}

void UiSwipesRectSwitchController::Deinitialize() {
    StopListening();
    Tweens::Kill(this);
    Engine::Routines::Stop(std::exchange(expandFiberlet, {}));
    onTabChanged.Clear();
}

// The row

void UiSwipesRectSwitchController::AddScreen(IUiSwipesRect& target) {
    rectTransforms.push_back(&target);
    swipeView->AddPage(target.SwipeRect(), Engine::PagedView::Last);
}

void UiSwipesRectSwitchController::RemoveScreen(const IUiSwipesRect& target) {
    const int index = swipeView->IndexOf(target.SwipeRect());
    // Leaves the card's page while the list and the view both still hold it, so listeners find
    // matching indices.
    if (index == swipeView->CurrentPage() && swipeView->PageCount() > 0) swipeView->GoTo(0);
    std::erase_if(rectTransforms, [&](const auto& page) { return !page || page.Get() == &target; });
    swipeView->RemovePage(index);
}

void UiSwipesRectSwitchController::SwitchTo(int index, bool isImmediately) {
    const int before = swipeView->CurrentPage();
    swipeView->GoTo(index, isImmediately);
    if (swipeView->CurrentPage() == before) onTabChanged.Raise();  // otherwise the view has told already
}

void UiSwipesRectSwitchController::SwitchTo(const IUiSwipesRect* target, bool isImmediately) {
    // Compares pointers only, so a target outside the row is never dereferenced.
    if (target && std::ranges::any_of(rectTransforms, [=](const auto& page) { return page.Get() == target; }))
        return SwitchTo(swipeView->IndexOf(target->SwipeRect()), isImmediately);
    CustomDebug::LogFormat("Attempt to switch to null target in {0}", Foundation::Ioc::TypeDisplayName(typeid(*this)));
}

IUiSwipesRect* UiSwipesRectSwitchController::Current() const {
    // A negative page number becomes huge here and fails the size check below.
    const auto index = static_cast<size_t>(swipeView->CurrentPage());
    return index < rectTransforms.size() ? rectTransforms[index].Get() : nullptr;
}

// Looks

void UiSwipesRectSwitchController::Refresh() {
    if (rectTransforms.empty()) return;
    const IUiSwipesRect* current = Current();
    if (!current) {
        CustomDebug::LogFormat("Index {0} is not in range int {1}", swipeView->CurrentPage(),
                               Foundation::Ioc::TypeDisplayName(typeid(*this)));
        return;
    }
    for (const auto& page : rectTransforms) {
        if (!page) continue;
        Engine::Node& node = page->ScalableSwipeRect().Owner();
        // A tween still running on this node would go on overwriting the scale set below.
        Tweens::Kill(&node);
        if (page.Get() == current) {
            // Starts from the present scale, so a card caught halfway, say at 0.9, grows on
            // without a jump.
            Scale(*page, node.LocalScale().x, 1);
        } else if (page == previous) {
            Scale(*page, 1, NotChoosedElementsScaleMultiplier);
        } else {
            node.SetLocalScale(Engine::Vector3(1, 1, 1) * NotChoosedElementsScaleMultiplier);
        }
        page->SetButtonsEnabled(page.Get() == current);
    }
    previous = rectTransforms[static_cast<size_t>(swipeView->CurrentPage())];
}

void UiSwipesRectSwitchController::Scale(const IUiSwipesRect& page, float from, float to) {
    Engine::Node& node = page.ScalableSwipeRect().Owner();
    // Works on a copy, so that each card has its own two ends and the authored animation stays as
    // it is.
    VectorAnimation animation = scaleAnimation;
    animation.SetupBeginValue(Engine::Vector3(1, 1, 1) * from);
    animation.SetupEndValue(Engine::Vector3(1, 1, 1) * to);
    animation.Play({&node, &Engine::Node::SetLocalScale}, this).Target(&node);
}

void UiSwipesRectSwitchController::PlaySetupSpacingContentFiberlet(float canvasScaleFactor, float elementsWidth) {
    // A newer request replaces one that still waits for its frame to end.
    Engine::Routines::Stop(expandFiberlet);
    expandFiberlet = Engine::Routines::Start(SetupSpacing(canvasScaleFactor, elementsWidth), this);
}

Engine::Routine UiSwipesRectSwitchController::SetupSpacing(float canvasScaleFactor, float elementsWidth) {
    co_await Engine::EndOfFrame();
    // From pixels to canvas units: 1080 pixels at a factor of 1.5 are 720. With a card 600 wide,
    // the spacing becomes -(140 + 60) = -200.
    const float width = static_cast<float>(Engine::Screen::Width()) / canvasScaleFactor;
    swipeView->SetSpacing(-(shownDeltaWidth * 2 + (width - elementsWidth) * 0.5f));
}

}  // namespace Trazzle::Ui
