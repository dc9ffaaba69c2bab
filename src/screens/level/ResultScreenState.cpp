#include "screens/level/ResultScreenState.h"

#include "core/store/CustomDebug.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "meta/skins/SkinProposalStatistic.h"

namespace Trazzle::Ui {

ResultScreenState ResultScreenStateExtension::DefineState(const LevelProgress* levelProgress,
                                                          const LevelContext* levelContext) {
    if (!levelProgress || !levelContext) return ResultScreenState::Lose;
    const LevelResult result = levelProgress->LevelResultState();
    const bool isLiveOps = GameModeExtension::IsBoltwingLiveOps(levelContext->Mode());
    if (result == LevelResult::ProposalEnd && isLiveOps) return ResultScreenState::LiveopsProposalEnd;
    if (!isLiveOps && CanClaimVideoSkin()) return ResultScreenState::CanClaimSkin;
    if (LevelResultExtension::IsLevelOrProposalAccomplished(result)) {
        if (levelContext->IsGiftLevel()) return ResultScreenState::BonusComplete;
        if (levelContext->IsBossLevel()) return ResultScreenState::BossComplete;
        return isLiveOps ? ResultScreenState::LiveopsComplete : ResultScreenState::LevelComplete;
    }
    if (result == LevelResult::Lose) return ResultScreenState::Lose;
    if (LevelsManager::Instance()->Level().CurrentState() == LevelState::Paused) return ResultScreenState::Paused;
    Modules::General::CustomDebug::Log("Incorrect result state definition.");
    return ResultScreenState::Lose;
}

bool ResultScreenStateExtension::CanClaimVideoSkin() {
    const LevelProgress* progress = Progress();
    return progress && progress->WasBarFillingShown() && Proposals().SkinProposal().CanClaimSkin();
}

}  // namespace Trazzle::Ui
