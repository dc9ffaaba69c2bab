#include "levels/flow/AnnouncersController.h"

#include <algorithm>

#include "core/pool/PoolManager.h"
#include "engine/base/Clock.h"
#include "game/SceneActorLifecycle.h"
#include "levels/flow/FreePlace.h"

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

void AnnouncersController::Deinitialize() {
    for (const Engine::Ref<Levels::Announcer>& announcer : std::exchange(activeAnnouncers, {})) {
        if (announcer && announcer->IsActive()) announcer->Deinitialize();
    }
}

Engine::Vector3 AnnouncersController::PlaceBeside(const LevelTarget& target) {
    constexpr Engine::Vector2 room{18, 24};  // for the picture, and a little for its way up
    constexpr float mostSideways = 40;       // the narrowest phone sees 49
    constexpr float highest = 64;            // below the buttons
    constexpr double secondsToSee = 1.2;
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    const bool isFallen = ragdoll && ragdoll->IsActive();
    const Engine::Vector2 middle = target.FocusPostion().XY() + Engine::Vector2(0, isFallen ? 4 : 20);
    std::vector<Engine::Vector2> places;
    for (const Engine::Vector2 way : {Engine::Vector2(0, 28), Engine::Vector2(22, 14), Engine::Vector2(-22, 14),
                                      Engine::Vector2(0, 44), Engine::Vector2(30, 32), Engine::Vector2(-30, 32),
                                      Engine::Vector2(-46, 16), Engine::Vector2(46, 16), Engine::Vector2(-20, 54),
                                      Engine::Vector2(20, 54), Engine::Vector2(-42, 44), Engine::Vector2(42, 44)}) {
        const Engine::Vector2 place = middle + way;
        places.push_back({Engine::Clamp(place.x, -mostSideways, mostSideways), std::min(place.y, highest)});
    }
    std::erase_if(shown, [](const Shown& picture) { return picture.end < Engine::Clock::Time(); });
    std::vector<Engine::Rect> taken;
    for (const Shown& picture : shown) taken.push_back(picture.area);
    const Engine::Vector2 found = FreePlace::Find(places, room, taken);
    shown.push_back(
        {{found.x - room.x / 2, found.y - room.y / 2, room.x, room.y}, Engine::Clock::Time() + secondsToSee});
    return found - Engine::Vector2(0, 3);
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
    activeAnnouncers.emplace_back(announcer);
}

}  // namespace Trazzle
