#include "screens/menu/MainMenuBehaviour.h"

#include "app/records/PlayerData.h"
#include "app/services/AbTestService.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "app/services/PlayerStatisticService.h"
#include "core/init/Scheduler.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "presentation/device/VibrationManager.h"
#include "screens/core/UiScreenManager.h"
#include "screens/menu/UiMainMenuScreen.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

void MainMenuBehaviour::BaseData::Fields(Engine::FieldVisitor& visit) {
    visit("rootObject", rootObject);
    visit("cameraOffsetSettings", cameraOffsetSettings);
    visit("playButton", playButton);
    visit("shopMenuButtons", shopMenuButtons);
    visit("settingsButtons", settingsButtons);
}

MainMenuBehaviour::MainMenuBehaviour(const BaseData& data, UiMainMenuScreen& screen)
    : baseData(data), mainMenuScreen(screen), objects{data.rootObject} {}

bool MainMenuBehaviour::IsMechanicAvailable() const {
    const AbTestData& data = GameServices::Instance()->AbTestService().CommonData();
    return UaAbTestMechanic().IsAvailable(data.mainMenuScreenState == ScreenState());
}

void MainMenuBehaviour::Enable() {
    for (const auto& object : objects) object->SetActive(true);
}

void MainMenuBehaviour::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    for (const auto& object : objects) {
        if (object) object->SetActive(false);
    }
}

// Buttons

void MainMenuBehaviour::InitializeButtons() {
    for (const auto& button : baseData.settingsButtons)
        button->OnClick.Add(this, &MainMenuBehaviour::SettingsButton_OnClick);
    for (const auto& button : baseData.shopMenuButtons)
        button->OnClick.Add(this, &MainMenuBehaviour::ShopMenuButton_OnClick);
    baseData.playButton->OnClick.Add(this, &MainMenuBehaviour::PlayButton_OnClick);
}

void MainMenuBehaviour::DeinitializeButtons() {
    for (const auto& button : baseData.settingsButtons)
        button->OnClick.Remove(this, &MainMenuBehaviour::SettingsButton_OnClick);
    for (const auto& button : baseData.shopMenuButtons)
        button->OnClick.Remove(this, &MainMenuBehaviour::ShopMenuButton_OnClick);
    baseData.playButton->OnClick.Remove(this, &MainMenuBehaviour::PlayButton_OnClick);
}

void MainMenuBehaviour::SettingsButton_OnClick() {
    DeinitializeButtons();
    InitializeButtons();
    const auto show = [] { UiScreenManager::Instance()->ShowScreen(ScreenType::Settings); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, show}, 0);
}

void MainMenuBehaviour::ShopMenuButton_OnClick() { UiScreenManager::Instance()->ShowScreen(ScreenType::ShopMenu); }

void MainMenuBehaviour::PlayButton_OnClick() {
    LoadLevel(GameServices::Instance()->PlayerStatisticService().PlayerData().LastPlayedMode());
}

void MainMenuBehaviour::LoadLevel(GameMode mode) {
    const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
    if (!context || context->Mode() != mode) {
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadScene(mode, GameMode::MenuScene);
        return;
    }
    DeinitializeButtons();
    FromLevelToLevel::PlayTransition([mode] {
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::MainMenu);
        const int index = GameModeExtension::GetCurrentLevelIndex(mode);
        LevelsManager::Instance()->UnloadLevel();
        LevelsManager::Instance()->LoadLevel(mode, index);
        LevelsManager::Instance()->PlayLevel();
    });
    VibrationManager::Play(IngameVibrationType::ModeEnterFromMainMenu);
}

const CommonMechanicAvailability& MainMenuCombinedCollectionBehaviour::UaAbTestMechanic() const {
    static const CommonMechanicAvailability mechanic("ua_main_menu_combined_collection");
    return mechanic;
}

}  // namespace Trazzle::Ui
