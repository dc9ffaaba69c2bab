#include "levels/flow/LevelsOrderServiceSelector.h"

#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/modes/GameModeExtension.h"
#include "liveops/aiming/BoltwingProposeController.h"

namespace Trazzle {

ILevelOrderService& LevelsOrderServiceSelector::Select(GameMode gameMode) {
    const GameServices& services = *GameServices::Instance();
    return GameModeExtension::IsBoltwingLiveOps(gameMode)
               ? services.ProposalService().BoltwingProposeController().LevelOrderService()
               : services.LevelOrderService();
}

}  // namespace Trazzle
