#pragma once

#include "uikit/core/UiBaseManager.h"

namespace Modules::UiKit {

// Shows the kit's popups, each one above the last. Those below stay as they are.
class UiPopupManager final : public UiBaseManager<UiPopup> {
public:
    // Nothing when that popup is open already, or is no T.
    template <class T>
    T* Show(const Definition& type, Settings screenSettings, StateEvents screenStateEvents) {
        return dynamic_cast<T*>(ShowItem(type, std::move(screenSettings), std::move(screenStateEvents)));
    }
    // The topmost one. Without any, nobody is called back.
    void HideCurrent(const Engine::Action<>& hideCallback, const Engine::Action<>& hiddenCallback);
    // This one, whatever has opened above it. Nothing when it is closed already.
    void Hide(UiPopup& popup, const Engine::Action<>& hideCallback = {}, const Engine::Action<>& hiddenCallback = {});
    // All that are open, within the call.
    void HideAll();

    // The lowest first.
    const std::vector<Engine::Ref<UiPopup>>& ActiveItems() const { return activeItems; }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    UiPopup* ShowItem(const Definition& type, Settings screenSettings, StateEvents screenStateEvents);

    std::vector<Engine::Ref<UiPopup>> activeItems;
    int sortingOrderChangeStep = 100;
};

}  // namespace Modules::UiKit
