#pragma once

#include <optional>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Tracked.h"

namespace Engine {
class EventSystem;
class Node;
struct PointerEventData;
}  // namespace Engine

namespace Trazzle {

// The user interface's events as the game sees them: who is under the finger, what is selected, and a lock for all
// input to it.
class EventSystemController {
public:
    static void SetupEventSystem(Engine::EventSystem* eventSystem);
    static bool HasEventSystem() { return static_cast<bool>(eventSystem); }
    static void EnableEventSystem();

    // Also true while anything is selected. The mouse is pointer -1.
    static bool IsPointerOverSceneNode(int pointerId = -1);
    // The same for a place where the pointer has been, in pixels.
    static bool IsPlaceOverSceneNode(Engine::Vector2 place);
    // So recently that a tap may be the second half of a double one.
    static bool HasJustClicked();
    // False without an event system.
    static bool SetSelectedSceneNode(Engine::Node* node);
    static std::optional<Engine::PointerEventData> CurrentPointerEventData();

    // Buttons and scroll views get no input while anybody holds the lock. A holder counts once, and no more once it is
    // destroyed.
    static void SetSystemEnabled(bool enable, const Engine::Ref<const Engine::Tracked>& target);

private:
    static inline Engine::Ref<Engine::EventSystem> eventSystem;
    static inline std::vector<Engine::Ref<const Engine::Tracked>> pauseSenders;
};

}  // namespace Trazzle
