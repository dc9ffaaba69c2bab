#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiText.h"
#include "game/ProposalEvents.h"
#include "meta/rewards/UiHudTop.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {

class SpinRouletteController;

// The wheel in the main menu, with a badge while a free turn is waiting. When the player may spin for the first time,
// it presses itself.
class SpinRouletteUiPropose final : public Engine::Listener, public IButtonsHolder, public TutorialProposeEvents {
public:
    void Initialize(Ui::IHudTopHolder& mainMenuScreen, Engine::UiImage& fadeImage);
    // Ends also a tutorial that is under way.
    void Deinitialize();
    void InitializeButtons() override;

    static bool WasProposalTutorialShown();
    bool CanProposeTutorial() const;
    void ProposeTutorial();
    void Propose();

    void Fields(Engine::FieldVisitor& visit) { FIELDS(button, freeAvailableRoot, restButton, restText); }

private:
    void Refresh();
    void Button_OnClick();

    Engine::Routine TutorialRoutine();
    void Darken();
    void EndTutorial();

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Node> freeAvailableRoot;
    Engine::Ref<Engine::Button> restButton;  // lies over the wheel until the player may spin
    Engine::Ref<Engine::UiText> restText;    // when that will be
    Engine::Ref<Engine::UiImage> fadeImage;
    Engine::Ref<Ui::IHudTopHolder> mainMenuScreen;
    Engine::RoutineHandle tutorial;
    Engine::Ref<Engine::Canvas> overlay;  // lifts the button above the darkness
};

}  // namespace Trazzle
