#pragma once

#include <functional>

#include "engine/base/Math.h"

namespace Trazzle {

class LevelTarget;

// Whether a target counts as gone from the level.
class IFieldCheckRule {
public:
    virtual ~IFieldCheckRule() = default;
    virtual bool IsMatching(const LevelTarget& checkingObject) const = 0;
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
    bool IsMatching(const LevelTarget& checkingObject) const override;

private:
    std::function<bool(Engine::Vector3)> isOutOfGameZone;
};

// It counts as hit.
class CommonLeftObjectHandler final : public ILeftObjectHandler {
public:
    void HandleLeftTarget(LevelTarget& leftTarget) override;
};

}  // namespace Trazzle
