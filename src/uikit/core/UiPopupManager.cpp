#include "uikit/core/UiPopupManager.h"

#include <algorithm>

#include "engine/base/Contains.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<UiPopupManager> component("UiPopupManager");

void UiPopupManager::Fields(Engine::FieldVisitor& visit) {
    UiBaseManager::Fields(visit);
    FIELDS(sortingOrderChangeStep);
}

UiPopup* UiPopupManager::ShowItem(const Definition& type, Settings screenSettings, StateEvents screenStateEvents) {
    std::erase(activeItems, nullptr);
    const auto isOfType = [&](const Engine::Ref<UiPopup>& open) { return open->ItemType() == type; };
    if (std::any_of(activeItems.begin(), activeItems.end(), isOfType)) return nullptr;
    UiPopup* popup = ItemByType(type, screenStateEvents, "Popup blueprint: {0} doesn't set!");
    if (!popup) return nullptr;
    SetActiveItem(popup);
    popup->SetSortingOrder(activeItems.empty() ? SortingOrder()
                                               : activeItems.back()->SortingOrder() + sortingOrderChangeStep);
    popup->SetSortingLayerName(SortingLayerName());
    activeItems.push_back(popup);  // before it shows, since it may close itself then
    popup->SetInteractable(true);
    if (!Prepare(*popup, type, std::move(screenSettings), screenStateEvents)) {
        std::erase(activeItems, popup);
        SetActiveItem(activeItems.empty() ? nullptr : activeItems.back().Get());
        return nullptr;
    }
    popup->Show(nullptr, nullptr);
    General::EventDispatcher::Dispatch(UiBaseItemShowStarted<Definition>(type));
    return popup;
}

void UiPopupManager::HideCurrent(const Engine::Action<>& hideCallback, const Engine::Action<>& hiddenCallback) {
    if (UiPopup* popup = ActiveItem()) Hide(*popup, hideCallback, hiddenCallback);
}

void UiPopupManager::Hide(UiPopup& hiding, const Engine::Action<>& hideCallback,
                          const Engine::Action<>& hiddenCallback) {
    const Engine::Ref<UiPopup> popup(&hiding);
    if (!Engine::Contains(activeItems, popup)) return;
    General::EventDispatcher::Dispatch(UiBaseItemHideStarted<Definition>(popup->ItemType()));
    popup->SetInteractable(false);
    const auto hide = [this, popup, hideCallback] {
        std::erase(activeItems, popup);
        if (PoolsItems()) popup->Owner().SetParent(UsedItemsRoot());
        hideCallback();
        std::erase(activeItems, nullptr);
        SetActiveItem(activeItems.empty() ? nullptr : activeItems.back().Get());
    };
    const auto hidden = [this, popup, hiddenCallback] {
        if (!PoolsItems()) popup->Owner().Destroy();
        hiddenCallback();
    };
    popup->Hide({this, hide}, {this, hidden});
}

void UiPopupManager::HideAll() {
    for (size_t left = activeItems.size(); left > 0 && ActiveItem(); --left) {
        const Engine::Ref<UiPopup> popup = ActiveItem();
        HideCurrent(nullptr, nullptr);
        if (popup) popup->FinishTransition();
    }
}

}  // namespace Modules::UiKit
