#pragma once

#include "engine/base/Event.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {

// The mansion's button in the main menu.
// PROVISIONAL: it is not there yet; nothing raises these events.
class UiMansionPropose : public IButtonsHolder {
public:
    // Each with the controller concerned, while the player is led to the proposal.
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeStarted;
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeFinished;

    void Initialize() {}
    void Deinitialize() {}
    void ForceProposeWithMenuShow() {}
};

}  // namespace Trazzle
