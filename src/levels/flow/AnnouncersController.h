#pragma once

#include "game/ILevelController.h"
#include "levels/flow/AnnouncersQueue.h"

namespace Trazzle {

// Base of what shows pictures over targets.
class AnnouncersController : public Engine::Tracked, public ILevelController {
public:
    // Nothing is left to fade in the next level.
    void Deinitialize() override;

    void PlayAnnouncer(PerfectType type, Engine::Vector3 position);
    // It comes back by itself.
    void ShowAnnouncer(Engine::Sprite* sprite, float lifeTime, Engine::Vector3 position, const Engine::Curve* moveCurve,
                       const Engine::Curve* alphaCurve, const Engine::Curve* scaleCurve);

protected:
    // Where it covers nobody: above the target's head if it can be.
    static Engine::Vector3 PlaceBeside(const LevelTarget& target);
    // From here on, what is in the queue is shown when its turn comes. False without settings.
    bool StartPlaying(Engine::Ref<AnnouncerSettings> chosen);
    virtual bool ShouldShow() const { return true; }

    Engine::Ref<AnnouncerSettings> settings;
    AnnouncersQueue announcersQueue;

private:
    // Of all controllers: two pictures of one target stand side by side.
    struct Shown {
        Engine::Rect area;
        double end;
    };
    static inline std::vector<Shown> shown;

    void HandleUpdate(float deltaTime);

    Engine::Ref<Pool::ComponentPool> poolForObject;
    std::vector<Engine::Ref<Levels::Announcer>> activeAnnouncers;
};

}  // namespace Trazzle
