#pragma once

#include <memory>
#include <vector>

#include "engine/base/Listening.h"
#include "game/ManagerInterfaces.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle::Announcer {

// A panel of a screen that pops up on its own occasion, and goes by itself.
class Announcer : public Engine::Listener, public IDeinitializable {
public:
    // It wants to be shown.
    Engine::Event<Announcer&> OnReady;

    void Show();
    void Hide(bool isImmediately);
    void Ready(Announcer& announcer) { OnReady.Raise(announcer); }
    void Deinitialize() override {
        StopListening();
        Engine::Tweens::Kill(this);
    }

protected:
    // An effect without a key is left out.
    Announcer(Engine::Node* animatedObject, const VectorAnimation& animation, std::string fxKey = {})
        : animatedObject(animatedObject), animation(animation), fxKey(std::move(fxKey)) {}

    // Before it shows, with the scale that it will have.
    virtual void FindPlace(Engine::Node&, float) {}

private:
    Engine::Ref<Engine::Node> animatedObject;
    const VectorAnimation& animation;
    std::string fxKey;
};

// The panels of one screen. The one that asks last is shown; all others go at once.
class AnnouncerHandler final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    void AddAnnouncer(std::shared_ptr<Announcer> announcer) { announcers.push_back(std::move(announcer)); }
    void Initialize() override;
    void Deinitialize() override;

private:
    void Announcer_OnReady(Announcer& readyAnnouncer);

    std::vector<std::shared_ptr<Announcer>> announcers;
};

}  // namespace Trazzle::Announcer
