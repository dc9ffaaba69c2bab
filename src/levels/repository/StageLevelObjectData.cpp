#include "levels/repository/StageLevelObjectData.h"

namespace Trazzle {

float LevelObjectMoveSettings::TotalPathDistance() const {
    float distance = 0;
    for (size_t i = 1; i < path.size(); ++i) distance += (path[i] - path[i - 1]).XY().Length();
    if (isCycled && CanMove()) distance += (path.back() - path.front()).XY().Length();
    return distance;
}

void LevelObjectMoveSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(path, delayBetweenPoints, totalMoveDuration, isCycled);
}

void StageLevelObjectData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(isFreeFall, comeVelocity, position, rotation, moveSettings, jointsPoints, additionalInfo,
           isLinkedObjectsPart);
}

}  // namespace Trazzle
