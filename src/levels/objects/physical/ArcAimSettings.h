#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

namespace Trazzle {

// How a thrown projectile is aimed.
struct ArcAimSettings {
    Engine::Vector2 defaultDirection;
    float minOffsetForFlipX = 0;
    Engine::Vector2 directionOffsetPerUnit;
    // Heights of the aim in world units, and the seconds that the flight takes there.
    float distanceForMinFlyTime = 0;
    float distanceForMaxFlyTime = 0;
    float minProjectileFlyTime = 0;
    float maxProjectileFlyTime = 0;
    float trajectorySpeed = 0;
    int dotsCount = 0;
    float dotsSpawnDelay = 0;  // seconds
    float interval = 0;

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(defaultDirection, minOffsetForFlipX, directionOffsetPerUnit, distanceForMinFlyTime,
               distanceForMaxFlyTime, minProjectileFlyTime, maxProjectileFlyTime, trajectorySpeed, dotsCount,
               dotsSpawnDelay, interval);
    }
};

}  // namespace Trazzle
