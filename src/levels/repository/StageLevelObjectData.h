#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"

namespace Trazzle {

// The way of an object that moves by itself.
struct LevelObjectMoveSettings {
    std::vector<Engine::Vector3> path;  // in the world
    float delayBetweenPoints = 0;       // seconds
    float totalMoveDuration = 0;        // seconds, for the whole path
    bool isCycled = false;              // back to the first point, or else back and forth

    bool CanMove() const { return !path.empty(); }
    // Without depth.
    float TotalPathDistance() const;

    void Fields(Engine::FieldVisitor& visit);
};

// Where an object of a boss level stands in one stage, and how it comes there.
struct StageLevelObjectData {
    bool isFreeFall = false;  // it drops out of the level
    float comeVelocity = 0;   // 0 for the usual speed
    Engine::Vector3 position;
    Engine::Vector3 rotation;
    LevelObjectMoveSettings moveSettings;
    std::vector<Engine::Vector3> jointsPoints;  // from the position
    std::string additionalInfo;                 // as in the object's own record
    bool isLinkedObjectsPart = false;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Trazzle
