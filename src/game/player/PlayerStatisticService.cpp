#include "game/player/PlayerStatisticService.h"

#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/PlayerChaptersData.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerModesData.h"

namespace Trazzle {

// The order of making is the order in which the records hear of a level.
PlayerStatisticService::PlayerStatisticService(ServiceUtil::Interfaces::IAbTestService&,
                                               ILevelEnvironment& levelEnvironment,
                                               IBackgroundService& backgroundService)
    : modesData(std::make_shared<PlayerModesData>()),
      chaptersData(std::make_shared<PlayerChaptersData>(*modesData, levelEnvironment)),
      currencyData(std::make_shared<PlayerCurrencyData>(levelEnvironment)),
      playerData(std::make_shared<Trazzle::PlayerData>(levelEnvironment, backgroundService)),
      playerMansionData(std::make_shared<Trazzle::PlayerMansionData>()),
      playerLiveOpsLeagueData(std::make_shared<Trazzle::PlayerLiveOpsLeagueData>()) {}

// Short ways to the records, declared for everybody.

static IPlayerStatisticService& Records() { return GameServices::Instance()->PlayerStatisticService(); }

PlayerData& Player() { return Records().PlayerData(); }
PlayerCurrencyData& Currencies() { return Records().CurrencyData(); }

bool GameModeExtension::IsModeOpen(GameMode mode) { return Records().ModesData().IsModeOpen(mode); }
int GameModeExtension::GetCurrentLevelIndex(GameMode mode) { return Player().GetModeCurrentIndex(mode); }
int GameModeExtension::GetFinishedLevels(GameMode mode) { return Statistics().GetLevelsFinishedCount(mode); }
void GameModeExtension::ResetFinishedLevels(GameMode mode) { Statistics().ResetLevelsFinishedCount(mode); }
std::string GameModeExtension::UiHeaderText(GameMode mode) {
    return IsModeOpen(mode) ? std::to_string(GetFinishedLevels(mode) + 1) : std::string();
}

WeaponSkinType WeaponTypeExtension::ToWeaponSkinType(WeaponType type) { return Player().GetCurrentWeaponSkin(type); }

}  // namespace Trazzle
