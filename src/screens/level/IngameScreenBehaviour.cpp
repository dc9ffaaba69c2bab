#include "screens/level/IngameScreenBehaviour.h"

#include "app/services/CommonStatisticsService.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "app/shell/GameManager.h"
#include "app/shell/TouchManager.h"
#include "core/ioc/Services.h"
#include "engine/text/Localization.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "screens/core/UiScreenManager.h"
#include "screens/level/IngameScreen.h"
#include "services/advertising/IAdvertisingManager.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

using Modules::General::CustomDebug;
using Modules::General::IAdvertisingManager;
using Modules::General::Services;

void BaseIngameScreenBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    visit("levelNumberText", levelNumberText);
    visit("pauseButton", pauseButton);
    visit("reloadButton", reloadButton);
    visit("stagesHandler", stagesHandler);
    visit("pathProgressBar", pathProgressBar);
}

BaseIngameScreenBehaviour::BaseIngameScreenBehaviour(IngameScreen& ingameScreen, const Data& data)
    : screen(ingameScreen), data(data), commonStatisticsService(GameServices::Instance()->CommonStatisticService()) {}

void BaseIngameScreenBehaviour::Initialize() {
    const GameMode mode = GameServices::Instance()->LevelEnvironment().Context()->Mode();
    const int number = commonStatisticsService.GetLevelsFinishedCount(mode) + 1;
    data.levelNumberText->SetText(Engine::Localization::Text(IngameScreen::LevelTextFormat, number));
    data.pathProgressBar->Initialize();
    data.stagesHandler->Initialize();
}

void BaseIngameScreenBehaviour::Deinitialize() {
    Resume();
    Engine::Tweens::Kill(this);
    data.pathProgressBar->Deinitialize();
    data.stagesHandler->Deinitialize();
}

void BaseIngameScreenBehaviour::InitializeButtons() {
    data.pauseButton->OnClick.Add(this, &BaseIngameScreenBehaviour::PauseButton_OnClick);
    data.reloadButton->OnClick.Add(this, &BaseIngameScreenBehaviour::ReloadButton_OnClick);
}

void BaseIngameScreenBehaviour::DeinitializeButtons() {
    data.pauseButton->OnClick.Remove(this, &BaseIngameScreenBehaviour::PauseButton_OnClick);
    data.reloadButton->OnClick.Remove(this, &BaseIngameScreenBehaviour::ReloadButton_OnClick);
}

// Pause

void BaseIngameScreenBehaviour::PauseButton_OnClick() {
    TouchManager::Instance()->SetEnabled(false);
    GameManager::Instance()->SetGamePaused(true, this);
    isPausing = true;
    Level& level = LevelsManager::Instance()->Level();
    const LevelState before = level.CurrentState();
    level.ChangeState(LevelState::Paused);
    const auto onHided = [this, before](AnimatorView&) {
        Resume();
        const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
        const GameMode mode = context ? context->Mode() : GameMode::None;
        const bool isScene = GameModeExtension::IsSceneMode(mode) || GameModeExtension::IsProposalSceneMode(mode);
        if (context && !isScene) LevelsManager::Instance()->Level().ChangeState(before);
    };
    UiScreenManager::Instance()->ShowScreen(ScreenType::Result, {}, {this, onHided});
}

// Also when the screen goes before the pause is over.
void BaseIngameScreenBehaviour::Resume() {
    if (!std::exchange(isPausing, false)) return;
    TouchManager::Instance()->SetEnabled(true);
    GameManager::Instance()->SetGamePaused(false, this);
}

// Reload

void BaseIngameScreenBehaviour::ReloadButton_OnClick() {
    DeinitializeButtons();
    const auto onShown = [this, shown = Engine::Ref<IngameScreen>(&screen)](IAdvertisingManager::AdActionResultType) {
        if (!shown || !shown->Owner().IsActive()) {
            CustomDebug::Log("Interstitial was showed with delay. While delay level has been already finished");
            return;
        }
        InitializeButtons();
        OnLevelReloaded();
    };
    Services::AdvertisingManager()->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial, "restart_game",
                                                      IAdvertisingManager::AdCallback(onShown));
}

void BaseIngameScreenBehaviour::OnLevelReloaded() {
    if (!LevelStateExtension::CanReload(LevelsManager::Instance()->Level().CurrentState())) return;
    TJ::isRestarted = true;
    LevelsManager::Instance()->CompleteLevel(LevelResult::Reload);
}

}  // namespace Trazzle::Ui
