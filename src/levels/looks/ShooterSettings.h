#pragma once

#include "engine/base/Math.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// How the finger draws from a shooter.
class ShooterSettings final : public Engine::SettingsAsset {
public:
    struct Input {
        float shotRendererMagnitude = 0;        // the length of a straight aim line
        float minDistanceBetweenPoints = 0.1f;  // in pixels of a screen 1920 high; shorter moves are ignored
        float tapMargin = 0;  // around a shooter's tap zone, where a press still counts unless something is there

        void Fields(Engine::FieldVisitor& visit) { FIELDS(shotRendererMagnitude, minDistanceBetweenPoints, tapMargin); }
    };
    struct Collision {
        float delayToSelfKillAllow = 0.1f;  // seconds after a shot
        // A path begins where it leaves this rectangle around the shooter.
        Engine::Vector2 collisionRectOffset;
        Engine::Rect collisionRect;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(delayToSelfKillAllow, collisionRectOffset, collisionRect); }
    };

    Input input;
    Collision collision;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(input, collision); }
};

}  // namespace Trazzle
