#include "screens/level/IngameScreenBehaviour.h"

#include "core/ioc/Services.h"
#include "engine/text/Localization.h"
#include "game/GameManager.h"
#include "game/ICommonStatisticsService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/DrawModeLevelController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/SkipAnimationSettings.h"
#include "levels/progress/LevelContext.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/AD.h"
#include "screens/level/IngameScreen.h"
#include "services/advertising/IAdvertisingManager.h"
#include "services/analytics/CommonEvents.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

using Modules::General::CustomDebug;
using Modules::General::IAdvertisingManager;
using Modules::General::Services;

namespace {

Trazzle::Level& RunningLevel() { return LevelsManager::Instance()->Level(); }

// A fight that a boss has won goes on with the next drawing, and so does one in which he changes his place. Anywhere
// else a friend's death ends the level at once.
bool CanLeave() {
    const LevelState state = RunningLevel().CurrentState();
    return state == LevelState::Playing || state == LevelState::FriendlyDeath || state == LevelState::StageChanging;
}

// As that drawing would: nobody lies dead in a level that counts as won.
void GoOnWithFight() {
    if (RunningLevel().CurrentState() == LevelState::FriendlyDeath) DrawModeLevelController::OnShouldBeginAnew.Raise();
    RunningLevel().ForcePlay();
}

}  // namespace

void BaseIngameScreenBehaviour::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(levelNumberText, pauseButton, reloadButton, stagesHandler, pathProgressBar, skipLevelButton,
           skipLevelAnimationButton, outOfInkAnimatable, reloadButtonCanvas, reloadButtonHideAnimation);
}

BaseIngameScreenBehaviour::BaseIngameScreenBehaviour(IngameScreen& ingameScreen, const Data& data)
    : screen(ingameScreen),
      data(data),
      commonStatisticsService(Statistics()),
      announcerHandler(std::make_shared<Announcer::AnnouncerHandler>()) {}

void BaseIngameScreenBehaviour::Initialize() {
    const LevelContext& context = *Context();
    const auto showNumber = [this, number = commonStatisticsService.GetLevelsFinishedCount(context.Mode()) + 1] {
        data.levelNumberText->SetText(Engine::Localization::Text(IngameScreen::LevelTextFormat, number));
    };
    showNumber();
    listening.To(Engine::Localization::OnLanguageChanged, showNumber);
    for (const auto& announcer : AvailableAnnouncers()) announcerHandler->AddAnnouncer(announcer);
    announcerHandler->Initialize();
    data.pathProgressBar->Initialize();
    data.stagesHandler->Initialize();

    skipLevelButtonAnimator = &data.skipLevelButton->Owner().GetOrAdd<Engine::Animator>();
    const auto& skipAnimations = IngameData::Settings().skipAnimationSettings;
    if (skipAnimations)
        skipLevelButtonAnimator->SetController(skipAnimations->FindButtonAnimationController(context.LevelType()));
    data.skipLevelButton->Initialize(Qe::AdNames::Video_SkipStage, RewardedVideoButton::AdModule::RewardedVideo,
                                     CanSkip());
    data.skipLevelButton->OfferOnlyWhile(&CanLeave);
    listening.To(data.skipLevelButton->OnVideoShowEnded, this,
                 &BaseIngameScreenBehaviour::SkipLevelButton_OnVideoShowEnded);

    data.reloadButtonCanvas->SetAlpha(1);
    listening.To(Level::OnLevelStateChanged, this, &BaseIngameScreenBehaviour::Level_OnLevelStateChanged);
    isBoltwingLiveOps = GameModeExtension::IsBoltwingLiveOps(context.Mode());
}

void BaseIngameScreenBehaviour::Deinitialize() {
    StopListening();
    Resume();
    Engine::Tweens::Kill(this);
    Engine::Tweens::Kill(reloadAnimationToken);
    announcerHandler->Deinitialize();
    data.pathProgressBar->Deinitialize();
    data.stagesHandler->Deinitialize();
    data.skipLevelButton->Deinitialize();
}

void BaseIngameScreenBehaviour::InitializeButtons() {
    data.skipLevelButton->InitializeButtons();
    buttons.To(data.pauseButton->OnClick, this, &BaseIngameScreenBehaviour::PauseButton_OnClick);
    buttons.To(data.reloadButton->OnClick, this, &BaseIngameScreenBehaviour::ReloadButton_OnClick);
}

void BaseIngameScreenBehaviour::DeinitializeButtons() {
    data.skipLevelButton->DeinitializeButtons();
    IButtonsHolder::DeinitializeButtons();
}

// Pause

void BaseIngameScreenBehaviour::PauseButton_OnClick() {
    Level& level = LevelsManager::Instance()->Level();
    const LevelState before = level.CurrentState();
    if (before == LevelState::EndPlaying) return;  // its result is about to be shown
    wereTouchesOn = TouchManager::Instance()->IsEnabled();
    TouchManager::Instance()->SetEnabled(false);
    GameManager::Instance()->SetGamePaused(true, this);
    isPausing = true;
    level.ChangeState(LevelState::Paused);
    const auto onHided = [this, before](AnimatorView&) {
        Resume();
        const LevelContext* context = Context();
        const GameMode mode = context ? context->Mode() : GameMode::None;
        const bool isScene = GameModeExtension::IsSceneMode(mode) || GameModeExtension::IsProposalSceneMode(mode);
        if (context && !isScene) LevelsManager::Instance()->Level().ChangeState(before);
    };
    UiScreenManager::Instance()->ShowScreen(ScreenType::Result, {}, {this, onHided});
}

// Also when the screen goes before the pause is over.
void BaseIngameScreenBehaviour::Resume() {
    if (!std::exchange(isPausing, false)) return;
    if (wereTouchesOn) TouchManager::Instance()->SetEnabled(true);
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
        if (!CanLeave()) return;
        GoOnWithFight();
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

// In the aiming event there is nothing to reload once the play is over.
void BaseIngameScreenBehaviour::Level_OnLevelStateChanged(LevelState state) {
    data.reloadButton->SetInteractable(CanLeave());
    if (!isBoltwingLiveOps) return;
    Engine::CanvasGroup& button = *data.reloadButtonCanvas;
    switch (state) {
        case LevelState::AllTargetsHitted:
        case LevelState::OutOfAmmo:
        case LevelState::EndPlaying:
            if (button.Alpha() > 0)
                data.reloadButtonHideAnimation.Play({&button, &Engine::CanvasGroup::SetAlpha}, reloadAnimationToken);
            return;
        case LevelState::Initialized:
        case LevelState::Playing:
            Engine::Tweens::Kill(reloadAnimationToken);
            return button.SetAlpha(1);
        default:
            return;
    }
}

// Skip

void BaseIngameScreenBehaviour::SkipLevelButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    if (!CanLeave()) return;
    GoOnWithFight();
    TJ::isSkiped = true;
    LevelsManager::Instance()->CompleteLevel(LevelResult::IngameSkip);
    Modules::General::CommonEvents::SendAdVideoReward(data.skipLevelButton->Placement());
}

}  // namespace Trazzle::Ui
