#include "levels/flow/LevelsOrderServiceSelector.h"

#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "liveops/aiming/BoltwingProposeController.h"

namespace Trazzle {

ILevelOrderService& LevelsOrderServiceSelector::Select(GameMode gameMode) {
    return GameModeExtension::IsBoltwingLiveOps(gameMode) ? Proposals().BoltwingProposeController().LevelOrderService()
                                                          : GameServices::Instance()->LevelOrderService();
}

}  // namespace Trazzle
