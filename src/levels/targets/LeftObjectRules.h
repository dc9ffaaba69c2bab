#pragma once

#include <functional>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Trazzle {

class LevelObject;
class LevelTarget;

// Whether a target counts as gone from the level.
class IFieldCheckRule {
public:
    virtual ~IFieldCheckRule() = default;
    virtual bool IsMatching(LevelTarget& checkingObject) = 0;
};

// What becomes of a target that is gone, and of one that is hit.
class ILeftObjectHandler {
public:
    virtual ~ILeftObjectHandler() = default;
    virtual void HandleLeftTarget(LevelTarget& leftTarget) = 0;
    virtual void HandleKilledTarget(LevelTarget&) {}
};

// A figure that has fallen out of the zone.
class CommonFieldCheckRule final : public IFieldCheckRule {
public:
    explicit CommonFieldCheckRule(std::function<bool(Engine::Vector3)> isOutOfGameZone)
        : isOutOfGameZone(std::move(isOutOfGameZone)) {}
    bool IsMatching(LevelTarget& checkingObject) override;

private:
    std::function<bool(Engine::Vector3)> isOutOfGameZone;
};

// One that has come into the zone from outside, and left it again.
class ExternalFieldCheckRule final : public Engine::Tracked, public IFieldCheckRule {
public:
    explicit ExternalFieldCheckRule(std::function<bool(Engine::Vector3)> isOutOfGameZone)
        : isOutOfGameZone(std::move(isOutOfGameZone)) {}

    void Initialize() { trackedTargets.clear(); }
    void Deinitialize();
    bool IsMatching(LevelTarget& checkingObject) override;

private:
    bool IsTracked(const LevelTarget& target) const;
    void StopTracking(LevelObject* target);

    std::function<bool(Engine::Vector3)> isOutOfGameZone;
    std::vector<Engine::Ref<LevelTarget>> trackedTargets;
};

// It counts as hit.
class CommonLeftObjectHandler final : public ILeftObjectHandler {
public:
    void HandleLeftTarget(LevelTarget& leftTarget) override;
};

// It got away, and nobody needs it any more.
class HuntLeftObjectHandler final : public ILeftObjectHandler {
public:
    void HandleLeftTarget(LevelTarget& leftTarget) override;
};

}  // namespace Trazzle
