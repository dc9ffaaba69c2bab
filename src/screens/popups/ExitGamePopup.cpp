/*
 * Asks whether to leave the game, with its own popup or the platform's dialog. The static inst
 * marks the one open popup: it blocks a second one and tells OnUpdate whether to pause. OnHide
 * lifts the pause and clears it, after which the question can be opened again.
 */
#include "screens/popups/ExitGamePopup.h"

#include "core/ioc/Services.h"
#include "engine/base/Log.h"
#include "engine/ui/EventSystem.h"
#include "game/GameManager.h"
#include "publisher/AD.h"
#include "publisher/sdk/Managers.h"
#include "services/advertising/IAdvertisingManager.h"
#include "uikit/core/UiManager.h"

namespace Trazzle::Ui {

using Modules::General::IAdvertisingManager;
using Modules::General::Services;
using Modules::UiKit::UiPopupType;

static const Engine::ComponentClass<ExitGamePopup> component("ExitGamePopup");

void ExitGamePopup::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(hideButton, exitButton);
}

void ExitGamePopup::ShowScreen() {
    const auto* manager = Modules::UiKit::UiManager::Instance();
    if (inst || !manager) return;
    Engine::Log::Info("ExitGamePopop to show");
    const Vq::PayManager& platform = Vq::PayManager::Instance();
    // No popup is made on this path, so inst stays empty and the game is not paused from here.
    if (platform.IsSupportExit()) return platform.OpenExitGame();
    inst = manager->PopupManager().Show<ExitGamePopup>(UiPopupType::ExitGameScreen, nullptr, nullptr);
}

// What keeps all touches from the player comes to its end first, since he could not answer before.
void ExitGamePopup::OnUpdate() {
    // After OnHide a late update must not pause the game again.
    if (inst != this) return;
    // The event system serves as the flag: the game is paused while there is one and released
    // while there is none, hence the call on each update.
    if (auto* game = GameManager::InstanceIfExist()) game->SetGamePaused(Engine::EventSystem::Current(), this);
}

void ExitGamePopup::OnShown() {
    UiPopup::OnShown();
    Qe::AD::OpenLoadMsg(1);
    // Without an advertising manager the question is simply shown without an ad.
    if (const auto advertising = Services::AdvertisingManager())
        advertising->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial, "exit_game");
    buttons.To(exitButton->OnClick, this, &ExitGamePopup::ExitButton_OnClick);
    buttons.To(hideButton->OnClick, this, &ExitGamePopup::HideButton_OnClick);
    exitButton->Owner().SetActive(true);
    hideButton->Owner().SetActive(true);
}

// May come twice, since the popup hides itself before the stack does.
void ExitGamePopup::OnHide() {
    Qe::AD::CloseLoadMsg();
    // Must pass the same object as OnUpdate, so that the pause is lifted for the one who asked for
    // it.
    if (auto* game = GameManager::InstanceIfExist()) game->SetGamePaused(false, this);
    inst = nullptr;
    UiPopup::OnHide();
}

void ExitGamePopup::HideButton_OnClick() {
    Hide(nullptr, nullptr);
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
}

void ExitGamePopup::ExitButton_OnClick() { Vq::ToolManager::Instance().ApplicationExit(); }

}  // namespace Trazzle::Ui
