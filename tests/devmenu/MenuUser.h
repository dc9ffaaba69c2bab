#pragma once

#include "devmenu/menu/DevContent.h"
#include "engine/input/Input.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"

// Uses the widgets of the open menu as somebody at a desk does: by the keyboard.
struct MenuUser {
    using Key = Engine::KeyCode;

    static UaMenu::V2::DevContent& Menu() { return UaMenu::V2::DevContent::Instance(); }
    // In the order in which they came into the menu.
    static UaMenu::V2::WidgetModel& Widget(size_t index) { return *Menu().Widgets().at(index); }
    template <class T>
    static T& Widget(size_t index) {
        return dynamic_cast<T&>(Widget(index));
    }

    static void Press(Key key) {
        Engine::Input::FeedKey(key, true);
        Engine::Input::FeedKey(key, false);
        PassFrame();
        PassFrame();
    }
    static void Type(Engine::InputField& field, const std::string& text) {
        Select(field.Owner());
        while (!field.Text().empty()) Press(Key::Backspace);
        Engine::Input::FeedText(text);
        Press(Key::Return);
    }
    // Presses what can be pressed, types a text, and takes the next step of a list or slider.
    static void Use(Engine::Node& control, const std::string& text = "") {
        if (auto* field = control.Get<Engine::InputField>()) return Type(*field, text);
        Select(control);
        const bool isStepped = control.Get<Engine::Dropdown>() || control.Get<Engine::Slider>();
        Press(isStepped ? Key::RightArrow : Key::Return);
    }
    static void Use(size_t index, const std::string& text = "") {
        Engine::Node& view = Widget(index).widgetInstance->Owner();
        for (int tab = 0; tab < 10 && !view.IsActive(); ++tab) Menu().Tabs().SetSelectedTab(tab);
        ASSERT_TRUE(view.IsActive()) << "widget " << index;
        auto* control = view.GetBelow<Engine::Selectable>();
        ASSERT_TRUE(control) << "widget " << index;
        Use(control->Owner(), text);
    }

private:
    // The game locks all input now and then, for some seconds at most.
    static void Select(Engine::Node& node) {
        for (int frame = 0; frame < 600 && !Engine::EventSystem::Current(); ++frame) PassFrame();
        Engine::EventSystem::Current()->Select(&node);
    }
    static void PassFrame() {
        Engine::Clock::Advance(1.0 / 60);
        Engine::FrameLoop::RunFrame();
    }
};
