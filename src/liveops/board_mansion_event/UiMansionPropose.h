#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// PROVISIONAL: the mansion's button in the main menu is not there yet; nothing raises these events.
class UiMansionPropose {
public:
    // Each with the controller concerned, while the player is led to the proposal.
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeStarted;
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeFinished;
};

}  // namespace Trazzle
