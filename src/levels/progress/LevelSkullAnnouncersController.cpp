#include "levels/progress/LevelSkullAnnouncersController.h"

#include "app/content/IngameData.h"
#include "app/services/GameServices.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/season_league/LeagueProposeController.h"
#include "meta/rewards/ProposalService.h"
#include "presentation/skeletons/LevelTargetLimbsUtil.h"

namespace Trazzle {

static constexpr const char* headLimbName = "head";

void LevelSkullAnnouncersController::Initialize() {
    if (StartPlaying(IngameData::Settings().skullAnnouncerSettings))
        LevelProgressObserver::OnKillEnemy.Add(this, &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::Deinitialize() {
    StopPlaying();
    LevelProgressObserver::OnKillEnemy.Remove(this, &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy(LevelTarget* target) {
    if (!GameServices::Instance()->ProposalService().LeagueProposeController().IsSkullsCollectAvailable()) return;
    const Engine::Vector3 head =
        LevelTargetLimbsUtil::FindLimbPosition(*target, headLimbName, target->Owner().Position());
    announcersQueue.Add(target, {PerfectType::LeagueKill, settings->announcersMinDelay, head});
}

}  // namespace Trazzle
