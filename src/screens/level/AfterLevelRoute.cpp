#include "screens/level/AfterLevelRoute.h"

#include <algorithm>

#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "liveops/aiming/BoltwingProposeController.h"
#include "liveops/aiming/UiBoltwingMapScreen.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/mansion/MansionProposeController.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "liveops/mansion/UiMansion.h"
#include "liveops/season/SeasonEventProposeController.h"
#include "liveops/season/UiSeasonEventElements.h"
#include "liveops/season/UiSeasonEventScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Ui::UiScreenManager;

namespace {

PlayerMansionData& Mansion() { return GameServices::Instance()->PlayerStatisticService().PlayerMansionData(); }

bool IsAccomplished() {
    return Context()->IsEndOfLevel() ||
           LevelResultExtension::IsLevelOrProposalAccomplished(Progress()->LevelResultState());
}

bool ShouldReturnToMap() {
    return GameModeExtension::IsBoltwingLiveOps(Context()->Mode()) &&
           Proposals().BoltwingProposeController().IsActive();
}

bool ShouldReturnToMenu() {
    if (Progress()->WasAnotherModeTransition()) return true;
    switch (RemoteValues().menuReturnType) {
        case MenuReturnType::ReturnAfterEveryLevel:
            return IsAccomplished();
        case MenuReturnType::ReturnAfterBoss:
            return Context()->IsBossLevel();
        case MenuReturnType::ReturnAfterIngameProposal:
            return GameModeExtension::IsProposalSceneMode(Context()->SceneMode());
        default:
            return false;
    }
}

bool ShouldReturnToSeasonEventScreen() {
    const SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
    if (!season.IsMechanicAvailable() || !season.IsActive() || Progress()->WasAnotherModeTransition()) return false;
    const float earned = Progress()->TotalCurrencyPerLevelEnd(CurrencyType::SeasonEventPoints);
    float previous = Currencies().GetEarnedCurrency(CurrencyType::SeasonEventPoints);
    // The level before the offer has been paid already.
    if (GameModeExtension::IsProposalSceneMode(Context()->SceneMode())) previous -= earned;
    switch (RemoteValues().seasonEventAbSettings.ReturnType) {
        case SeasonEventReturnType::ReturnAfterEveryLevel:
            return IsAccomplished();
        case SeasonEventReturnType::ReturnIfCanClaimReward:
            return season.CanClaimAnyReward(season.LevelReachIndex(previous + earned),
                                            {SeasonEventRewardType::Simple, SeasonEventRewardType::Bonus});
        case SeasonEventReturnType::ReturnWhenRewardReached:
            return season.IsNextLevelReached(previous, previous + earned);
        default:
            return false;
    }
}

bool ShouldReturnToLeagueLeaderBoardScreen() {
    LeagueProposeController& league = Proposals().LeagueProposeController();
    return league.IsMechanicAvailable() && league.IsActive() && !league.CanForcePropose() &&
           !league.RewardClaimController().CanClaimReward() && league.LeaderBoard().IsChangeBoardPosition();
}

bool CanReturnToMansion() {
    const MansionProposeController& mansion = Proposals().MansionProposeController();
    return mansion.IsAvailable() && mansion.IsEnoughLevelsFinished() && !mansion.CanForcePropose();
}

// The menu stands in for a screen that is not there.
template <class T>
T* ShowScreen(ScreenType type) {
    T* screen = dynamic_cast<T*>(UiScreenManager::Instance()->ShowScreen(type));
    if (!screen) AfterLevelRoute::ShowMenu(Player().LastPlayedMode());
    return screen;
}

}  // namespace

std::vector<AfterLevelRoute::Stop> AfterLevelRoute::FindStops(const Calls& calls) {
    std::vector<Stop> stops;
    if (calls.seasonEvent) stops.push_back(Stop::SeasonEvent);
    if (calls.leaderBoard) stops.push_back(Stop::LeaderBoard);
    if (calls.map) stops.push_back(Stop::Map);
    if (!stops.empty()) return stops;
    if (calls.mansion) return {Stop::Mansion};
    return {calls.menu ? Stop::Menu : Stop::NextLevel};
}

std::optional<AfterLevelRoute::MansionObject> AfterLevelRoute::FindMansionObject(
    PlayerMansionData& mansion, const MansionRewardPackSettings& settings, float hammers) {
    for (int roomIndex = 0; roomIndex < PlayerMansionData::MansionRoomsCount; ++roomIndex) {
        const PlayerRoomData* room = mansion.FindMansionRoomData(roomIndex);
        if (!room || !room->wasRoomOpened || room->wasRoomCompleted) continue;
        for (const PlayerRoomData::ObjectData& object : room->objectData) {
            const int remaining = settings.FindObjectTotalUpgrades(object.objectType) - object.upgradesCount;
            if (remaining >= 1 && !object.wasHardEntered && hammers >= static_cast<float>(remaining))
                return MansionObject{roomIndex, object.objectType};
        }
    }
    return {};
}

void AfterLevelRoute::Plan() {
    calls = {
        .seasonEvent = ShouldReturnToSeasonEventScreen(), .map = ShouldReturnToMap(), .menu = ShouldReturnToMenu()};
    if (CanReturnToMansion()) {
        mansionObject = FindMansionObject(Mansion(), *IngameData::Settings().mansionRewardPackSettings,
                                          Currencies().GetEarnedCurrency(CurrencyType::MansionHammers));
        calls.mansion = mansionObject.has_value();
    }
    SeasonEventProposeController& season = Proposals().SeasonEventProposeController();
    if (season.IsActive())
        season.SetShouldShowLevelFinishAlert(
            season.CanClaimAnyReward(season.LevelReachIndex(), {SeasonEventRewardType::Simple}));
}

void AfterLevelRoute::Start() {
    // The league counts a level only when it is finished.
    calls.leaderBoard = ShouldReturnToLeagueLeaderBoardScreen();
    stops = FindStops(calls);
    // The level has left nothing to hear, and only the menu and levels begin music of their own.
    if (calls.seasonEvent || calls.leaderBoard)
        SoundManager::Instance()->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    std::reverse(stops.begin(), stops.end());
    GoOn();
}

void AfterLevelRoute::GoOn() {
    if (stops.empty()) return;
    const Stop stop = stops.back();
    stops.pop_back();
    const Engine::Action<> next = stops.empty() ? Engine::Action<>() : Engine::Action<>(this, &AfterLevelRoute::GoOn);
    switch (stop) {
        case Stop::SeasonEvent:
            return ShowSeasonEvent(next);
        case Stop::LeaderBoard:
            return Proposals().LeagueProposeController().ProposeLeaderBoard(next);
        case Stop::Map:
            return ShowWayOnMap();
        case Stop::Mansion:
            return ShowMansion();
        case Stop::Menu:
            return ShowMenu(Player().LastPlayedMode());
        case Stop::NextLevel:
            return PlayNextLevel();
    }
}

void AfterLevelRoute::ShowSeasonEvent(const Engine::Action<>& next) {
    auto* screen = ShowScreen<UiSeasonEventScreen>(ScreenType::SeasonEventScreen);
    if (!screen) return;
    if (next) {
        screen->onCloseScreen = {this, [next] {
                                     Proposals().LeagueProposeController().SetShouldPlayMainMenuFx(false);
                                     next();
                                 }};
    }
}

void AfterLevelRoute::ShowMansion() {
    Mansion().MarkObjectUpgradeHardEntered(mansionObject->roomIndex, mansionObject->type);
    if (auto* screen = ShowScreen<UiMansion>(ScreenType::Mansion))
        screen->MarkHardEnter(mansionObject->roomIndex, CurrencyType::MansionHammers);
}

void AfterLevelRoute::ShowWayOnMap() {
    const int finishedLevels = Proposals().BoltwingProposeController().LiveOpsLevelCounter();
    if (UiBoltwingMapScreen* screen = ShowMap()) screen->PlayLevelCompleteAnimation(finishedLevels - 1);
}

UiBoltwingMapScreen* AfterLevelRoute::ShowMap() { return ShowScreen<UiBoltwingMapScreen>(ScreenType::BoltwingMap); }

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
