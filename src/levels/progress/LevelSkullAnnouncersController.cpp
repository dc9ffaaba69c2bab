#include "levels/progress/LevelSkullAnnouncersController.h"

#include "app/content/IngameData.h"
#include "app/services/GameServices.h"
#include "app/shell/SceneActorLifecycle.h"
#include "core/pool/PoolManager.h"
#include "levels/progress/LevelProgressObserver.h"
#include "liveops/season_league/LeagueProposeController.h"
#include "meta/rewards/ProposalService.h"
#include "presentation/skeletons/LevelTargetLimbsUtil.h"

namespace Trazzle {

static constexpr const char* headLimbName = "head";

void LevelSkullAnnouncersController::Initialize() {
    settings = IngameData::Settings().skullAnnouncerSettings;
    announcersQueue.Clear();
    if (!settings) return;
    if (!poolForObject)
        poolForObject = Pool::PoolManager::Instance().GetComponentPool(settings->announcerBlueprint.Get(), true);
    LevelProgressObserver::OnKillEnemy.Add(this, &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
    SceneActorLifecycle::OnUpdate.Add(this, &LevelSkullAnnouncersController::HandleUpdate);
}

void LevelSkullAnnouncersController::Deinitialize() {
    SceneActorLifecycle::OnUpdate.Remove(this, &LevelSkullAnnouncersController::HandleUpdate);
    LevelProgressObserver::OnKillEnemy.Remove(this, &LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy);
}

void LevelSkullAnnouncersController::LevelStateObserver_OnKillEnemy(LevelTarget* target) {
    if (!GameServices::Instance()->ProposalService().LeagueProposeController().IsSkullsCollectAvailable()) return;
    const Engine::Vector3 head =
        LevelTargetLimbsUtil::FindLimbPosition(*target, headLimbName, target->Owner().Position());
    announcersQueue.Add(target, {PerfectType::LeagueKill, settings->announcersMinDelay, head});
}

void LevelSkullAnnouncersController::HandleUpdate(float deltaTime) {
    announcersQueue.Advance(
        deltaTime, [this](const AnnouncersQueue::DelayData& data) { PlayAnnouncer(data.perfectType, data.position); });
}

void LevelSkullAnnouncersController::PlayAnnouncer(PerfectType type, Engine::Vector3 position) {
    if (Engine::Sprite* sprite = settings->GetSprite(type))
        ShowAnnouncer(sprite, settings->lifeTime, position, &settings->moveCurve, &settings->alphaCurve, nullptr);
}

void LevelSkullAnnouncersController::ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position,
                                                   const Engine::Curve* moveCurve, const Engine::Curve* alphaCurve,
                                                   const Engine::Curve* scaleCurve) {
    auto* announcer = poolForObject ? dynamic_cast<Levels::Announcer*>(poolForObject->Pop()) : nullptr;
    if (!announcer) return;
    const Engine::Vector3 end = position + Engine::Vector3(0, settings->offsetY, 0);
    announcer->Init(poolForObject.Get(), sprite, position, end, lifeTime, moveCurve, alphaCurve, scaleCurve);
}

}  // namespace Trazzle
