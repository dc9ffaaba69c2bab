#include "liveops/league/LeagueProposeController.h"

#include "game/GameServices.h"
#include "game/player/PlayerLiveOpsLeagueData.h"
#include "game/player/PlayerStatisticService.h"

namespace Trazzle {

void LeagueProposeController::AddSkulls(float rawSkulls) {
    GameServices::Instance()->PlayerStatisticService().PlayerLiveOpsLeagueData().AddSkulls(static_cast<int>(rawSkulls));
}

}  // namespace Trazzle
