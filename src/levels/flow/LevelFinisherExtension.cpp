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
#include "meta/rewards/ProposalResultController.h"
#include "meta/rewards/ProposalService.h"
#include "meta/rewards/ProposalsLoader.h"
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
    UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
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

// The screen of a lost level stays until the player repeats or skips the level. It waits until the player has seen what
// happened.
class LoseLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        callback = std::move(onFinished);
        Scheduler::Instance().CallMethodWithDelay(this, {this, &LoseLevelFinisher::ShowScreen}, SecondsToLook);
    }

private:
    static constexpr float SecondsToLook = 0.9f;

    void ShowScreen() {
        resultScreen = UiScreenManager::Instance()->ShowScreen(ScreenType::Result);
        if (!resultScreen) return GoOn(LevelResult::Reload);
        resultScreen->AddOnHiddenCallback({this, &LoseLevelFinisher::HandleHidden});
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
// PROVISIONAL: no event follows a level yet.
class SucceedLevelFinisher : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> callback) override {
        onFinished = std::move(callback);
        ShowResult();
    }

protected:
    void ShowResult() {
        if (UiScreenManager::Instance()->IsScreenActive(ScreenType::Result))
            return Modules::General::CustomDebug::Log("Result screen was twice showed");
        Scheduler::Instance().CallMethodWithDelay(this, {this, &SucceedLevelFinisher::OpenResultScreen}, 0);
    }

    Engine::Action<> onFinished;

private:
    void OpenResultScreen() {
        UiScreenManager::Instance()->HideAll(true);
        const AnimatorView::Callback onHideBegin(this, [this](AnimatorView&) { OnScreenHided(); });
        if (!UiScreenManager::Instance()->ShowScreen(ScreenType::Result, {}, {}, {}, onHideBegin, false))
            OnScreenHided();
    }

    void OnScreenHided() {
        const bool isMenuNext = ShouldReturnToMenu();
        onFinished();
        if (isMenuNext) return ShowMenu(LastPlayedMode());
        PlayNextLevel();
    }

    static bool ShouldReturnToMenu();
};

// May offer something before the result.
class CompleteLevelFinisher final : public SucceedLevelFinisher {
public:
    void FinishLevel(Engine::Action<> callback) override {
        onFinished = std::move(callback);
        const Show show = CanPropose() ? FindProposal(Context().Mode()) : nullptr;
        if (!show) return ShowResult();
        if (Progress().IsLevelSkipped()) {
            UiScreenManager::Instance()->HideScreen(ScreenType::Ingame);
        } else {
            UiScreenManager::Instance()->HideAll();
        }
        FromLevelToLevel::PlayTransition(
            {this,
             [this, show] { (GameServices::Instance()->ProposalsLoader().*show)(Context().Mode(), onFinished); }});
    }

private:
    using Show = void (ProposalsLoader::*)(GameMode, const Engine::Action<>&);

    static bool CanPropose() {
        return Progress().CanShowPropose() && Context().Mode() != GameMode::UaLandscapeMode &&
               !Context().IsBossLevel() && !Context().IsBonusLevel();
    }

    // The last one that is available counts.
    static Show FindProposal(GameMode mode) {
        const IProposalService& service = GameServices::Instance()->ProposalService();
        const std::pair<const ProposalResultController*, Show> proposals[] = {
            {&service.PremiumShopResultController(), &ProposalsLoader::PremiumShopShow},
            {&service.ShopResultController(), &ProposalsLoader::ShopResultShow},
            {&service.RouletteRewardController(), &ProposalsLoader::RouletteShow},
            {&service.ForceMeterController(), &ProposalsLoader::ForceMeterShow}};
        Show found = nullptr;
        for (const auto& [controller, show] : proposals) {
            if (controller->IsAvailable(mode)) found = show;
        }
        return found;
    }
};

bool SucceedLevelFinisher::ShouldReturnToMenu() {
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
    if (result == LevelResult::ProposalEnd) return std::make_unique<SucceedLevelFinisher>();
    if (!LevelResultExtension::IsLevelAccomplished(result)) return std::make_unique<LeaveLevelFinisher>();
    if (Context().IsEndOfLevel()) return std::make_unique<CompleteLevelFinisher>();
    return std::make_unique<CommonAnimatedLevelFinisher>();
}

}  // namespace Trazzle
