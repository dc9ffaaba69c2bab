/*
 * Puts the builder's buttons and unlock panel over the scene and passes clicks and touches on as
 * BuilderEvents. The service answers a click with a request, and the request handlers here show
 * the one button that fits. A separate component pairs up the touches. The service's Mode is read
 * when the screen is enabled and when it hides, so it has to be set before either.
 */
#include "uikit/builder/BuilderScreen.h"

#include "engine/animation/Tweens.h"
#include "uikit/builder/BuilderDecorations.h"
#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<BuilderScreen> screen("BuilderScreen");
static const Engine::ComponentClass<BuilderScreenTouchZone> zone("BuilderScreenTouchZone");
static const Engine::ComponentClass<BuilderButton> entrance("BuilderButton");

void BuilderScreen::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(continueButtonCanvasGroup, continueButton, closeButton, unlockPanel, newTrophyUnlockPanel);
}

void BuilderScreen::OnEnabled() {
    UiScreen::OnEnabled();
    const auto service = BuilderService::Service();
    BuilderEvents& events = service->Events();
    listening.To(continueButton->OnClick, this, &BuilderScreen::ContinueButton_OnClick);
    listening.To(closeButton->OnClick, this, [&events] { events.ClickClose(); });
    listening.To(events.ContinueButtonRequested, this, &BuilderScreen::Events_OnContinueButtonRequested);
    listening.To(events.CloseButtonRequested, this, &BuilderScreen::Events_OnCloseButtonRequested);
    listening.To(events.ItemUnlockPanelRequested, this, &BuilderScreen::Events_OnItemUnlockPanelRequested);
    // Both buttons start hidden and wait for a request, so StartFreeLook raises RequestCloseButton
    // only after ShowScreen.
    continueButtonCanvasGroup->Owner().SetActive(false);
    closeButton->Owner().SetActive(false);
    unlockPanel->Hide(false);
    Get<BuilderDecorations>()->SetActive(service->Mode() == BuilderMode::FreeLook);
}

void BuilderScreen::OnDestroyed() {
    Tweens::Kill(continueButtonCanvasGroup.Get());
    UiScreen::OnDestroyed();
}

// It also hides to be shown anew, for a free look at what was just built.
void BuilderScreen::OnHide() {
    UiScreen::OnHide();
    const auto service = BuilderService::Service();
    // Exit sets the mode to None before it hides the screen. StartFreeLook sets FreeLook before it
    // shows the screen again, so that hiding raises nothing and the service keeps its tutorial
    // listeners.
    if (service->Mode() == BuilderMode::None) service->Events().PrepareHide();
}

void BuilderScreen::Events_OnContinueButtonRequested() {
    closeButton->Owner().SetActive(false);
    ShowContinueButton();
}

void BuilderScreen::ShowContinueButton() {
    continueButtonCanvasGroup->Owner().SetActive(true);
    continueButtonCanvasGroup->SetAlpha(0);
    Tweens::Fade(*continueButtonCanvasGroup, 1, 0.3f).Unscaled();
}

void BuilderScreen::ContinueButton_OnClick() {
    // Hidden before the click goes out, because the click reaches BuilderService::Exit, which may
    // start the next presentation within this call.
    continueButtonCanvasGroup->Owner().SetActive(false);
    BuilderService::Service()->Events().ClickContinue();
}

void BuilderScreen::Events_OnCloseButtonRequested() {
    Tweens::Kill(continueButtonCanvasGroup.Get());
    continueButtonCanvasGroup->Owner().SetActive(false);
    closeButton->Owner().SetActive(true);
}

void BuilderScreen::Events_OnItemUnlockPanelRequested(const std::string& itemId) {
    unlockPanel->Show();
    unlockPanel->SetItemId(itemId);
    // Listened to for each request and dropped in UnlockPanel_OnFinished, or the next item would
    // get the handler twice.
    listening.To(unlockPanel->Finished, this, &BuilderScreen::UnlockPanel_OnFinished);
}

void BuilderScreen::UnlockPanel_OnFinished(BuilderUnlockPanel& panel) {
    listening.NoMoreTo(panel.Finished);
    panel.Hide(true);
}

// The touch zone

void BuilderScreenTouchZone::OnEnabled() {
    using enum Engine::PointerEventType;
    listening.To(touchZoneEventTrigger->On(PointerDown), this, [this](Engine::PointerEventData&) { BeginTouch(); });
    listening.To(touchZoneEventTrigger->On(PointerUp), this, [this](Engine::PointerEventData&) { EndTouch(); });
}

void BuilderScreenTouchZone::BeginTouch() {
    // Only a change of isTouching raises an event: down, down, up, up gives one BeginTouch, and
    // one EndTouch at the first up.
    if (!std::exchange(isTouching, true)) BuilderService::Service()->Events().BeginTouch();
}
void BuilderScreenTouchZone::EndTouch() {
    // OnDisabled comes here too, so a zone disabled under a finger still ends its touch.
    if (std::exchange(isTouching, false)) BuilderService::Service()->Events().EndTouch();
}

// The entrance

void BuilderButton::OnEnabled() {
    const auto service = BuilderService::Service();
    notificationIcon->Owner().SetActive(service && service->DecorService().IsNewObjects());
}

}  // namespace Modules::UiKit::Builder
