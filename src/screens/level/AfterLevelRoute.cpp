#include "screens/level/AfterLevelRoute.h"

#include <algorithm>

#include "game/EventInterfaces.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerData.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "screens/menu/UiLiveOpsProposeMonitor.h"

namespace Trazzle {

using Ui::UiScreenManager;

static bool ShouldReturnToMenu() {
    if (Progress()->WasAnotherModeTransition()) return true;
    switch (RemoteValues().menuReturnType) {
        case MenuReturnType::ReturnAfterEveryLevel:
            return Progress()->IsAccomplished();
        case MenuReturnType::ReturnAfterBoss:
            return Context()->IsBossLevel();
        case MenuReturnType::ReturnAfterIngameProposal:
            return GameModeExtension::IsProposalSceneMode(Context()->SceneMode());
        default:
            return false;
    }
}

std::vector<IAfterLevelStop*> AfterLevelRoute::FindStops(const std::vector<IAfterLevelStop*>& all, bool wasPlayerLed) {
    using Call = IAfterLevelStop::Call;
    std::vector<IAfterLevelStop*> stops, others;
    for (IAfterLevelStop* stop : all) {
        const Call call = stop->FindCall();
        if (call == Call::Always || (call == Call::UnlessPlayerWasLed && !wasPlayerLed)) stops.push_back(stop);
        if (call == Call::IfNobodyElseDoes && !wasPlayerLed && others.empty()) others.push_back(stop);
    }
    return stops.empty() ? others : stops;
}

void AfterLevelRoute::Plan() {
    isMenuWanted = ShouldReturnToMenu();
    wasPlayerLed = !Progress()->CanShowPropose();
    for (IAfterLevelStop* stop : Proposals().GetAll<IAfterLevelStop>()) stop->Plan();
}

void AfterLevelRoute::Start() {
    stops = FindStops(Proposals().GetAll<IAfterLevelStop>(), wasPlayerLed);
    if (wasPlayerLed || !stops.empty()) UiLiveOpsProposeMonitor::MarkPlayerLed();
    if (stops.empty()) return isMenuWanted ? ShowMenu(Player().LastPlayedMode()) : PlayNextLevel();
    // The level has left nothing to hear.
    if (!std::ranges::all_of(stops, &IAfterLevelStop::HasMusic))
        SoundManager::Instance()->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    std::ranges::reverse(stops);
    GoOn();
}

void AfterLevelRoute::GoOn() {
    if (stops.empty()) return;
    IAfterLevelStop* stop = stops.back();
    stops.pop_back();
    stop->Show(stops.empty() ? Engine::Action<>() : Engine::Action<>(this, &AfterLevelRoute::GoOn));
}

void AfterLevelRoute::ShowMenu(GameMode mode) {
    LevelsManager::Instance()->LoadScene(mode, GameMode::MenuScene);
    UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
}

void AfterLevelRoute::PlayNextLevel() {
    const GameMode mode = Player().LastPlayedMode();
    LevelsManager::Instance()->LoadLevel(mode, GameModeExtension::GetCurrentLevelIndex(mode));
    LevelsManager::Instance()->PlayLevel();
}

}  // namespace Trazzle
