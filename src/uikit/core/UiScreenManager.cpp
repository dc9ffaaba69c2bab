#include "uikit/core/UiScreenManager.h"

#include <algorithm>

namespace Modules::UiKit {

static const Engine::ComponentClass<UiScreenManager> component("UiKit.UiScreenManager");

UiScreen* UiScreenManager::ShowItem(const Definition& type, Settings screenSettings, StateEvents screenStateEvents) {
    if (IsAnyItemsShown()) return nullptr;
    UiScreen* screen = ItemByType(type, screenStateEvents, "Screen blueprint: {0} doesn't set!");
    if (!screen) return nullptr;
    SetActiveItem(screen);
    screen->SetSortingOrder(SortingOrder());
    screen->SetSortingLayerName(SortingLayerName());
    screen->SetInteractable(false);
    if (!Prepare(*screen, type, std::move(screenSettings), screenStateEvents)) {
        SetActiveItem(nullptr);
        return nullptr;
    }
    BeginAnimation(*screen);
    screen->Show(nullptr, {this, [this, shown = Engine::Ref<UiScreen>(screen)] { EndAnimation(shown); }});
    General::EventDispatcher::Dispatch(UiBaseItemShowStarted<Definition>(type));
    return screen;
}

void UiScreenManager::HideCurrent(const Engine::Action<>& hideCallback, const Engine::Action<>& hiddenCallback) {
    const Engine::Ref<UiScreen> screen = ActiveItem();
    if (!screen) {
        hideCallback();
        hiddenCallback();
        return;
    }
    SetActiveItem(nullptr);
    General::EventDispatcher::Dispatch(UiBaseItemHideStarted<Definition>(screen->ItemType()));
    screen->SetInteractable(false);
    BeginAnimation(*screen);
    const auto hidden = [this, screen, hiddenCallback] {
        EndAnimation(screen);
        if (!PoolsItems()) screen->Owner().Destroy();
        hiddenCallback();
    };
    const auto hide = [this, screen, hideCallback] {
        screen->Owner().SetParent(UsedItemsRoot());
        hideCallback();
    };
    screen->Hide({this, hide}, {this, hidden});
}

void UiScreenManager::BeginAnimation(UiScreen& screen) {
    auto& all = currentlyAnimatingItems;
    if (std::find(all.begin(), all.end(), &screen) == all.end()) all.push_back(&screen);
}

void UiScreenManager::EndAnimation(const Engine::Ref<UiScreen>& screen) {
    // One that was destroyed as it moved never tells of its end.
    std::erase_if(currentlyAnimatingItems, [&](const auto& each) { return !each || each == screen; });
    if (currentlyAnimatingItems.empty() && IsAnyItemsShown()) ActiveItem()->SetInteractable(true);
}

}  // namespace Modules::UiKit
