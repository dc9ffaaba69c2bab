#include "devmenu/menu/Compounds.h"

#include <cmath>

#include "devmenu/controls/ParseNumber.h"
#include "engine/base/Format.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/ui/LayoutElement.h"

namespace UaMenu::V2 {

using Engine::Vector3;

static const Engine::ComponentClass<ColorView> color("ColorView");
static const Engine::ComponentClass<Vector2View> vector2("Vector2View");
static const Engine::ComponentClass<Vector3View> vector3("Vector3View");
static const Engine::ComponentClass<TransformView> transformView("TransformView");
static const Engine::ComponentMethods<CollapsibleView> editor{{"ToggleEditor", &CollapsibleView::ToggleEditor}};
static const Engine::ComponentMethods<ColorView> revert{{"RevertColor", &ColorView::RevertColor}};
static const Engine::ComponentMethods<Vector2View> reset2{{"DropToDefault", &Vector2View::DropToDefault}};
static const Engine::ComponentMethods<Vector3View> reset3{{"DropToDefault", &Vector3View::DropToDefault}};

void CollapsibleView::SetEditorState(bool isOpen) {
    editorObject->SetActive(isOpen);
    Owner().GetOrAdd<Engine::LayoutElement>().SetMinHeight(isOpen ? expandedHeight : initialHeight);
}

void CollapsibleView::ToggleEditor() { SetEditorState(!editorObject->IsActiveSelf()); }

void CollapsibleView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(editorObject, initialHeight, expandedHeight);
}

// Colour

void ColorView::Init(WidgetModel& widget) {
    auto* shown = dynamic_cast<ColorModel*>(&widget);
    if (!shown) return;
    model = shown;
    ShowLabel(shown->Label());
    colorPicker->SetCurrentColor(shown->Value());
    alphaSlider->SetValue(shown->Value().a);
    alphaSlider->OnValueChanged.Add(this, [this](float alpha) { colorPicker->SetAlpha(alpha); });
    colorPicker->OnColorChanged.Add(shown, [shown](Engine::Color chosen) { shown->SetValue(chosen); });
    SetEditorState(!shown->IsCollapsed());
}

void ColorView::RevertColor() {
    if (model) model->SetValue(model->DefaultColor());
}

void ColorView::Fields(Engine::FieldVisitor& visit) {
    CollapsibleView::Fields(visit);
    FIELDS(colorPicker, alphaSlider);
}

void ColorModel::SetIsCollapsed(bool value) {
    isCollapsed = value;
    if (ColorView* view = BoundView()) view->SetEditorState(!isCollapsed);
}

void ColorModel::Fields(Engine::FieldVisitor& visit) {
    ValueModel::Fields(visit);
    visit("DefaultColor", defaultColor);
}

// Vectors

namespace {

template <class V>
float& Coordinate(V& value, size_t index) {
    if constexpr (std::is_same_v<V, Vector3>) {
        if (index == 2) return value.z;
    }
    return index == 0 ? value.x : value.y;
}

}  // namespace

template <class V>
void VectorView<V>::Init(WidgetModel& shown) {
    auto* model = dynamic_cast<VectorModel<V>*>(&shown);
    if (!model) return;
    widget = model;
    ShowLabel(model->Label());
    SetFieldsValues(model->Value());
    for (size_t i = 0; i < count; ++i) {
        inputFields[i]->OnEditEnded.Add(this, &VectorView::CheckFields);
        if (!dragAreas[i]) continue;
        dragAreas[i]->On(Engine::PointerEventType::Drag).Add(this, [this, i](Engine::PointerEventData& data) {
            Drag(i, data);
        });
    }
}

template <class V>
void VectorView<V>::SetFieldsValues(V value) {
    for (size_t i = 0; i < count; ++i) inputFields[i]->SetText(Engine::NumberText(Coordinate(value, i)));
}

template <class V>
void VectorView<V>::CheckFields(const std::string&) {
    V typed;
    for (size_t i = 0; i < count; ++i) {
        const std::optional<float> number = DevMenu::ParseNumber<float>(inputFields[i]->Text());
        if (!number) return;
        Coordinate(typed, i) = *number;
    }
    if (widget) widget->SetValue(typed);
}

template <class V>
void VectorView<V>::DropToDefault() {
    if (widget) widget->SetValue(widget->DefaultValue());
}

template <class V>
void VectorView<V>::Drag(size_t component, const Engine::PointerEventData& data) {
    if (component >= count || !widget) return;
    float& pulled = currentDrag[component];
    pulled += data.delta.x * dragMultiplier;
    const float steps = std::floor(std::abs(pulled) / dragStep);
    if (steps <= 0) return;
    V value = widget->Value();
    Coordinate(value, component) += std::copysign(steps * dragStep, pulled);
    pulled = std::fmod(pulled, dragStep);
    widget->SetValue(value);
}

template <class V>
void VectorView<V>::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(dragMultiplier, dragStep, inputFields, dragAreas);
}

// Whole, for whoever calls them from elsewhere.
template class VectorView<Engine::Vector2>;
template class VectorView<Vector3>;

// Transform

void TransformView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<TransformModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    struct Part {
        const char* label;
        Engine::Ref<Vector3View> view;
        Vector3 (TransformModel::*value)() const;
        void (TransformModel::*change)(Vector3);
    };
    const Part parts[] = {
        {"Локальная позиция", positionView, &TransformModel::LocalPosition, &TransformModel::SetLocalPosition},
        {"Локальный поворот", rotationView, &TransformModel::LocalRotation, &TransformModel::SetLocalRotation},
        {"Локальный масштаб", scaleView, &TransformModel::LocalScale, &TransformModel::SetLocalScale}};
    for (size_t i = 0; i < editors.size(); ++i) {
        const Part& part = parts[i];
        editors[i] = std::make_shared<Vector3Model>();
        editors[i]->SetLabel(part.label);
        editors[i]->SetValue((model->*part.value)());
        editors[i]->onChange = {model, [model, change = part.change](Vector3 value) { (model->*change)(value); }};
        editors[i]->widgetInstance = part.view;
        part.view->Init(*editors[i]);
    }
    editors[2]->SetDefaultValue({1, 1, 1});
}

void TransformView::Fields(Engine::FieldVisitor& visit) {
    CollapsibleView::Fields(visit);
    FIELDS(positionView, rotationView, scaleView);
}

void TransformModel::SetTransform(Engine::Node& node) {
    transform = &node;
    SetLocalPosition(node.LocalPosition());
    SetLocalRotation(node.LocalEuler());
    SetLocalScale(node.LocalScale());
}

void TransformModel::Set(Vector3& own, Vector3 value, Apply apply, Show show) {
    if (Engine::Approximately(own, value)) return;
    own = value;
    ((*transform).*apply)(value);
    TransformView* view = BoundView();
    if (!view) return;
    (view->*show)(value);
    onChange();
    onWidgetValueChanged.Raise();
}

void TransformModel::SetLocalPosition(Vector3 value) {
    Set(localPosition, value, &Engine::Node::SetLocalPosition, &TransformView::SetPosition);
}
void TransformModel::SetLocalRotation(Vector3 degrees) {
    Set(localRotation, degrees, &Engine::Node::SetLocalEuler, &TransformView::SetRotation);
}
void TransformModel::SetLocalScale(Vector3 value) {
    Set(localScale, value, &Engine::Node::SetLocalScale, &TransformView::SetScale);
}

void TransformModel::Fields(Engine::FieldVisitor& visit) {
    LabelledModel::Fields(visit);
    Member(visit, "LocalPosition", localPosition, [this](Vector3 saved) { SetLocalPosition(saved); });
    Member(visit, "LocalRotation", localRotation, [this](Vector3 saved) { SetLocalRotation(saved); });
    Member(visit, "LocalScale", localScale, [this](Vector3 saved) { SetLocalScale(saved); });
}

}  // namespace UaMenu::V2
