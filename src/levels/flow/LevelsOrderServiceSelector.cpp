#include "levels/flow/LevelsOrderServiceSelector.h"

#include "app/services/GameServices.h"
#include "levels/order/GameModeExtension.h"
#include "liveops/board_mansion_event/BoltwingProposeController.h"
#include "meta/rewards/ProposalService.h"

namespace Trazzle {

ILevelOrderService& LevelsOrderServiceSelector::Select(GameMode gameMode) {
    const GameServices& services = *GameServices::Instance();
    return GameModeExtension::IsBoltwingLiveOps(gameMode)
               ? services.ProposalService().BoltwingProposeController().LevelOrderService()
               : services.LevelOrderService();
}

}  // namespace Trazzle
