#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "engine/ui/UiText.h"

namespace UaMenu::V2 {

class WidgetModel;

// What a widget looks like. Shows its model, and turns what the developer does into changes of it.
class WidgetView : public Engine::Component {
public:
    // Once, when the widget comes into the menu.
    virtual void Init(WidgetModel& model) = 0;
    // Of the label, if that has an outline.
    virtual void SetOutline(Engine::Color color, Engine::Vector2 distance);
    void ShowLabel(const std::string& text) {
        shownLabel = text;
        if (label) Explain(text, *label);
    }
    // In the language that the game speaks by now.
    void RefreshLabel() {
        if (!shownLabel.empty()) ShowLabel(shownLabel);
    }
    // Shows the text, with what it means for whoever reads no Russian.
    static void Explain(const std::string& text, Engine::UiText& place);

    // Overrides call it first.
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(label); }

protected:
    // Templates may do without a text.
    static void ShowText(const Engine::Ref<Engine::UiText>& place, const std::string& text) {
        if (place) place->SetText(text);
    }

    Engine::Ref<Engine::UiText> label;

private:
    std::string shownLabel;
};

// What a widget holds. Content makes it, sets its callbacks and hands it to the menu, which gives it a view. Only from
// then on does a new value tell anybody.
class WidgetModel : public Engine::Tracked {
public:
    std::string id;  // its name in the save file; the menu makes one up when it is empty
    Engine::Ref<WidgetView> widgetInstance;
    // After the kind's own callbacks.
    Engine::Event<> onWidgetValueChanged;

    bool ShouldBeSerialized() const { return shouldBeSerialized; }
    void SetShouldBeSerialized(bool value) { shouldBeSerialized = value; }

    // After its saved values have come back.
    virtual void OnDataPopulated() {}
    // What is saved of it. Read values go through the setters, as if the developer had changed them.
    virtual void Fields(Engine::FieldVisitor&) {}

protected:
    explicit WidgetModel(bool shouldBeSerialized = true) : shouldBeSerialized(shouldBeSerialized) {}

    template <class T, class Set>
    static void Member(Engine::FieldVisitor& visit, std::string_view name, T value, Set set) {
        visit(name, value);
        if (visit.IsReading()) set(std::move(value));
    }

private:
    bool shouldBeSerialized;
};

// Has a label, and a view of the given class.
template <class View>
class LabelledModel : public WidgetModel {
public:
    using WidgetModel::WidgetModel;

    const std::string& Label() const { return label; }
    void SetLabel(std::string text) {
        label = std::move(text);
        if (View* view = BoundView()) view->ShowLabel(label);
    }

    void Fields(Engine::FieldVisitor& visit) override {
        Member(visit, "Label", label, [this](std::string text) { SetLabel(std::move(text)); });
    }

protected:
    // Nothing while there is none, or one of another kind.
    View* BoundView() const { return dynamic_cast<View*>(widgetInstance.Get()); }

private:
    std::string label;
};

template <class T>
bool IsSameValue(const T& a, const T& b) {
    if constexpr (requires { Engine::Approximately(a, b); } && !std::is_arithmetic_v<T>) {
        return Engine::Approximately(a, b);
    } else {
        return a == b;
    }
}

// Has a value, which its view shows.
template <class View, class T>
class ValueModel : public LabelledModel<View> {
public:
    Engine::Action<T> onChange;

    const T& Value() const { return value; }
    void SetValue(T newValue) {
        if (IsSameValue(value, newValue)) return;
        value = std::move(newValue);
        View* view = this->BoundView();
        if (!view) return;
        view->ShowValue(value);
        onChange(value);
        this->onWidgetValueChanged.Raise();
    }

    void Fields(Engine::FieldVisitor& visit) override {
        LabelledModel<View>::Fields(visit);
        this->Member(visit, "Value", value, [this](T saved) { SetValue(std::move(saved)); });
    }

protected:
    explicit ValueModel(T value = T()) : value(std::move(value)) {}

private:
    T value;
};

}  // namespace UaMenu::V2
