#pragma once

#include <memory>

#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiText.h"
#include "game/ProposalEvents.h"
#include "game/player/LoopedInvokeTimer.h"
#include "presentation/screens/ScreenInterfaces.h"

namespace Trazzle {

class MansionProposeController;
class UiMansion;

// The mansion in the main menu, floor by floor as the player has furnished it. The first time it presses itself.
class UiMansionPropose final : public Engine::Listener, public IButtonsHolder, public TutorialProposeEvents {
public:
    void Initialize();
    // Ends also a propose that is under way: nothing stays locked.
    void Deinitialize();
    void InitializeButtons() override;
    void ForceProposeWithMenuShow();

    void Fields(Engine::FieldVisitor& visit);

private:
    void Refresh();
    void RefreshAlert();
    void MansionButton_OnClick();
    void MansionButton_OnClickTutorialShow();
    static void Propose(const Engine::Action<UiMansion&>& onShow);

    Engine::Routine ForceProposeRoutine();
    void Darken();
    void TapForTutorial();
    void EndForcePropose();

    Engine::Ref<Engine::Node> availableVisualButtonRoot;
    Engine::Ref<Engine::Node> unavailableVisualButtonRoot;
    Engine::Ref<Engine::UiImage> fadeImage;
    Engine::Ref<Engine::Node> alertImage;
    Engine::Ref<Engine::Button> mansionButton;
    std::vector<Engine::Ref<Engine::Node>> finishedFloors;  // the lowest first
    Engine::Ref<Engine::UiText> finishedText;

    Engine::Ref<Engine::Canvas> tutorialCanvas;  // lifts the button above the darkness
    Engine::RoutineHandle mansionForceProposeRoutile;
    std::unique_ptr<LoopedInvokeTimer> alertRefreshTimer;
};

}  // namespace Trazzle
