#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// PROVISIONAL: the buttons of the main menu that propose something are not there yet; nothing raises these events.
class UiProposal {
public:
    // Each with the controller concerned, while the player is led to the proposal.
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeStarted;
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeFinished;
};

}  // namespace Trazzle
