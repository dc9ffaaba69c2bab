/*
 * Runs the steps of a presentation strictly one after the other. The sequence listens to the
 * current step's Completed event and starts the next one from the handler. Most steps start
 * something through BuilderEvents, an animator or a panel, and complete when its end is reported.
 * A sequence is filled, run once and disposed; disposal goes to every step, so a step's Dispose
 * has to work before, during and after its Run.
 */
#include "uikit/builder/BuilderSequence.h"

#include <stdexcept>

#include "core/ext/SceneExtensions.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/NewTrophyUnlockPanel.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/LocationLockVisual.h"
#include "uikit/builder/scene/TrophyRoots.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

namespace {

BuilderEvents& Events() { return BuilderService::Service()->Events(); }

}  // namespace

// The flag is not reset, so a finished sequence refuses new steps and a second Run as well.
void BuilderSequence::AssertNotRunning() const {
    if (hasRunStarted) throw std::logic_error("The sequence has run already");
}

void BuilderSequence::AddStep(std::shared_ptr<BuilderSequenceStepBase> step) {
    AssertNotRunning();
    steps.push_back(std::move(step));
}

void BuilderSequence::AddStep(Engine::Action<> action) {
    AddStep(std::make_shared<ActionSequenceStep>(std::move(action)));
}

void BuilderSequence::Run() {
    AssertNotRunning();
    hasRunStarted = true;
    RunStep();
}

void BuilderSequence::RunStep() {
    // at() throws std::out_of_range when the sequence has no steps.
    BuilderSequenceStepBase& step = *steps.at(stepIndex);
    // Must come before Run: an ActionSequenceStep completes inside it, and the event would be
    // missed.
    listening.To(step.Completed, this, &BuilderSequence::Step_OnCompleted);
    step.Run();
}

void BuilderSequence::Step_OnCompleted(BuilderSequenceStepBase& step) {
    listening.NoMoreTo(step.Completed);
    // With three steps the index goes 0, 1, 2 and stops at 3. Steps that complete at once nest
    // their calls here instead of returning first.
    if (++stepIndex < steps.size()) RunStep();
}

void BuilderSequence::Dispose() {
    // Stops listening first, so that nothing a step does while it is disposed can start the next
    // one.
    StopListening();
    for (const auto& step : steps) step->Dispose();
}

// Steps

void ActionSequenceStep::Run() {
    action();
    FireCompletedEvent();
}

void MoveCameraSequenceStep::Run() {
    listening.To(Events().CameraMoveFinished, this, &MoveCameraSequenceStep::Events_OnCameraMoveFinished);
    Events().StartCameraMove(cameraMoveStartInfo);
}

void MoveCameraSequenceStep::Events_OnCameraMoveFinished() {
    // The event is shared by all camera steps. Still listening, this step would complete again
    // when the next move ends.
    StopListening();
    FireCompletedEvent();
}

ShowNewLocationSequenceStep::ShowNewLocationSequenceStep(LocationController& newLocation) : newLocation(&newLocation) {}

void ShowNewLocationSequenceStep::Run() {
    listening.To(Events().CameraMoveFinished, this, &ShowNewLocationSequenceStep::Events_OnCameraMoveFinished);
    Events().StartCameraMove(BuilderEvents::CameraMoveStartInfo(*newLocation->CameraAnchor()));
}

void ShowNewLocationSequenceStep::Events_OnCameraMoveFinished() {
    StopListening();
    LocationLockVisual* visual = newLocation->GetLockVisual();
    // A location without a lock visual has nothing to animate and goes straight to its own
    // unlocking.
    if (!visual) return ShowLocation();
    visual->UnlockAnimated().Call(this, &ShowNewLocationSequenceStep::ShowLocation);
}

void ShowNewLocationSequenceStep::ShowLocation() {
    listening.To(Events().LocationVisualUnlockFinished, this,
                 [this](const std::string&) { Events_OnLocationVisualUnlockFinished(); });
    Events().StartUnlockLocationVisual(newLocation->LocationId());
}

void ShowNewLocationSequenceStep::Events_OnLocationVisualUnlockFinished() {
    StopListening();
    // Tells Dispose that the location already looks open.
    isShown = true;
    FireCompletedEvent();
}

// The location was opened when the presentation was made, so nobody shows it later.
void ShowNewLocationSequenceStep::Dispose() {
    StopListening();
    // False means not locked, just as CreateBuilder passes !IsLocationUnlocked. The exchange makes
    // a second Dispose leave the location alone.
    if (!std::exchange(isShown, true) && newLocation) newLocation->InitializeLockedState(false);
}

PlaceNewTrophySequenceStep::PlaceNewTrophySequenceStep(TrophyRoots& trophyRoots, std::string trophyType)
    : trophyRoots(&trophyRoots), trophyType(std::move(trophyType)) {
    // The parameter hides the member of the same name and has been moved from, hence
    // this->trophyType below. The trophy is made here and not in Run, so that Dispose can place it
    // even if the step's turn never came.
    const TrophiesService& trophies = BuilderService::Service()->TrophiesService();
    const int level = trophies.GetLevelTrophy(this->trophyType);
    Engine::Node& trophy = Engine::Instantiate(*trophies.GetBlueprintTrophy(this->trophyType, level),
                                               BuilderController::Instance()->GameRoot());
    newTrophyAnimator = &trophy.Add<TrophyAnimator>();
    trophy.SetActive(false);
}

// Runs a second time when a step that has run is disposed, so it must bear repeating with the same
// trophy.
void PlaceNewTrophySequenceStep::Place() {
    Engine::Node& trophy = newTrophyAnimator->Owner();
    trophy.SetActive(true);
    trophyRoots->ReplaceTrophy(trophyType, trophy);
    General::KilnClassesExtension::LocalReset(trophy);
}

void PlaceNewTrophySequenceStep::Run() {
    // Comes first: TryShowNewTrophyUnlock skips a type whose two levels are equal, so a
    // presentation cut short after this point is not repeated. One disposed before Run puts the
    // trophy up but leaves it to be presented.
    BuilderService::Service()->TrophiesService().EqualizeLevelTrophy(trophyType);
    Place();
    listening.To(newTrophyAnimator->AppearanceExit, this,
                 [this](TrophyAnimator&) { NewTrophyAnimator_OnAppearanceExit(); });
    newTrophyAnimator->RunAppearanceToIdle();
    Events().AppearTrophy();
    trophyRoots->PlaySpawnVfx(trophyType);
}

void PlaceNewTrophySequenceStep::NewTrophyAnimator_OnAppearanceExit() {
    StopListening();
    FireCompletedEvent();
}

void PlaceNewTrophySequenceStep::Dispose() {
    StopListening();
    if (!newTrophyAnimator || !trophyRoots) return;
    Place();
    newTrophyAnimator->RunIdle();
}

void TrophyUnlockPanelSequenceStep::Run() {
    panel = NewTrophyUnlockPanel::Create(trophyType);
    // Without a panel there is nobody to press continue, and the sequence would stop here.
    if (!panel) return FireCompletedEvent();
    listening.To(panel->Continue, this, [this](NewTrophyUnlockPanel&) { Panel_OnContinue(); });
    panel->Show();
}

void TrophyUnlockPanelSequenceStep::Panel_OnContinue() {
    StopListening();
    // The panel is destroyed once it has hidden, and before the next step starts.
    panel->Hide({this, [this](NewTrophyUnlockPanel&) {
                     DisposePanel();
                     FireCompletedEvent();
                 }});
}

void TrophyUnlockPanelSequenceStep::DisposePanel() {
    StopListening();
    if (panel) panel->Owner().Destroy();
    panel = nullptr;
}

void WaitForItemUnlockSequenceStep::Run() {
    // Listens from its turn on, with no time limit: an unlock raised earlier does not count.
    listening.To(Events().ItemUnlocked, this,
                 [this](const BuilderEvents::ItemUnlockInfo&) { Events_OnItemUnlocked(); });
}

void WaitForItemUnlockSequenceStep::Events_OnItemUnlocked() {
    StopListening();
    FireCompletedEvent();
}

void WaitForTimeSequenceStep::Run() {
    // The step itself is the id, by which Dispose finds the wait and kills it before it can call a
    // step that is gone.
    Tweens::Wait(timeToWaitFor).Unscaled().Id(this).OnComplete(this, &WaitForTimeSequenceStep::FireCompletedEvent);
}

void WaitForTimeSequenceStep::Dispose() { Tweens::Kill(this); }

DestroyZeroBuildingSequenceStep::DestroyZeroBuildingSequenceStep(ItemGroup& itemGroup) : itemGroup(&itemGroup) {}

void DestroyZeroBuildingSequenceStep::Run() {
    itemGroup->PlayZeroBuildingDestroying({this, &DestroyZeroBuildingSequenceStep::FireCompletedEvent});
}

// What was only looked at goes, and the place is as it was. What was built stands there, and may be moving.
void DestroyZeroBuildingSequenceStep::Dispose() {
    const BuilderUnlockService& unlocks = BuilderService::Service()->UnlockService();
    // An empty id means that no variant has been unlocked, so the preview is taken back.
    if (itemGroup && unlocks.GetUnlockedVariantId(itemGroup->ItemId()).empty())
        itemGroup->TryShowVariantImmediately({});
}

}  // namespace Modules::UiKit::Builder
