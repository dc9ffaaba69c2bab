#pragma once

#include "engine/input/Input.h"
#include "presentation/input/EventChannels.h"

namespace Core {

// Keys as events. Only those with handlers are watched.
class InputKeys {
public:
    class KeyEvent final : public FilteredEvent<Engine::KeyCode> {
    public:
        using Test = bool (*)(Engine::KeyCode);

        explicit KeyEvent(Test test) : test(test) {}
        void Subscribe(Engine::KeyCode key, const Engine::Action<>& action);
        // Registers every watched key that is as it should be.
        void Poll();

    private:
        Test test;
    };

    static inline KeyEvent EventInputKey{&Engine::Input::IsHeld};
    static inline KeyEvent EventInputKeyDown{&Engine::Input::IsDown};
    static inline KeyEvent EventInputKeyUp{&Engine::Input::IsUp};

private:
    static void Poll(float);
};

}  // namespace Core
