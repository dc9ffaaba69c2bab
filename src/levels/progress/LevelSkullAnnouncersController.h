#pragma once

#include "levels/controllers/ILevelController.h"
#include "levels/progress/AnnouncersQueue.h"

namespace Trazzle {

// Shows a skull over every killed enemy while the league counts them.
class LevelSkullAnnouncersController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;

    void PlayAnnouncer(PerfectType type, Engine::Vector3 position);
    // It comes back by itself.
    void ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position, const Engine::Curve* moveCurve,
                       const Engine::Curve* alphaCurve, const Engine::Curve* scaleCurve);

private:
    void LevelStateObserver_OnKillEnemy(LevelTarget* target);
    void HandleUpdate(float deltaTime);

    Engine::Ref<AnnouncerSettings> settings;
    Engine::Ref<Pool::ComponentPool> poolForObject;
    AnnouncersQueue announcersQueue;
};

}  // namespace Trazzle
