#include "screens/level/IngameScreen.h"

#include "publisher/AD.h"
#include "screens/core/UiScreenManager.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<IngameScreen> component("IngameScreen");

void IngameScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    visit("baseData", baseData);
}

void IngameScreen::Initialize(Callback onShowEndCallback, Callback onHideEndCallback, Callback onShowBeginCallback,
                              Callback onHideBeginCallback) {
    AnimatorScreen::Initialize(std::move(onShowEndCallback), std::move(onHideEndCallback),
                               std::move(onShowBeginCallback), std::move(onHideBeginCallback));
    Qe::AD::CloseBanner();
    behaviour = std::make_shared<CommonBehaviour>(*this, baseData);
    behaviour->Initialize();
    if (!isUiEnabled) ChangeUiVisabilty(Owner(), false);
}

void IngameScreen::Show() {
    AnimatorScreen::Show();
    TJ::StageStart();
}

void IngameScreen::Deinitialize() {
    if (behaviour) behaviour->Deinitialize();
    AnimatorScreen::Deinitialize();
}

void IngameScreen::InitializeButtons() {
    if (behaviour) behaviour->InitializeButtons();
}

void IngameScreen::DeinitializeButtons() {
    if (behaviour) behaviour->DeinitializeButtons();
}

void IngameScreen::SetUiEnabled(bool value) {
    isUiEnabled = value;
    const auto* screen = UiScreenManager::Instance()->LoadedScreen<IngameScreen>(Trazzle::ScreenType::Ingame);
    if (screen) ChangeUiVisabilty(screen->Owner(), value);
}

void IngameScreen::ChangeUiVisabilty(const Engine::Node& screen, bool isEnabled) {
    const float alpha = isEnabled ? 1.0f : 0.0f;
    for (auto* image : screen.GetAllBelow<Engine::UiImage>(true)) image->SetAlpha(alpha);
    for (auto* text : screen.GetAllBelow<Engine::UiText>(true)) text->SetAlpha(alpha);
}

}  // namespace Trazzle::Ui
