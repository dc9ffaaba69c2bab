#pragma once

#include "engine/input/KeyCode.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/RectTransform.h"

namespace DevMenu {

// Controls need one; it is made when the scene has none.
void EnsureEventSystem(const Engine::Node* blueprint, Engine::Node* parent = nullptr);

// Both menus by the keyboard: the up and down arrows and Tab go from control to control, left and right change a slider
// or a list, Return presses a button. The column follows.
class MenuKeys final : public Engine::Component {
public:
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(frameBlueprint); }

private:
    void Input_OnKey(Engine::KeyCode key);
    void Go(int step);
    void Change(int step);

    Engine::Ref<Engine::Node> frameBlueprint;  // put around the control that has the keyboard
    Engine::Ref<Engine::Node> frame;
};

}  // namespace DevMenu

namespace UaMenu::V2 {

namespace Helpers {

// Keeps its rectangle within what no notch cuts off.
class SafeArea final : public Engine::Component {
public:
    void OnCreated() override { Refresh(); }
    void OnUpdate() override { Refresh(); }

private:
    void Refresh();

    Engine::Rect lastSafeArea;
};

}  // namespace Helpers

// Pulls the lower edge of a rectangle. It always leaves a part of it on the screen.
class AnchorResizeHandle final : public Engine::Component, public Engine::IDragHandler {
public:
    void OnDrag(Engine::PointerEventData& data) override;
    void Fields(Engine::FieldVisitor& visit) override { visit("rectTransform", resized); }

private:
    static constexpr float highestEdge = 0.75f;  // as a share of the screen

    Engine::Ref<Engine::RectTransform> resized;
};

}  // namespace UaMenu::V2
