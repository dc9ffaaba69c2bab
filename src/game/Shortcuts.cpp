#include "game/Shortcuts.h"

#include "game/GameServices.h"
#include "game/ILevelEnvironment.h"
#include "game/player/PlayerStatisticService.h"

namespace Trazzle {

LevelContext* Context() { return GameServices::Instance()->LevelEnvironment().Context(); }
LevelProgress* Progress() { return GameServices::Instance()->LevelEnvironment().Progress(); }
PlayerData& Player() { return GameServices::Instance()->PlayerStatisticService().PlayerData(); }
PlayerCurrencyData& Currencies() { return GameServices::Instance()->PlayerStatisticService().CurrencyData(); }
ICommonStatisticsService& Statistics() { return GameServices::Instance()->CommonStatisticService(); }
IProposalService& Proposals() { return GameServices::Instance()->ProposalService(); }

}  // namespace Trazzle
