#include "game/player/PlayerStatisticService.h"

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

}  // namespace Trazzle
