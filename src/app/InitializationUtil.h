#pragma once

#include "engine/base/Event.h"

namespace Engine {
class Node;
}

namespace Trazzle {

// The two larger steps of the start-up.
class InitializationUtil {
public:
    // Registers the settings of the module services, and then the services one after another.
    static void Initialize(Engine::Action<> onInitialized, const Engine::Node& uiKitManagerBlueprint);

    // What levels and screens need, once the managers are there.
    static void InitializeIngame();
    static void DeinitializeIngame();
};

}  // namespace Trazzle
