#pragma once

#include "uikit/core/UiBaseManager.h"

namespace Modules::UiKit {

// Shows the kit's screens, one at a time. The new one can be touched when the old one has gone and it has come.
class UiScreenManager final : public UiBaseManager<UiScreen> {
public:
    // Nothing while another one is active, or when the screen is no T.
    template <class T>
    T* Show(const Definition& type, Settings screenSettings, StateEvents screenStateEvents) {
        return dynamic_cast<T*>(ShowItem(type, std::move(screenSettings), std::move(screenStateEvents)));
    }
    // Calls back at once when there is none.
    void HideCurrent(const Engine::Action<>& hideCallback, const Engine::Action<>& hiddenCallback);
    template <class T>
    T* HideCurrentAndShow(const Definition& type, Settings screenSettings, StateEvents screenStateEvents) {
        HideCurrent(nullptr, nullptr);
        return Show<T>(type, std::move(screenSettings), std::move(screenStateEvents));
    }
    template <class T>
    T* GetActiveScreen() const {
        return dynamic_cast<T*>(ActiveItem());
    }

private:
    UiScreen* ShowItem(const Definition& type, Settings screenSettings, StateEvents screenStateEvents);
    void BeginAnimation(UiScreen& screen);
    void EndAnimation(const Engine::Ref<UiScreen>& screen);

    std::vector<Engine::Ref<UiScreen>> currentlyAnimatingItems;
};

}  // namespace Modules::UiKit
