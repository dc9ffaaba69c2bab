#include "uikit/core/UiBaseItem.h"

#include "core/ioc/Services.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/Layers.h"
#include "uikit/core/RelativeSortingOrder.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<UiScreen> screen("UiScreen");
static const Engine::ComponentClass<UiPopup> popup("UiPopup");

namespace {

void RunOnce(Engine::Event<>& callbacks) {
    const Engine::Event<> taken = std::exchange(callbacks, {});
    taken.Raise();
}

}  // namespace

template <class T>
void UiBaseItem<T>::Fields(Engine::FieldVisitor& visit) {
    FIELDS(itemType, canvas, animator);
}

template <class T>
Engine::CanvasGroup& UiBaseItem<T>::CanvasGroup() {
    if (!canvasGroup) canvasGroup = Get<Engine::CanvasGroup>();
    return *canvasGroup;
}

template <class T>
void UiBaseItem<T>::SetSortingOrder(int value) {
    canvas->SetOverridesSorting(true);
    canvas->SetSortingOrder(value);
}

template <class T>
std::string UiBaseItem<T>::SortingLayerName() const {
    return Engine::Layers::SortingNameOf(canvas->SortingLayer());
}

template <class T>
void UiBaseItem<T>::SetSortingLayerName(const std::string& value) {
    canvas->SetOverridesSorting(true);
    canvas->SetSortingLayer(Engine::Layers::FindSorting(value));
}

template <class T>
IUiManager* UiBaseItem<T>::UiManager() const {
    const auto registered = General::Services::GetService<IUiManager>();
    return registered ? registered.Get() : UiKit::UiManager::Instance();
}

template <class T>
void UiBaseItem<T>::Initialize(Settings, StateEvents stateEvents) {
    screenStateEvents = std::move(stateEvents);
    for (auto* nested : Owner().template GetAllBelow<RelativeSortingOrder>(true))
        nested->Apply(SortingLayerName(), SortingOrder());
}

// Show and hide

template <class T>
template <class B>
B* UiBaseItem<T>::Behaviour() const {
    return animator && Owner().IsActive() ? animator->template FindBehaviour<B>() : nullptr;
}

template <class T>
void UiBaseItem<T>::Show(Engine::Action<> showCallback, Engine::Action<> shownCallback) {
    FinishTransition();
    awaited = Report::Show;
    Owner().SetActive(true);
    showFinishCallback.Add(std::move(showCallback));
    shownFinishCallback.Add(std::move(shownCallback));
    if (animator) {
        animator->ResetTrigger("hide");
        animator->SetTrigger("show");
    }
    if (auto* behaviour = Behaviour<UiItemShowStateMachineBehaviour>()) {
        reports.To(behaviour->OnUiItemShow, this, &UiBaseItem::ShowBehaviour_OnUiItemShow);
        reports.To(behaviour->OnUiItemShown, this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
        return;
    }
    UiItemTransition* transition = Transition();
    ShowBehaviour_OnUiItemShow();
    if (awaited != Report::Shown) return;  // it was closed as it opened
    if (!transition) return ShowBehaviour_OnUiItemShown();
    reports.To(transition->OnUiItemShown, this, &UiBaseItem::ShowBehaviour_OnUiItemShown);
    transition->PlayShowTransition();
}

template <class T>
void UiBaseItem<T>::Hide(Engine::Action<> hideCallback, Engine::Action<> hiddenCallback) {
    if (awaited != Report::Hide && awaited != Report::Hidden) FinishTransition();
    hideFinishCallback.Add(std::move(hideCallback));
    hiddenFinishCallback.Add(std::move(hiddenCallback));
    if (awaited == Report::Hide) return;
    if (awaited == Report::Hidden) return RunOnce(hideFinishCallback);
    awaited = Report::Hide;
    if (animator) animator->SetTrigger("hide");
    if (auto* behaviour = Behaviour<UiItemHideStateMachineBehaviour>()) {
        reports.To(behaviour->OnUiItemHide, this, &UiBaseItem::HideBehaviour_OnUiItemHide);
        reports.To(behaviour->OnUiItemHidden, this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
        return;
    }
    UiItemTransition* transition = Owner().IsActive() ? Transition() : nullptr;
    HideBehaviour_OnUiItemHide();
    if (awaited != Report::Hidden) return;
    if (!transition) return HideBehaviour_OnUiItemHidden();
    reports.To(transition->OnUiItemHidden, this, &UiBaseItem::HideBehaviour_OnUiItemHidden);
    transition->PlayHideTransition();
}

template <class T>
void UiBaseItem<T>::FinishTransition() {
    if (awaited == Report::Show) ShowBehaviour_OnUiItemShow();
    if (awaited == Report::Shown) ShowBehaviour_OnUiItemShown();
    if (awaited == Report::Hide) HideBehaviour_OnUiItemHide();
    if (awaited == Report::Hidden) HideBehaviour_OnUiItemHidden();
}

template <class T>
void UiBaseItem<T>::ShowBehaviour_OnUiItemShow() {
    if (awaited != Report::Show) return;
    awaited = Report::Shown;
    OnShow();
    RunOnce(showFinishCallback);
}

template <class T>
void UiBaseItem<T>::ShowBehaviour_OnUiItemShown() {
    if (awaited != Report::Shown) return;
    awaited = Report::None;
    reports.End();
    OnShown();
    RunOnce(shownFinishCallback);
}

template <class T>
void UiBaseItem<T>::HideBehaviour_OnUiItemHide() {
    if (awaited != Report::Hide) return;
    awaited = Report::Hidden;
    OnHide();
    RunOnce(hideFinishCallback);
}

template <class T>
void UiBaseItem<T>::HideBehaviour_OnUiItemHidden() {
    if (awaited != Report::Hidden) return;
    awaited = Report::None;
    reports.End();
    OnHidden();
    Owner().SetActive(false);
    RunOnce(hiddenFinishCallback);
}

template <class T>
void UiBaseItem<T>::RunAll(Callbacks& callbacks) {
    for (size_t i = 0; i < callbacks.size(); ++i) {
        const Engine::Action<> callback = callbacks[i];
        callback();
    }
    callbacks.clear();
}

template <class T>
void UiBaseItem<T>::OnShow() {
    if (screenStateEvents) screenStateEvents->Show();
}

template <class T>
void UiBaseItem<T>::OnHide() {
    buttons.End();
    if (screenStateEvents) screenStateEvents->Hide();
}

// Coming and going

template <class T>
void UiBaseItem<T>::OnCreated() {
    if (animator) animator->SetKeepsState(true);
    if (const auto* manager = UiKit::UiManager::Instance()) SetUiCamera(manager->UiCamera());
}

template <class T>
void UiBaseItem<T>::OnDisabled() {
    Engine::Tweens::Kill(this);
}

template <class T>
void UiBaseItem<T>::OnDestroyed() {
    Engine::Tweens::Kill(this);
}

template class UiBaseItem<UiScreenType::ScreenDefinition>;
template class UiBaseItem<UiPopupType::PopupDefinition>;

}  // namespace Modules::UiKit
