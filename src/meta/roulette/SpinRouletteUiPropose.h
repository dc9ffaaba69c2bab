#pragma once

#include "game/ProposalEvents.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Engine {
class UiImage;
}

namespace Trazzle {

namespace Ui {
class UiMainMenuScreen;
}

// The roulette's button in the main menu.
// PROVISIONAL: it is not there yet; nothing raises these events.
class SpinRouletteUiPropose : public IButtonsHolder, public TutorialProposeEvents {
public:
    void Initialize(Ui::UiMainMenuScreen&, Engine::UiImage&) {}
    void Deinitialize() {}
    bool CanProposeTutorial() const { return false; }
    void ProposeTutorial() {}
};

}  // namespace Trazzle
