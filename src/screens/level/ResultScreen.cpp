#include "screens/level/ResultScreen.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "engine/scene/ComponentMethods.h"
#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/Shortcuts.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/MusicService.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "publisher/AD.h"
#include "services/analytics/TJ.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

static constexpr float quietVolume = 0.4f;

static const Engine::ComponentClass<ResultScreen> component("ResultScreen");
static const Engine::ComponentMethods<ResultScreen> methods{{"RefreshVisual", &ResultScreen::RefreshVisual}};

void ResultScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(loseData, pauseData, skinData, levelCompleteData, levelCompleteSoundDelay);
}

void ResultScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    using State = ResultScreenState;
    behaviours.Set(State::Lose, std::make_shared<ResultLoseBehaviour>(loseData, *this));
    behaviours.Set(State::Paused, std::make_shared<ResultPauseBehaviour>(pauseData, *this));
    behaviours.Set(State::CanClaimSkin, std::make_shared<ResultClaimSkinBehaviour>(skinData, *this));
    const auto& data = levelCompleteData;
    behaviours.Set(State::LevelComplete, std::make_shared<ResultCommonCompleteBehaviour>(data, *this));
    behaviours.Set(State::BonusComplete, std::make_shared<ResultBonusCompleteBehaviour>(data, *this));
    behaviours.Set(State::BossComplete, std::make_shared<ResultBossCompleteBehaviour>(data, *this));
    behaviours.Set(State::LiveopsComplete, std::make_shared<ResultLiveOpsCompleteBehaviour>(data, *this));
    behaviours.Set(State::LiveopsProposalEnd, std::make_shared<ResultLiveOpsProposalEndCompleteBehaviour>(data, *this));
    RefreshVisual();
}

void ResultScreen::RefreshVisual() {
    const ILevelEnvironment& environment = GameServices::Instance()->LevelEnvironment();
    const ResultScreenState state =
        ResultScreenStateExtension::DefineState(environment.Progress(), environment.Context());
    for (const auto& [other, behaviour] : behaviours) {
        if (other != state) behaviour->Disable();
    }
    if (const auto* chosen = behaviours.Find(state)) (*chosen)->Enable();
    Engine::Log::Info("@@@@@@@@@@@@@@@@@@" + Engine::NameOf(state));
    const bool isPassed = ResultScreenStateExtension::IsCompletion(state);
    isSuccess = isPassed || state == ResultScreenState::CanClaimSkin;
    Qe::AD::OpenLoadMsg(isPassed ? 0.65f : 1);
    if (state != ResultScreenState::Paused) TJ::StageEnd(isPassed);
}

void ResultScreen::Deinitialize() {
    AnimatorScreen::Deinitialize();
    for (const auto& [state, behaviour] : behaviours) behaviour->Deinitialize();
    Engine::Tweens::Kill(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

// In a pause and after a defeat the level's own music goes on, only more quietly.
void ResultScreen::Show() {
    AnimatorScreen::Show();
    if (!isSuccess) return GameServices::Instance()->MusicService().SetMusicVolume(quietVolume);
    const auto play = [] { SoundManager::Instance()->PlaySound(AudioKeys::Ui::POPUP_LEVEL_COMPLETE); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, play}, levelCompleteSoundDelay);
    soundGuid = SoundManager::Instance()->PlaySound(AudioKeys::Music::MUSIC_LOOP_POPUP_WAITING, 1, true);
}

// The level goes on, or begins again.
void ResultScreen::Hide() {
    Qe::AD::CloseLoadMsg();
    TJ::StageResult();
    LeaveMusic();
    if (isSuccess && Context()) GameServices::Instance()->MusicService().InstantRefreshMusic();
    AnimatorScreen::Hide();
}

void ResultScreen::HideImmediately() {
    Qe::AD::CloseLoadMsg();
    TJ::StageResult();
    LeaveMusic();
    AnimatorScreen::HideImmediately();
}

void ResultScreen::LeaveMusic() {
    if (isSuccess) return SoundManager::Instance()->StopSound(soundGuid);
    GameServices::Instance()->MusicService().SetMusicVolume(1);
}

void ResultScreen::LoadModeHideAction() {
    for (const auto& [state, behaviour] : behaviours) behaviour->DisableButtons();
    FromLevelToLevel::PlayTransition({this, [this] { HideImmediately(); }});
}

}  // namespace Trazzle::Ui
