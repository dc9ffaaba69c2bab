#pragma once

#include "game/ProposalEvents.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {

// The mansion's button in the main menu.
// PROVISIONAL: it is not there yet; nothing raises these events.
class UiMansionPropose : public IButtonsHolder, public TutorialProposeEvents {
public:
    void Initialize() {}
    void Deinitialize() {}
    void ForceProposeWithMenuShow() {}
};

}  // namespace Trazzle
