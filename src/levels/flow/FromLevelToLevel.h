#pragma once

#include "engine/base/Action.h"

namespace Trazzle {

// The cover under which one level turns into the next. Whoever plays it changes the level in between.
struct FromLevelToLevel {
    static void PlayTransition(const Engine::Action<>& onShowed = nullptr, const Engine::Action<>& onHided = nullptr);
    // Between two stages of a level the cover says nothing.
    static void PlayStageTransition(const Engine::Action<>& onShowed);
    // To the menu, from whatever is there.
    static void PlayToMenu();
    static void Show(const Engine::Action<>& onShowed);
    static void Hide(const Engine::Action<>& onHided);
};

}  // namespace Trazzle
