/*
 * Drives the menu's two buttons for the event, a card and a small picture. The shared base handles
 * the press and the refresh: a refresh finds the mode and hands it to ShowMode, where the concrete
 * button looks up its own art and passes the sprite back to ShowPicture. Whether the event runs
 * and whether the preview is still due is asked of the controller anew, so no copy of it can grow
 * stale here.
 */
#include "liveops/aiming/UiBoltwingPropose.h"

#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Ui::UiScreenManager;

static const Engine::ComponentClass<UiBoltwingPropose> large("UiBoltwingPropose");
static const Engine::ComponentClass<UiBoltwingSmallPropose> small("UiBoltwingSmallPropose");

void UiBoltwingProposeBase::Fields(Engine::FieldVisitor& visit) {
    UiLiveOpsPropose::Fields(visit);
    FIELDS(activeModeImage, reloadmodeImage, idleEffect);
}

BoltwingProposeController& UiBoltwingProposeBase::Controller() const { return Proposals().BoltwingProposeController(); }
LiveOpsProposeController& UiBoltwingProposeBase::LiveOpsProposeController() const { return Controller(); }

void UiBoltwingProposeBase::Initialize() {
    // Must come before the base sets itself up, so that a completed event is already finished by
    // then.
    Controller().FinishIfCompleted();
    UiLiveOpsPropose::Initialize();
}

void UiBoltwingProposeBase::Deinitialize() {
    UiLiveOpsPropose::Deinitialize();
    idleEffect.StopEffect();
}

bool UiBoltwingProposeBase::ShouldDestroyTutorialCanvasAfterClick() const {
    return Controller().ShouldShowPreviewScreen();
}

void UiBoltwingProposeBase::OnClickOpenButton(bool) {
    // The flag is cleared only after the preview has been requested, and the next press then falls
    // through to the map.
    if (Controller().ShouldShowPreviewScreen()) {
        const auto lighten = [this](AnimatorView&) { SetFadeEnabled(false); };
        UiScreenManager::Instance()->ShowScreen(ScreenType::BoltwingPreview, {this, lighten});
        Controller().SetShouldShowPreviewScreen(false);
        return;
    }
    buttons.End();
    // Runs from within the transition: the menu and the level go before the map comes. It captures
    // nothing, so it does not need this button to be alive.
    const auto open = [] {
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::MainMenu);
        LevelsManager::Instance()->UnloadLevel();
        UiScreenManager::Instance()->ShowScreen(ScreenType::BoltwingMap);
    };
    FromLevelToLevel::PlayTransition(open);
}

// What it shows

void UiBoltwingProposeBase::OnShouldRefreshVisual() {
    UiLiveOpsPropose::OnShouldRefreshVisual();
    const BoltwingProposeController& controller = Controller();
    const GameMode mode = controller.LiveOpsGameMode();
    // Without a running event the controller's mode is only where the search for the next one
    // starts.
    ShowMode(controller.IsActive() ? mode : controller.FindNextGameModeToPlay(mode));
}

void UiBoltwingProposeBase::ShowPicture(Engine::Sprite* sprite) {
    for (Engine::UiImage* image : {activeModeImage.Get(), reloadmodeImage.Get()}) {
        // A button may have just one of the two pictures.
        if (!image) continue;
        image->SetPicture(sprite);
        image->SetNativeSize();
    }
}

void UiBoltwingProposeBase::SortPicture(int order) {
    Engine::Canvas* canvas = activeModeImage->Get<Engine::Canvas>();
    if (canvas) canvas->SetSortingOrder(order);
}

void UiBoltwingProposeBase::OnPreForcePropose() {
    UiLiveOpsPropose::OnPreForcePropose();
    SortPicture(ProposeSortingOrder + 1);
}

void UiBoltwingProposeBase::OnPostForcePropose() {
    // Undoes the raised order before the base does its part, the mirror of OnPreForcePropose.
    SortPicture(22);
    UiLiveOpsPropose::OnPostForcePropose();
}

void UiBoltwingPropose::Fields(Engine::FieldVisitor& visit) {
    UiBoltwingProposeBase::Fields(visit);
    FIELDS(descriptionText);
}

void UiBoltwingPropose::ShowMode(GameMode mode) {
    const BoltwingVisualSettings& settings = Controller().VisualSettings();
    ShowPicture(settings.FindGameModeSprite(mode));
    descriptionText->SetTerm(settings.FindUiMenuText(mode));
    idleEffect.SetFxKey(settings.FindMenuIdleFx(mode));
    // Stopped and created again on each refresh, so that the effect plays with the key just set.
    idleEffect.StopEffect();
    idleEffect.CreateAndPlayEffect();
}

bool UiBoltwingSmallPropose::ShouldShowProposalRoot() const {
    // The card can announce the next mode between events; this one asks for a running event as
    // well.
    return UiLiveOpsPropose::ShouldShowProposalRoot() && Controller().IsActive();
}

void UiBoltwingSmallPropose::ShowMode(GameMode mode) {
    ShowPicture(Controller().VisualSettings().FindGameModeSmallSprite(mode));
}

}  // namespace Trazzle
