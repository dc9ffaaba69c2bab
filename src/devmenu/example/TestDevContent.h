#pragma once

#include "devmenu/menu/Compounds.h"
#include "devmenu/menu/WidgetGroup.h"
#include "devmenu/older/BaseDevContent.h"

// How pages are written, for both menus. Only the gallery shows them.
namespace UaMenu::Example {

// One widget of every kind. Their values outlast the run.
class TestDevContent final : public Engine::Component {
public:
    void SetObjectToTransform(Engine::Node* node) { objectToTransform = node; }

    void OnStart() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(objectToTransform); }

private:
    void AddSimpleWidgets();
    void AddInputs();
    void AddVectors();
    void AddGroup();
    void AddNullables();
    void NullableColor_OnChange() const;

    Engine::Ref<Engine::Node> objectToTransform;
    std::shared_ptr<V2::ColorModel> colorModel;
    std::unique_ptr<V2::NullableWidget<V2::InputModel>> nullableInput;
    std::unique_ptr<V2::NullableWidget<V2::ColorModel>> nullableColor;
};

// Jumps about, so that its trail shows.
class TrailMover final : public Engine::Component {
public:
    void OnStart() override { StartRoutine(Move(this)); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(delay, radius); }

private:
    static Engine::Routine Move(Engine::Ref<TrailMover> mover);

    float delay = 0.8f;
    float radius = 1.2f;
};

class Rotator final : public Engine::Component {
public:
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(speed); }

private:
    Engine::Vector3 speed;  // degrees in a second
};

}  // namespace UaMenu::Example

// The older menu, with its colour schemes only.
class TestCanvas final : public DevMenu::BaseDevContent {
public:
    TestCanvas() { AddColorSchemeWidget(); }
};

class ColorSchemeTestMain final : public Engine::Component {
public:
    void OnStart() override;

private:
    std::shared_ptr<TestCanvas> content;
};
