#include "liveops/UiLiveOpsPreviewScreen.h"

#include "core/store/CustomDebug.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/LiveOpsProposeController.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

using Ui::UiScreenManager;

void UiLiveOpsPreviewScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(closeButtons, openButton, timerText);
}

void UiLiveOpsPreviewScreen::Show() {
    AnimatorScreen::Show();
    LiveOpsProposeController& controller = GetController();
    controller.SetBeingIntroduced(true);
    eventChanges.To(controller.OnStarted, this, &UiLiveOpsPreviewScreen::Controller_OnLiveOpsStarted);
    eventChanges.To(controller.OnFinished, this, [this] { Hide(); });
    if (!timeLeftRefreshTimer) {
        timeLeftRefreshTimer =
            std::make_unique<LoopedInvokeTimer>(Engine::Action<>(this, &UiLiveOpsPreviewScreen::RefreshTimeLeft), 1);
    }
    timeLeftRefreshTimer->Start();
    RefreshVisual();
    RefreshTimeLeft();
    // The very first event is not to be missed.
    for (const auto& button : closeButtons) button->Owner().SetActive(controller.ShowsCount() != 1);
}

void UiLiveOpsPreviewScreen::Deinitialize() {
    eventChanges.End();
    if (timeLeftRefreshTimer) timeLeftRefreshTimer->Stop();
    AnimatorScreen::Deinitialize();
}

void UiLiveOpsPreviewScreen::InitializeButtons() {
    for (const auto& button : closeButtons) buttons.To(button->OnClick, this, [this] { Hide(); });
    buttons.To(openButton->OnClick, this, &UiLiveOpsPreviewScreen::OpenButton_OnClick);
}

void UiLiveOpsPreviewScreen::Controller_OnLiveOpsStarted() {
    RefreshTimeLeft();
    RefreshVisual();
}

void UiLiveOpsPreviewScreen::RefreshTimeLeft() {
    const LiveOpsProposeController& controller = GetController();
    if (timerText && controller.IsMechanicAvailable() && controller.IsEnoughLevelsFinished())
        timerText->SetText(controller.TimeUi());
}

void UiLiveOpsPreviewScreen::OpenButton_OnClick() {
    if (!GetController().IsEnoughLevelsFinished()) {
        return Modules::General::CustomDebug::LogError(
            "Live ops should not be available. Not enough levels finished. Ui proposal must be hide");
    }
    if (!GetController().IsActive()) return;
    End();
    const auto open = [this] {
        HideImmediately();
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::MainMenu);
        LevelsManager::Instance()->UnloadLevel();
        OnShouldShowLiveOpsScreen();
    };
    FromLevelToLevel::PlayTransition({this, open});
}

void UiLiveOpsPreviewScreen::End() {
    DeinitializeButtons();
    eventChanges.End();
    GetController().SetBeingIntroduced(false);
}

void UiLiveOpsPreviewScreen::Hide() {
    End();
    const auto leave = [this] {
        HideImmediately();
        LevelsManager::Instance()->OpenMenu();
    };
    FromLevelToLevel::PlayTransition({this, leave});
}

}  // namespace Trazzle
