#pragma once

#include "levels/controllers/ILevelController.h"
#include "levels/progress/AnnouncersQueue.h"

namespace Trazzle {

// Shows a picture for every perfect hit.
class LevelAnnouncersController final : public Engine::Tracked, public ILevelController {
public:
    static constexpr float FirstAnnouncerDelay = 0.1f;

    // The developer's switch for the pictures.
    static bool IsEnabled();
    static void SetIsEnabled(bool value);

    void Initialize() override;
    void Deinitialize() override;

    void PlayAnnouncer(PerfectType type, Engine::Vector3 position);
    void ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position, const Engine::Curve* moveCurve,
                       const Engine::Curve* alphaCurve, const Engine::Curve* scaleCurve);

private:
    void CurrencyManager_OnPerfectReceived(PerfectType type, Engine::Vector3 position, LevelTarget* levelTarget);
    void HandleUpdate(float deltaTime);

    Engine::Ref<AnnouncerSettings> settings;
    Engine::Ref<Pool::ComponentPool> poolForObject;
    AnnouncersQueue announcersQueue;
    std::vector<Engine::Ref<Levels::Announcer>> activeAnnouncers;
};

}  // namespace Trazzle
