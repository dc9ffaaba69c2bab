#pragma once

#include "EngineTest.h"
#include "engine/render/Graphics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiImage.h"

// A canvas of 1242 x 2208 units in a small window, and a finger. Places are in units from the middle.
class UiTest : public EngineTest {
protected:
    UiTest() {
        Engine::Graphics::Resize(207, 368);
        Engine::Node& eye = Engine::Node::Create("eye");
        camera = &eye.Add<Engine::Camera>();
        Engine::Node& node = Engine::Node::Create("canvas");
        node.Add<Engine::RectTransform>();
        canvas = &node.Add<Engine::Canvas>();
        canvas->SetViewCamera(camera);
        node.Add<Engine::GraphicRaycaster>();
        system = &Engine::Node::Create("events").Add<Engine::EventSystem>();
    }

    static Engine::Node& Box(Engine::Node& parent, Engine::Vector2 place, Engine::Vector2 size) {
        Engine::Node& node = Engine::Node::Create("box", &parent);
        auto& rect = node.Add<Engine::RectTransform>();
        rect.SetAnchoredPosition(place);
        rect.SetSizeDelta(size);
        return node;
    }
    static Engine::Node& Picture(Engine::Node& parent, Engine::Vector2 place, Engine::Vector2 size) {
        Engine::Node& node = Box(parent, place, size);
        node.Add<Engine::UiImage>();
        return node;
    }

    static Engine::Vector2 ToWindow(Engine::Vector2 place) { return (place + Engine::Vector2(621, 1104)) / 6; }
    // Each takes a frame.
    void Press(Engine::Vector2 place) { Touch(place, Engine::TouchPhase::Began); }
    void MoveTo(Engine::Vector2 place) { Touch(place, Engine::TouchPhase::Moved); }
    void Lift() { Touch(finger, Engine::TouchPhase::Ended); }
    void Tap(Engine::Vector2 place) {
        Press(place);
        Lift();
    }
    void Swipe(Engine::Vector2 from, Engine::Vector2 to, int frames = 10) {
        Press(from);
        for (int i = 1; i <= frames; ++i)
            MoveTo(from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
    }

    Engine::Camera* camera;
    Engine::Canvas* canvas;
    Engine::EventSystem* system;

private:
    void Touch(Engine::Vector2 place, Engine::TouchPhase phase) {
        finger = place;
        Engine::Input::FeedTouch(0, phase, ToWindow(place));
        Frames(1);
    }
    Engine::Vector2 finger;
};
