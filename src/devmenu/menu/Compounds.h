#pragma once

#include <array>

#include "devmenu/controls/ColorPicker.h"
#include "devmenu/menu/WidgetModel.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/InputField.h"

namespace UaMenu::V2 {

// Base of the views whose editor opens below the label.
class CollapsibleView : public WidgetView {
public:
    void SetEditorState(bool isOpen);
    void ToggleEditor();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> editorObject;
    float initialHeight = 0;  // of the whole widget, closed and open
    float expandedHeight = 0;
};

class ColorView final : public CollapsibleView {
public:
    void Init(WidgetModel& widget) override;
    void ShowValue(Engine::Color value) { colorPicker->SetCurrentColor(value); }
    void RevertColor();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<DevMenu::ColorPicker> colorPicker;
    Engine::Ref<Engine::Slider> alphaSlider;
    Engine::Ref<class ColorModel> model;
};

class ColorModel final : public ValueModel<ColorView, Engine::Color> {
public:
    ColorModel() : ValueModel(Engine::Color(0, 0, 0, 0)) {}
    // What the colour can be set back to.
    Engine::Color DefaultColor() const { return defaultColor; }
    void SetDefaultColor(Engine::Color value) { defaultColor = value; }
    bool IsCollapsed() const { return isCollapsed; }
    void SetIsCollapsed(bool value);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Color defaultColor{0, 0, 0, 0};
    bool isCollapsed = true;
};

template <class V>
class VectorModel;

// A field for each component. Pulling at the name of a component changes it, too.
template <class V>
class VectorView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void SetFieldsValues(V value);
    void ShowValue(V value) { SetFieldsValues(value); }
    void DropToDefault();
    void OnXDrag(Engine::PointerEventData& data) { Drag(0, data); }
    void OnYDrag(Engine::PointerEventData& data) { Drag(1, data); }
    void OnZDrag(Engine::PointerEventData& data) { Drag(2, data); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    static constexpr size_t count = sizeof(V) / sizeof(float);

    void CheckFields(const std::string&);
    void Drag(size_t component, const Engine::PointerEventData& data);

    float dragMultiplier = 0.5f;
    float dragStep = 1;
    std::array<Engine::Ref<Engine::InputField>, count> inputFields;  // x, y and z
    std::array<Engine::Ref<Engine::EventTrigger>, count> dragAreas;
    std::array<float, count> currentDrag{};
    Engine::Ref<VectorModel<V>> widget;
};
using Vector2View = VectorView<Engine::Vector2>;
using Vector3View = VectorView<Engine::Vector3>;

template <class V>
class VectorModel final : public ValueModel<VectorView<V>, V> {
public:
    V DefaultValue() const { return defaultValue; }
    void SetDefaultValue(V value) { defaultValue = value; }

    void Fields(Engine::FieldVisitor& visit) override {
        ValueModel<VectorView<V>, V>::Fields(visit);
        visit("DefaultValue", defaultValue);
    }

private:
    V defaultValue;
};
using Vector2Model = VectorModel<Engine::Vector2>;
using Vector3Model = VectorModel<Engine::Vector3>;

// Moves, turns and scales a node.
class TransformView final : public CollapsibleView {
public:
    void Init(WidgetModel& widget) override;
    void SetPosition(Engine::Vector3 value) { editors[0]->SetValue(value); }
    void SetRotation(Engine::Vector3 value) { editors[1]->SetValue(value); }
    void SetScale(Engine::Vector3 value) { editors[2]->SetValue(value); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Vector3View> positionView, rotationView, scaleView;
    std::array<std::shared_ptr<Vector3Model>, 3> editors;
};

class TransformModel final : public LabelledModel<TransformView> {
public:
    Engine::Action<> onChange;

    Engine::Node* Transform() const { return transform.Get(); }
    void SetTransform(Engine::Node& node);
    // Without a node to change they throw.
    Engine::Vector3 LocalPosition() const { return localPosition; }
    void SetLocalPosition(Engine::Vector3 value);
    Engine::Vector3 LocalRotation() const { return localRotation; }
    void SetLocalRotation(Engine::Vector3 degrees);
    Engine::Vector3 LocalScale() const { return localScale; }
    void SetLocalScale(Engine::Vector3 value);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Apply = void (Engine::Node::*)(Engine::Vector3);
    using Show = void (TransformView::*)(Engine::Vector3);
    void Set(Engine::Vector3& own, Engine::Vector3 value, Apply apply, Show show);

    Engine::Ref<Engine::Node> transform;
    Engine::Vector3 localPosition, localRotation, localScale;
};

}  // namespace UaMenu::V2
