#pragma once

#include "engine/ui/Canvas.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

// A menu shows the player a button, lifted out of the darkness, and presses it for him. While a window lies over the
// menu the button stays below, and the window can be used; the lesson goes on when it is closed.
//
//     for (float left = 0.5f; left > 0; left -= lesson.Seconds()) co_await Engine::NextFrame();
class MenuLesson {
public:
    // The holder has locked the input.
    MenuLesson(const Engine::Tracked* holder, Engine::Canvas* lifted);

    // Since the last frame, in real time; none under a window.
    float Seconds();

private:
    bool IsCovered() const;

    Engine::Ref<const Engine::Tracked> holder;
    Engine::Ref<Engine::Canvas> lifted;
    Engine::Ref<AnimatorScreen> menu;
    bool wasCovered = false;
};

}  // namespace Trazzle
