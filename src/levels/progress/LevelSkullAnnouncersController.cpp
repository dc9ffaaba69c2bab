#include "levels/progress/LevelSkullAnnouncersController.h"

#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelProgressObserver.h"
#include "levels/targets/LevelTargetLimbsUtil.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

static constexpr const char* headLimbName = "head";

void LevelSkullAnnouncersController::Initialize() {
    if (StartPlaying(IngameData::Settings().skullAnnouncerSettings))
        listening.To(LevelProgressObserver::OnKillEnemy, this,
                     &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy(LevelTarget* target) {
    if (!Proposals().LeagueProposeController().IsSkullsCollectAvailable()) return;
    const Engine::Vector3 head =
        LevelTargetLimbsUtil::FindLimbPosition(*target, headLimbName, target->Owner().Position());
    announcersQueue.Add(target, {PerfectType::LeagueKill, settings->announcersMinDelay, head});
}

}  // namespace Trazzle
