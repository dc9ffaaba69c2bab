#include "screens/popups/ExitGamePopup.h"

#include "engine/Application.h"
#include "engine/base/Log.h"
#include "uikit/core/UiManager.h"

namespace Trazzle::Ui {

using Modules::UiKit::UiPopupType;

static const Engine::ComponentClass<ExitGamePopup> component("ExitGamePopup");

void ExitGamePopup::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    visit("hideButton", hideButton);
    visit("exitButton", exitButton);
}

void ExitGamePopup::ShowScreen() {
    const auto* manager = Modules::UiKit::UiManager::Instance();
    if (inst || !manager) return;
    Engine::Log::Info("ExitGamePopop to show");
    inst = manager->PopupManager().Show<ExitGamePopup>(UiPopupType::ExitGameScreen, nullptr, nullptr);
}

void ExitGamePopup::OnShow() {
    UiPopup::OnShow();
    exitButton->OnClick.Add(this, &ExitGamePopup::ExitButton_OnClick);
    hideButton->OnClick.Add(this, &ExitGamePopup::HideButton_OnClick);
}

void ExitGamePopup::OnHide() {
    exitButton->OnClick.Remove(this, &ExitGamePopup::ExitButton_OnClick);
    hideButton->OnClick.Remove(this, &ExitGamePopup::HideButton_OnClick);
    inst = nullptr;
    UiPopup::OnHide();
}

void ExitGamePopup::HideButton_OnClick() {
    Hide(nullptr, nullptr);
    Modules::UiKit::UiManager::Instance()->PopupManager().HideCurrent(nullptr, nullptr);
}

void ExitGamePopup::ExitButton_OnClick() { Engine::Application::Quit(); }

}  // namespace Trazzle::Ui
