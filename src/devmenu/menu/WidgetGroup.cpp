/*
 * Opens and closes a group of widgets. Toggling the view changes the model, which then shows or
 * hides the view's object and calls onChange, so a click and a call from code take the same path.
 */
#include "devmenu/menu/WidgetGroup.h"

#include "engine/scene/ComponentMethods.h"

namespace UaMenu::V2 {

static const Engine::ComponentClass<WidgetGroupView> group("WidgetGroupView");
static const Engine::ComponentMethods<WidgetGroupView> toggle{{"Toggle", &WidgetGroupView::Toggle}};

void WidgetGroupView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<WidgetGroupModel*>(&widget);
    if (!model) return;
    groupModel = model;
    ShowLabel(model->Label());
    ShowOpen(!model->IsCollapsed());
}

void WidgetGroupView::SetActive(bool isOpen) {
    if (groupModel) groupModel->SetIsCollapsed(!isOpen);
}

void WidgetGroupView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(container, groupObject);
}

void WidgetGroupModel::SetIsCollapsed(bool value) {
    isCollapsed = value;
    WidgetGroupView* view = BoundView();
    // Before there is a view the state is just kept, without a call to onChange; Init shows it
    // later.
    if (!view) return;
    view->ShowOpen(!isCollapsed);
    onChange(isCollapsed);
}

}  // namespace UaMenu::V2
