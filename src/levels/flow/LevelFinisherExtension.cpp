#include "levels/flow/LevelFinisherExtension.h"

#include "app/records/PlayerData.h"
#include "app/services/AbTestService.h"
#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "app/services/PlayerStatisticService.h"
#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/order/GameModeExtension.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "screens/core/UiScreenManager.h"
#include "services/abtest/AbTestData.h"

namespace Trazzle {

using Modules::General::Scheduler;
using Ui::UiScreenManager;

namespace {

const LevelContext& Context() { return *GameServices::Instance()->LevelEnvironment().Context(); }
const LevelProgress& Progress() { return *GameServices::Instance()->LevelEnvironment().Progress(); }
GameMode LastPlayedMode() { return GameServices::Instance()->PlayerStatisticService().PlayerData().LastPlayedMode(); }

void PlayNextLevel() {
    const GameMode mode = LastPlayedMode();
    LevelsManager::Instance()->LoadLevel(mode, GameModeExtension::GetCurrentLevelIndex(mode));
    LevelsManager::Instance()->PlayLevel();
}

void ShowMenu(GameMode mode) {
    LevelsManager::Instance()->LoadScene(mode, GameMode::MenuScene);
    if (UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu)) return;
    // PROVISIONAL: as long as there is no menu, the game goes on.
    LevelsManager::Instance()->UnloadLevel();
    PlayNextLevel();
}

class LeaveLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        const GameMode mode = Context().Mode();
        onFinished();
        ShowMenu(mode);
    }
};

class ReloadLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        const GameMode mode = Context().Mode();
        const int index = Context().Index();
        onFinished();
        LevelsManager::Instance()->LoadLevel(mode, index);
        LevelsManager::Instance()->ReloadLevel();
    }
};

// From one sublevel straight to the next.
class CommonAnimatedLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::Result);
        UiScreenManager::Instance()->HideAll();
        FromLevelToLevel::PlayTransition({this, [onFinished] {
                                              onFinished();
                                              PlayNextLevel();
                                          }});
    }
};

// The screen of a lost level stays until the player repeats or skips the level.
class LoseLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        callback = std::move(onFinished);
        if (!Context().IsEndOfLevel()) return ShowScreen();
        Scheduler::Instance().CallMethodWithDelay(this, {this, &LoseLevelFinisher::ShowScreen}, 0);
    }

private:
    void ShowScreen() {
        resultScreen = UiScreenManager::Instance()->ShowScreen(ScreenType::Result);
        if (resultScreen) return resultScreen->AddOnHiddenCallback({this, &LoseLevelFinisher::HandleHidden});
        // PROVISIONAL: as long as there is no such screen, the level starts anew when the player has seen what
        // happened.
        Scheduler::Instance().CallMethodWithDelay(
            this,
            {this,
             [this] {
                 FromLevelToLevel::PlayTransition({this, [this] { GoOn(LevelResult::Reload); }});
             }},
            1.2f);
    }

    void HandleHidden(AnimatorView& screen) {
        if (&screen != resultScreen.Get()) return;
        if (Progress().IsLevelSkipped()) return GoOn(LevelResult::ResultSkip);
        if (Progress().IsLevelReloaded()) GoOn(LevelResult::Reload);
    }

    void GoOn(LevelResult result) {
        LevelProgressObserver::TriggerLevelStateChanged(result);
        next = LevelFinisherExtension::DefineFinisher();
        next->FinishLevel(callback);
    }

    Engine::Action<> callback;
    Engine::Ref<AnimatorScreen> resultScreen;
    std::unique_ptr<ILevelFinisher> next;
};

// Shows what the level has brought, then goes where the player is wanted next.
// PROVISIONAL: no offer and no event follows a level yet.
class CompleteLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> callback) override {
        onFinished = std::move(callback);
        if (UiScreenManager::Instance()->IsScreenActive(ScreenType::Result))
            return Modules::General::CustomDebug::Log("Result screen was twice showed");
        Scheduler::Instance().CallMethodWithDelay(this, {this, &CompleteLevelFinisher::ShowResult}, 0);
    }

private:
    void ShowResult() {
        UiScreenManager::Instance()->HideAll(true);
        const AnimatorView::Callback onHideBegin(this, [this](AnimatorView&) { OnScreenHided(); });
        if (UiScreenManager::Instance()->ShowScreen(ScreenType::Result, {}, {}, {}, onHideBegin, false)) return;
        FromLevelToLevel::PlayTransition({this, &CompleteLevelFinisher::OnScreenHided});
    }

    void OnScreenHided() {
        const bool isMenuNext = ShouldReturnToMenu();
        onFinished();
        if (isMenuNext) return ShowMenu(LastPlayedMode());
        PlayNextLevel();
    }

    static bool ShouldReturnToMenu();

    Engine::Action<> onFinished;
};

bool CompleteLevelFinisher::ShouldReturnToMenu() {
    if (Progress().WasAnotherModeTransition()) return true;
    switch (GameServices::Instance()->AbTestService().CommonData().menuReturnType) {
        case MenuReturnType::ReturnAfterEveryLevel:
            return Context().IsEndOfLevel() ||
                   LevelResultExtension::IsLevelOrProposalAccomplished(Progress().LevelResultState());
        case MenuReturnType::ReturnAfterBoss:
            return Context().IsBossLevel();
        case MenuReturnType::ReturnAfterIngameProposal:
            return GameModeExtension::IsProposalSceneMode(Context().SceneMode());
        default:
            return false;
    }
}

}  // namespace

std::unique_ptr<ILevelFinisher> LevelFinisherExtension::DefineFinisher() {
    const LevelResult result = Progress().LevelResultState();
    if (result == LevelResult::Lose) return std::make_unique<LoseLevelFinisher>();
    if (result == LevelResult::Reload) return std::make_unique<ReloadLevelFinisher>();
    if (result == LevelResult::ProposalEnd) return std::make_unique<CompleteLevelFinisher>();
    if (!LevelResultExtension::IsLevelAccomplished(result)) return std::make_unique<LeaveLevelFinisher>();
    if (Context().IsEndOfLevel()) return std::make_unique<CompleteLevelFinisher>();
    return std::make_unique<CommonAnimatedLevelFinisher>();
}

}  // namespace Trazzle
