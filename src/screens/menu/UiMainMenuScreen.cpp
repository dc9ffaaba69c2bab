#include "screens/menu/UiMainMenuScreen.h"

#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"
#include "core/init/Scheduler.h"
#include "engine/text/Localization.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/order/GameModeExtension.h"
#include "publisher/AD.h"
#include "screens/core/UiScreenManager.h"

namespace Trazzle::Ui {

using Modules::General::CustomDebug;
using Modules::General::Scheduler;

static const Engine::ComponentClass<UiMainMenuScreen> component("UiMainMenuScreen");

void UiMainMenuScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    visit("uiHudTopSelector", uiHudTopSelector);
    visit("currentLevelText", currentLevelText);
    visit("uiModeProgress", uiModeProgress);
    visit("fadeImage", fadeImage);
    visit("combinedCollectionData", combinedCollectionData);
}

// Layouts

MainMenuScreenState UiMainMenuScreen::CurrentMainMenuScreenState() const {
    for (const auto& [state, behaviour] : behaviours) {
        if (behaviour->IsMechanicAvailable()) return state;
    }
    CustomDebug::Log("No find Available MainMenuBehaviour");
    return MainMenuScreenState::WithScrollLiveOps;
}

IMainMenuBehaviour* UiMainMenuScreen::CurrentBehaviour() const {
    const MainMenuScreenState state = CurrentMainMenuScreenState();
    if (const auto* behaviour = behaviours.Find(state)) return behaviour->get();
    CustomDebug::LogFormat("No find MainMenuBehaviour for state {0}", state);
    return nullptr;
}

void UiMainMenuScreen::DisableBehaviours() {
    for (const auto& [state, behaviour] : behaviours) behaviour->Disable();
}

void UiMainMenuScreen::RefreshModeVisual() {
    RefreshLevelText();
    IMainMenuBehaviour* current = CurrentBehaviour();
    DisableBehaviours();
    if (current) current->Enable();
    MoveCamera();
}

void UiMainMenuScreen::MoveCamera() {
    const IMainMenuBehaviour* current = CurrentBehaviour();
    if (!current) return;
    const auto& [offset, animation] = current->CameraOffsetSettings();
    IngameCamera::Instance()->MoveLocalOffSetY(offset, animation.duration, animation.curve);
}

// Coming and going

void UiMainMenuScreen::Initialize(Callback onShowEndCallback, Callback onHideEndCallback, Callback onShowBeginCallback,
                                  Callback onHideBeginCallback) {
    AnimatorScreen::Initialize(std::move(onShowEndCallback), std::move(onHideEndCallback),
                               std::move(onShowBeginCallback), std::move(onHideBeginCallback));
    fadeImage->Owner().SetActive(false);
    behaviours.Set(MainMenuScreenState::CombinedCollection,
                   std::make_shared<MainMenuCombinedCollectionBehaviour>(combinedCollectionData, *this));

    uiHudTopSelector.ShowActualUiHudTop();
    UiHudTop& hud = uiHudTopSelector.ActualUiHudTop();
    hud.InitializeCurrencyRefresh(false);
    hud.SetupExcludedTypes({CurrencyType::MansionHammers, CurrencyType::RollBones});
    hud.RefreshCurrencyVisual(0);

    playerStatistics = &GameServices::Instance()->PlayerStatisticService();
    playerStatistics->CurrencyData().OnAnyCurrencyCountChanged.Add(this, &UiMainMenuScreen::HandleCurrencyChange);
    playerStatistics->PlayerData().OnShooterSkinSetted.Add(this, &UiMainMenuScreen::RefreshModeVisual);
    playerStatistics->PlayerData().OnPetSkinSetted.Add(this, &UiMainMenuScreen::RefreshModeVisual);
    RefreshLevelText();
    uiModeProgress->Refresh(playerStatistics->PlayerData().LastPlayedMode());
    Engine::Localization::OnLanguageChanged.Add(this, &UiMainMenuScreen::RefreshLevelText);
}

void UiMainMenuScreen::Deinitialize() {
    playerStatistics->CurrencyData().OnAnyCurrencyCountChanged.Remove(this, &UiMainMenuScreen::HandleCurrencyChange);
    playerStatistics->PlayerData().OnShooterSkinSetted.Remove(this, &UiMainMenuScreen::RefreshModeVisual);
    playerStatistics->PlayerData().OnPetSkinSetted.Remove(this, &UiMainMenuScreen::RefreshModeVisual);
    uiHudTopSelector.ActualUiHudTop().DeinitializeCurrencyRefresh();
    uiModeProgress->Deinitialize();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    for (const auto& [state, behaviour] : behaviours) behaviour->Deinitialize();
    Engine::Localization::OnLanguageChanged.Remove(this, &UiMainMenuScreen::RefreshLevelText);
    AnimatorScreen::Deinitialize();
}

void UiMainMenuScreen::Show() {
    AnimatorScreen::Show();
    Qe::AD::ShowHutui();
    Qe::AD::OpenBanner();
    RefreshLevelText();
    DisableBehaviours();
    MoveCamera();
    const auto propose = [this] { ProposeLeagueReward({this, &UiMainMenuScreen::RefreshModeVisual}); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, propose}, 0);
}

void UiMainMenuScreen::ProposeLeagueReward(Engine::Action<> callback) { callback(); }

void UiMainMenuScreen::InitializeButtons() {
    if (IMainMenuBehaviour* current = CurrentBehaviour()) current->InitializeButtons();
}

void UiMainMenuScreen::DeinitializeButtons() {
    if (IMainMenuBehaviour* current = CurrentBehaviour()) current->DeinitializeButtons();
}

void UiMainMenuScreen::ShowSkinScreen(Trazzle::ScreenType skinScreenType) {
    DeinitializeButtons();
    Hide([skinScreenType](AnimatorView&) { UiScreenManager::Instance()->ShowScreen(skinScreenType); });
}

// The text of a new language comes with its place for the number; one that is filled already stays.
void UiMainMenuScreen::RefreshLevelText() {
    const GameMode mode = playerStatistics->PlayerData().LastPlayedMode();
    currentLevelText->SetText(Engine::Format(currentLevelText->Text(), GameModeExtension::UiHeaderText(mode)));
}

}  // namespace Trazzle::Ui
