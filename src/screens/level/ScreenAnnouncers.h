#pragma once

#include <utility>

#include "game/types/LevelState.h"
#include "presentation/screens/AnimatorView.h"
#include "presentation/screens/Announcer.h"

namespace Trazzle::Announcer {

// Shows where it covers least of the level.
class LevelAnnouncer : public Announcer {
protected:
    using Announcer::Announcer;
    void FindPlace(Engine::Node& animatedObject, float scale) override;
};

// Asks when an event is raised; an event that it does not listen to is missing.
template <class... Args>
class EventAnnouncer : public LevelAnnouncer {
protected:
    template <class... Parts>
    explicit EventAnnouncer(Engine::Event<Args...>* trigger, Parts&&... parts)
        : LevelAnnouncer(std::forward<Parts>(parts)...) {
        if (trigger) listening.To(*trigger, this, &EventAnnouncer::Hear);
    }

    virtual bool IsOccasion(Args...) { return true; }

private:
    void Hear(Args... args) {
        if (IsOccasion(args...)) Ready(*this);
    }
};

// Asks when the level comes into a state, not when it returns to it after a pause.
class LevelStateAnnouncer : public EventAnnouncer<LevelState> {
protected:
    LevelStateAnnouncer(bool isEnabled, LevelState state, Engine::Node* animatedObject,
                        const VectorAnimation& animation, std::string fxKey = {});
    bool IsOccasion(LevelState state) override {
        const bool wasPaused = std::exchange(current, state) == LevelState::Paused;
        return state == awaited && !wasPaused;
    }

private:
    LevelState awaited;
    LevelState current{};
};

// Each kind knows in which levels it has anything to say.

class BonusLevelAnnouncer final : public EventAnnouncer<AnimatorView&> {
public:
    BonusLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject);
};
class BonusLevelStartDrawAnnouncer final : public EventAnnouncer<int> {
public:
    explicit BonusLevelStartDrawAnnouncer(Engine::Node* animatedObject);

private:
    void FindPlace(Engine::Node&, float) override {}  // the gifts still rise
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
    bool IsOccasion(float pathFactor) override { return Engine::Approximately(pathFactor, 1); }
};

}  // namespace Trazzle::Announcer
