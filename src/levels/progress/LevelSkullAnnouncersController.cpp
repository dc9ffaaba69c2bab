#include "levels/progress/LevelSkullAnnouncersController.h"

#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

void LevelSkullAnnouncersController::Initialize() {
    if (StartPlaying(IngameData::Settings().skullAnnouncerSettings))
        listening.To(LevelProgressObserver::OnKillEnemy, this,
                     &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy(LevelTarget* target) {
    if (!Proposals().LeagueProposeController().IsSkullsCollectAvailable()) return;
    announcersQueue.Add(target, {PerfectType::LeagueKill, settings->announcersMinDelay, PlaceBeside(*target)});
}

}  // namespace Trazzle
