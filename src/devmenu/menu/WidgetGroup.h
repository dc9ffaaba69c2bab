#pragma once

#include "devmenu/menu/DevContent.h"

namespace UaMenu::V2 {

// Holds other widgets, and hides them while it is collapsed.
class WidgetGroupView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    Engine::Node& Container() const { return *container; }
    void SetActive(bool isOpen);
    void Toggle() { SetActive(!groupObject->IsActiveSelf()); }
    void ShowOpen(bool isOpen) { groupObject->SetActive(isOpen); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> container, groupObject;
    Engine::Ref<class WidgetGroupModel> groupModel;
};

class WidgetGroupModel final : public LabelledModel<WidgetGroupView> {
public:
    // Gets the collapsed state whenever it is set, the same one again, too.
    Engine::Action<bool> onChange;

    WidgetGroupModel() : LabelledModel(false) {}
    bool IsCollapsed() const { return isCollapsed; }
    void SetIsCollapsed(bool value);
    // Nothing before the group itself is in the menu.
    template <class T>
    std::shared_ptr<T> AddWidget(std::shared_ptr<T> widget) {
        WidgetGroupView* view = BoundView();
        return view ? DevContent::Instance().AddWidget(std::move(widget), view->Container()) : nullptr;
    }

private:
    bool isCollapsed = false;
};

// A value that may be missing: its widget lies in a group, and a collapsed group means that there is none.
template <class T>
class NullableWidget {
public:
    std::shared_ptr<WidgetGroupModel> group;
    std::shared_ptr<T> widget;

    NullableWidget(const std::string& label, bool nullAtStart, std::shared_ptr<T> widgetModel,
                   const Engine::Action<>& onChange = nullptr, int tabIndex = -1) {
        group = std::make_shared<WidgetGroupModel>();
        group->SetLabel(label);
        group->SetIsCollapsed(nullAtStart);
        group->onChange = [onChange](bool) { onChange(); };
        DevContent::Instance().AddWidget(group, tabIndex);
        widgetModel->onWidgetValueChanged.Add(onChange);
        widget = group->AddWidget(std::move(widgetModel));
    }

    // Nothing while the group is collapsed.
    T* TryGetWidget() const { return group->IsCollapsed() ? nullptr : widget.get(); }
};

}  // namespace UaMenu::V2
