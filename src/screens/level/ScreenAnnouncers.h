#pragma once

#include <memory>
#include <vector>

#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"
#include "presentation/screens/AnimatorView.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle::Announcer {

// A panel of the level's screen that pops up on its own occasion, and goes by itself.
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

// Asks when an event is raised; an event that it does not listen to is missing.
template <class... Args>
class EventAnnouncer : public Announcer {
protected:
    template <class... Parts>
    explicit EventAnnouncer(Engine::Event<Args...>* trigger, Parts&&... parts)
        : Announcer(std::forward<Parts>(parts)...) {
        if (trigger) listening.To(*trigger, this, &EventAnnouncer::Hear);
    }

    virtual bool IsOccasion(Args...) const { return true; }

private:
    void Hear(Args... args) {
        if (IsOccasion(args...)) Ready(*this);
    }
};

// Asks when the level comes into a state.
class LevelStateAnnouncer : public EventAnnouncer<LevelState> {
protected:
    LevelStateAnnouncer(bool isEnabled, LevelState state, Engine::Node* animatedObject,
                        const VectorAnimation& animation, std::string fxKey = {});
    bool IsOccasion(LevelState state) const override { return state == awaited; }

private:
    LevelState awaited;
};

// Each kind knows in which levels it has anything to say.

class BonusLevelAnnouncer final : public EventAnnouncer<AnimatorView&> {
public:
    BonusLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject);
};
class BonusLevelStartDrawAnnouncer final : public EventAnnouncer<int> {
public:
    explicit BonusLevelStartDrawAnnouncer(Engine::Node* animatedObject);
};
class BonusLevelFinishedAnnouncer final : public EventAnnouncer<> {
public:
    explicit BonusLevelFinishedAnnouncer(Engine::Node* animatedObject);
};
class BonusLevelEndAnnouncer final : public EventAnnouncer<> {
public:
    explicit BonusLevelEndAnnouncer(Engine::Node* animatedObject);
};
class BossLevelAnnouncer final : public EventAnnouncer<AnimatorView&> {
public:
    BossLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject);
};
class BossDefeatedAnnouncer final : public LevelStateAnnouncer {
public:
    explicit BossDefeatedAnnouncer(Engine::Node* animatedObject);
};
class ShooterKillAnnouncer final : public LevelStateAnnouncer {
public:
    explicit ShooterKillAnnouncer(Engine::Node* animatedObject);
};
class HostageKillAnnouncer final : public LevelStateAnnouncer {
public:
    explicit HostageKillAnnouncer(Engine::Node* animatedObject);
};
class HostageLevelAnnouncer final : public EventAnnouncer<AnimatorView&> {
public:
    HostageLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject);
};
class OutOfInkAnnouncer final : public EventAnnouncer<float> {
public:
    explicit OutOfInkAnnouncer(Engine::Node* animatedObject);

private:
    bool IsOccasion(float pathFactor) const override { return Engine::Approximately(pathFactor, 1); }
};

}  // namespace Trazzle::Announcer
