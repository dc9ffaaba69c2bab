#include "levels/progress/LevelAnnouncersController.h"

#include "app/content/IngameData.h"
#include "app/shell/SceneActorLifecycle.h"
#include "core/pool/PoolManager.h"
#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle {

using Prefs = Modules::General::CustomPlayerPrefs;

static constexpr const char* enabledKey = "ua_announcers_enabled";

bool LevelAnnouncersController::IsEnabled() { return Prefs::GetBool(enabledKey, true); }
void LevelAnnouncersController::SetIsEnabled(bool value) { Prefs::SetBool(enabledKey, value); }

void LevelAnnouncersController::Initialize() {
    settings = IngameData::Settings().announcerSettings;
    announcersQueue.Clear();
    if (!settings) return;
    if (!poolForObject)
        poolForObject = Pool::PoolManager::Instance().GetComponentPool(settings->announcerBlueprint.Get(), true);
    PerfectsManager::OnPerfectReceived.Add(this, &LevelAnnouncersController::CurrencyManager_OnPerfectReceived);
    SceneActorLifecycle::OnUpdate.Add(this, &LevelAnnouncersController::HandleUpdate);
}

void LevelAnnouncersController::Deinitialize() {
    SceneActorLifecycle::OnUpdate.Remove(this, &LevelAnnouncersController::HandleUpdate);
    PerfectsManager::OnPerfectReceived.Remove(this, &LevelAnnouncersController::CurrencyManager_OnPerfectReceived);
    for (const Engine::Ref<Levels::Announcer>& announcer : std::exchange(activeAnnouncers, {})) {
        if (announcer && announcer->IsActive()) announcer->Deinitialize();
    }
}

void LevelAnnouncersController::CurrencyManager_OnPerfectReceived(PerfectType type, Engine::Vector3 position,
                                                                  LevelTarget* levelTarget) {
    const float delay = announcersQueue.IsEmpty(levelTarget) ? FirstAnnouncerDelay : settings->announcersMinDelay;
    announcersQueue.Add(levelTarget, {type, delay, position});
}

void LevelAnnouncersController::HandleUpdate(float deltaTime) {
    announcersQueue.Advance(
        deltaTime, [this](const AnnouncersQueue::DelayData& data) { PlayAnnouncer(data.perfectType, data.position); });
}

void LevelAnnouncersController::PlayAnnouncer(PerfectType type, Engine::Vector3 position) {
    if (Engine::Sprite* sprite = settings->GetSprite(type))
        ShowAnnouncer(sprite, settings->lifeTime, position, &settings->moveCurve, &settings->alphaCurve, nullptr);
}

void LevelAnnouncersController::ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position,
                                              const Engine::Curve* moveCurve, const Engine::Curve* alphaCurve,
                                              const Engine::Curve* scaleCurve) {
    if (!IsEnabled() || !poolForObject) return;
    auto* announcer = dynamic_cast<Levels::Announcer*>(poolForObject->Pop());
    if (!announcer) return;
    const Engine::Vector3 end = position + Engine::Vector3(0, settings->offsetY, 0);
    announcer->Init(poolForObject.Get(), sprite, position, end, lifeTime, moveCurve, alphaCurve, scaleCurve);
    activeAnnouncers.emplace_back(announcer);
}

}  // namespace Trazzle
