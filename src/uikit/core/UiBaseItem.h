#pragma once

#include <memory>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "uikit/core/ScreenSettings.h"
#include "uikit/core/UiItemStates.h"
#include "uikit/core/UiItemTransition.h"
#include "uikit/core/UiItemTypes.h"

namespace Modules::UiKit {

class IUiManager;

// Base of every screen and popup of the kit. Its show and its hide are each reported twice, when they begin and when
// they are over: by states of its animator, by a transition on its node, or else within the call.
//
// A show or hide that comes while another one is under way ends that one at once, with all its reports. A second hide
// joins the first.
template <class T>
class UiBaseItem : public Engine::Component {
public:
    using Settings = std::shared_ptr<IScreenSettings>;
    using StateEvents = std::shared_ptr<IScreenStateEvents>;

    const T& ItemType() const { return itemType; }
    bool HasCanvas() const { return static_cast<bool>(canvas); }
    Engine::CanvasGroup& CanvasGroup();
    int SortingOrder() const { return canvas->SortingOrder(); }
    void SetSortingOrder(int value);
    std::string SortingLayerName() const;
    void SetSortingLayerName(const std::string& value);
    bool IsInteractable() { return CanvasGroup().IsInteractable(); }
    void SetInteractable(bool value) { CanvasGroup().SetInteractable(value); }
    Engine::Camera* UiCamera() const { return canvas->ViewCamera(); }
    void SetUiCamera(Engine::Camera* value) { canvas->SetViewCamera(value); }

    // Called by the managers before every show. Those that take settings cast them to their own interface.
    virtual void Initialize(Settings settings, StateEvents stateEvents);
    void Show(Engine::Action<> showCallback, Engine::Action<> shownCallback);
    void Hide(Engine::Action<> hideCallback, Engine::Action<> hiddenCallback);
    // Once, at the next end of a show or hide.
    void AddShownCallback(Engine::Action<> callback) { shownCallbacks.push_back(std::move(callback)); }
    void AddHiddenCallback(Engine::Action<> callback) { hidenCallbacks.push_back(std::move(callback)); }
    // Ends what is under way, for an item that is wanted again while it still goes.
    void FinishTransition();

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnDisabled() override;
    void OnDestroyed() override;

protected:
    virtual void OnShow();
    virtual void OnHide();
    virtual void OnShown() { RunAll(shownCallbacks); }
    virtual void OnHidden() { RunAll(hidenCallbacks); }

    // The registered service, or else the one manager that was made.
    IUiManager* UiManager() const;

    // For those who listen from OnShown on. It ends when the item hides.
    Engine::Listening buttons;

private:
    // The report that comes next.
    enum class Report { None, Show, Shown, Hide, Hidden };
    using Callbacks = std::vector<Engine::Action<>>;

    // Nothing when there is none, or when nobody would see it.
    template <class B>
    B* Behaviour() const;
    UiItemTransition* Transition() const { return Get<UiItemTransition>(); }

    void ShowBehaviour_OnUiItemShow();
    void ShowBehaviour_OnUiItemShown();
    void HideBehaviour_OnUiItemHide();
    void HideBehaviour_OnUiItemHidden();
    // Also those that are added meanwhile.
    static void RunAll(Callbacks& callbacks);

    T itemType;
    Engine::Ref<Engine::Canvas> canvas;
    Engine::Ref<Engine::Animator> animator;
    Engine::Event<> showFinishCallback;
    Engine::Event<> shownFinishCallback;
    Engine::Event<> hideFinishCallback;
    Engine::Event<> hiddenFinishCallback;
    Callbacks shownCallbacks;
    Callbacks hidenCallbacks;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    StateEvents screenStateEvents;
    Engine::Listening reports;  // of the show or hide that is under way
    Report awaited = Report::None;
};

extern template class UiBaseItem<UiScreenType::ScreenDefinition>;
extern template class UiBaseItem<UiPopupType::PopupDefinition>;

class UiScreen : public UiBaseItem<UiScreenType::ScreenDefinition> {};
class UiPopup : public UiBaseItem<UiPopupType::PopupDefinition> {};

}  // namespace Modules::UiKit
