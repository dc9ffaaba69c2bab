#pragma once

namespace Engine {

// Hooks the user interface into the frame.
class UiSystem {
public:
    static void Start();
    static void Stop();
};

}  // namespace Engine
