#pragma once

#include "core/init/SingletonSceneActor.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle::Ui {

enum class OkPopupType;

// Opens and closes the game's screens by their type. Several may be open, but never two of one type. Each showing
// makes a new copy of the screen's template.
class UiScreenManager final : public Modules::General::SingletonSceneActor<UiScreenManager> {
public:
    using Callback = AnimatorView::Callback;

    // In every frame in which it is held down.
    Engine::Event<> OnBackKey;

    // An open screen of the type is closed first, or else stays and nothing is shown. Nothing also for a type without a
    // template.
    AnimatorScreen* ShowScreen(ScreenType type, Callback onShowed = {}, Callback onHided = {},
                               Callback onShowBegin = {}, Callback onHideBegin = {}, bool isForceHideIfExist = true);
    // A message with an okay button. One that is open stays as it is, unless it is forced.
    AnimatorScreen* ShowPopup(OkPopupType popupType, Callback onShowed = {}, Callback onHided = {},
                              bool isForceHideIfExist = false, Callback onShowBegin = {}, Callback onHideBegin = {});

    // Nobody is called back when no such screen is open.
    void HideScreen(ScreenType type, Callback callback = {});
    void HideScreenImmediately(ScreenType type, Callback callback = {});
    // The last one opened goes first.
    void HideAll(bool isImmediately = false);

    bool IsScreenActive(ScreenType type) const { return Find(type) != nullptr; }
    bool IsOnlyScreen(ScreenType type) const { return activeScreens.size() == 1 && IsScreenActive(type); }
    // The one that was opened last.
    AnimatorScreen* Topmost() const { return activeScreens.empty() ? nullptr : activeScreens.back().Get(); }
    // The open screen of the type, if it is of that class.
    template <class T>
    T* LoadedScreen(ScreenType type) const {
        return dynamic_cast<T*>(Find(type));
    }
    // Whether touches belong to the level: nothing but its own screen is open.
    bool IsTouchable() const { return IsOnlyScreen(ScreenType::Ingame); }

    void OnEnabled() override;

private:
    AnimatorScreen* Find(ScreenType type) const;
    static Engine::Node* ScreenBlueprintByType(ScreenType type);
    void RemoveScreenFromActiveList(AnimatorView& screen);
    void SceneActorLifecycle_OnUpdate(float deltaTime);

    // Seconds between the end of a screen's hide and its destruction.
    static constexpr float DefaultViewsDeletion = 0.04f;

    std::vector<Engine::Ref<AnimatorScreen>> activeScreens;  // in the order in which they were opened
};

}  // namespace Trazzle::Ui
