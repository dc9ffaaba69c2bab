#include "levels/progress/AnnouncersController.h"

#include "core/pool/PoolManager.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

bool AnnouncersController::StartPlaying(Engine::Ref<AnnouncerSettings> chosen) {
    settings = std::move(chosen);
    announcersQueue.Clear();
    if (!settings) return false;
    if (!poolForObject)
        poolForObject = Pool::PoolManager::Instance().GetComponentPool(settings->announcerBlueprint.Get(), true);
    listening.To(SceneActorLifecycle::OnUpdate, this, &AnnouncersController::HandleUpdate);
    return true;
}

void AnnouncersController::HandleUpdate(float deltaTime) {
    announcersQueue.Advance(
        deltaTime, [this](const AnnouncersQueue::DelayData& data) { PlayAnnouncer(data.perfectType, data.position); });
}

void AnnouncersController::PlayAnnouncer(PerfectType type, Engine::Vector3 position) {
    if (Engine::Sprite* sprite = settings->GetSprite(type))
        ShowAnnouncer(sprite, settings->lifeTime, position, &settings->moveCurve, &settings->alphaCurve, nullptr);
}

void AnnouncersController::ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position,
                                         const Engine::Curve* moveCurve, const Engine::Curve* alphaCurve,
                                         const Engine::Curve* scaleCurve) {
    if (!ShouldShow() || !poolForObject) return;
    auto* announcer = dynamic_cast<Levels::Announcer*>(poolForObject->Pop());
    if (!announcer) return;
    const Engine::Vector3 end = position + Engine::Vector3(0, settings->offsetY, 0);
    announcer->Init(poolForObject.Get(), sprite, position, end, lifeTime, moveCurve, alphaCurve, scaleCurve);
    OnShown(*announcer);
}

}  // namespace Trazzle
