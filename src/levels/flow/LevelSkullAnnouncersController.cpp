#include "levels/flow/LevelSkullAnnouncersController.h"

#include "game/EventInterfaces.h"
#include "game/IngameData.h"
#include "game/player/CurrencyType.h"
#include "levels/progress/LevelProgressObserver.h"

namespace Trazzle {

void LevelSkullAnnouncersController::Initialize() {
    if (StartPlaying(IngameData::Settings().skullAnnouncerSettings))
        listening.To(LevelProgressObserver::OnKillEnemy, this,
                     &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy(LevelTarget* target) {
    if (!ICurrencyEvent::Of(CurrencyType::Skulls).IsCollected()) return;
    announcersQueue.Add(target, {PerfectType::LeagueKill, settings->announcersMinDelay, PlaceBeside(*target)});
}

}  // namespace Trazzle
