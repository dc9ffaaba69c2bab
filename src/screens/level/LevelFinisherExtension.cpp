#include "screens/level/LevelFinisherExtension.h"

#include <functional>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/EventInterfaces.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/flow/WonLevel.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"
#include "meta/ProposalsLoader.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/strength/ForceMeterController.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/AfterLevelRoute.h"

namespace Trazzle {

using Modules::General::Scheduler;
using Ui::UiScreenManager;

namespace {

class LeaveLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        const GameMode mode = Context()->Mode();
        onFinished();
        AfterLevelRoute::ShowMenu(mode);
    }
};

class BoltwingLeaveLevelFinisher final : public ILevelFinisher {
public:
    explicit BoltwingLeaveLevelFinisher(ILevelsEvent& event) : event(event) {}
    void FinishLevel(Engine::Action<> onFinished) override {
        onFinished();
        event.ShowMap();
    }

private:
    ILevelsEvent& event;
};

class ReloadLevelFinisher final : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        const GameMode mode = Context()->Mode();
        const int index = Context()->Index();
        onFinished();
        LevelsManager::Instance()->LoadLevel(mode, index);
        LevelsManager::Instance()->ReloadLevel();
    }
};

// From one sublevel straight to the next.
class AnimatedLevelFinisher : public ILevelFinisher {
public:
    void FinishLevel(Engine::Action<> onFinished) override {
        UiScreenManager::Instance()->HideScreenImmediately(ScreenType::Result);
        UiScreenManager::Instance()->HideAll();
        FromLevelToLevel::PlayStageTransition({this, [this, onFinished] {
                                                   onFinished();
                                                   LoadNextLevelAction();
                                               }});
    }

private:
    virtual void LoadNextLevelAction() = 0;
};

class CommonAnimatedLevelFinisher final : public AnimatedLevelFinisher {
    void LoadNextLevelAction() override { AfterLevelRoute::PlayNextLevel(); }
};

class BoltwingAnimatedLevelFinisher final : public AnimatedLevelFinisher {
public:
    explicit BoltwingAnimatedLevelFinisher(const ILevelsEvent& event) : event(event) {}

private:
    void LoadNextLevelAction() override {
        const auto [mode, index] = event.CurrentModeAndIndexToPlay();
        LevelsManager::Instance()->LoadLevel(mode, index);
        LevelsManager::Instance()->PlayLevel();
    }

    const ILevelsEvent& event;
};

// False when the player has left the level before its result could be shown.
bool IsEndOfLevelShown() { return LevelsManager::Instance()->Level().CurrentState() == LevelState::EndPlaying; }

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
        if (!IsEndOfLevelShown()) return;
        resultScreen = UiScreenManager::Instance()->ShowScreen(ScreenType::Result);
        if (!resultScreen) return GoOn(LevelResult::Reload);
        resultScreen->AddOnHiddenCallback({this, &LoseLevelFinisher::HandleHidden});
    }

    void HandleHidden(AnimatorView& screen) {
        if (&screen != resultScreen.Get()) return;
        if (Progress()->IsLevelSkipped()) return GoOn(LevelResult::ResultSkip);
        if (Progress()->IsLevelReloaded()) GoOn(LevelResult::Reload);
    }

    void GoOn(LevelResult result) {
        LevelProgressObserver::TriggerLevelStateChanged(result);
        if (LevelResultExtension::IsLevelAccomplished(result)) WonLevel::Note();
        next = LevelFinisherExtension::DefineFinisher(result);
        next->FinishLevel(callback);
    }

    Engine::Action<> callback;
    Engine::Ref<AnimatorScreen> resultScreen;
    std::unique_ptr<ILevelFinisher> next;
};

// Shows what the level has brought, then goes where the player is wanted next.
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
        if (!IsEndOfLevelShown()) return;
        UiScreenManager::Instance()->HideAll(true);
        const AnimatorView::Callback onHideBegin(this, [this](AnimatorView&) { OnScreenHided(); });
        if (!UiScreenManager::Instance()->ShowScreen(ScreenType::Result, {}, {}, {}, onHideBegin, false))
            OnScreenHided();
    }

    void OnScreenHided() {
        route.Plan();
        onFinished();
        route.Start();
    }

    AfterLevelRoute route;
};

// May offer something before the result.
class CompleteLevelFinisher final : public SucceedLevelFinisher {
public:
    void FinishLevel(Engine::Action<> callback) override {
        onFinished = std::move(callback);
        const Show show = CanPropose() ? FindProposal(Context()->Mode()) : Show();
        if (!show) return ShowResult();
        if (Progress()->IsLevelSkipped()) {
            UiScreenManager::Instance()->HideScreen(ScreenType::Ingame);
        } else {
            UiScreenManager::Instance()->HideAll();
        }
        FromLevelToLevel::PlayTransition({this, [this, show] { show(Context()->Mode(), onFinished); }});
    }

private:
    using Show = std::function<void(GameMode, const Engine::Action<>&)>;

    static bool CanPropose() {
        return Progress()->CanShowPropose() && Context()->Mode() != GameMode::UaLandscapeMode &&
               !Context()->IsBossLevel() && !Context()->IsBonusLevel();
    }

    // The last one that is available counts.
    static Show FindProposal(GameMode mode) {
        const IProposalService& service = Proposals();
        using Load = void (ProposalsLoader::*)(GameMode, const Engine::Action<>&);
        const std::pair<const ModesRewardController*, Load> proposals[] = {
            {&service.PremiumShopResultController(), &ProposalsLoader::PremiumShopShow},
            {&service.ShopResultController(), &ProposalsLoader::ShopResultShow},
            {&service.RouletteRewardController(), &ProposalsLoader::RouletteShow},
            {&service.ForceMeterController(), &ProposalsLoader::ForceMeterShow}};
        Show found;
        for (const auto& [controller, load] : proposals) {
            if (controller->IsAvailable(mode))
                found = std::bind_front(load, &GameServices::Instance()->ProposalsLoader());
        }
        for (ISceneProposal* proposal : service.GetAll<ISceneProposal>()) {
            if (proposal->IsAvailable(mode)) found = std::bind_front(&ISceneProposal::Show, proposal);
        }
        return found;
    }
};

}  // namespace

void SkipLevelFinisher::FinishLevel(Engine::Action<> onFinished) {
    const GameMode mode = Context()->Mode();
    const int index = GameModeExtension::GetCurrentLevelIndex(mode);
    onFinished();
    LevelsManager::Instance()->LoadLevel(mode, index);
    LevelsManager::Instance()->PlayLevel();
}

std::unique_ptr<ILevelFinisher> LevelFinisherExtension::DefineFinisher(LevelResult result) {
    ILevelsEvent* event = ILevelsEvent::Of(Context()->Mode());
    if (result == LevelResult::Lose) return std::make_unique<LoseLevelFinisher>();
    if (result == LevelResult::Reload) return std::make_unique<ReloadLevelFinisher>();
    if (result == LevelResult::Leave && event) return std::make_unique<BoltwingLeaveLevelFinisher>(*event);
    if (!LevelResultExtension::IsLevelOrProposalAccomplished(result)) return std::make_unique<LeaveLevelFinisher>();
    if (result != LevelResult::ProposalEnd && !Context()->IsEndOfLevel()) {
        if (event) return std::make_unique<BoltwingAnimatedLevelFinisher>(*event);
        return std::make_unique<CommonAnimatedLevelFinisher>();
    }
    // Nothing is offered after the level of an event.
    if (result == LevelResult::ProposalEnd || event) return std::make_unique<SucceedLevelFinisher>();
    return std::make_unique<CompleteLevelFinisher>();
}

}  // namespace Trazzle
