#include "levels/objects/base/StageLevelObjectData.h"

namespace Trazzle {

float LevelObjectMoveSettings::TotalPathDistance() const {
    float distance = 0;
    for (size_t i = 1; i < path.size(); ++i) distance += (path[i] - path[i - 1]).XY().Length();
    if (isCycled && CanMove()) distance += (path.back() - path.front()).XY().Length();
    return distance;
}

void LevelObjectMoveSettings::Fields(Engine::FieldVisitor& visit) {
    visit("path", path);
    visit("delayBetweenPoints", delayBetweenPoints);
    visit("totalMoveDuration", totalMoveDuration);
    visit("isCycled", isCycled);
}

void StageLevelObjectData::Fields(Engine::FieldVisitor& visit) {
    visit("isFreeFall", isFreeFall);
    visit("comeVelocity", comeVelocity);
    visit("position", position);
    visit("rotation", rotation);
    visit("moveSettings", moveSettings);
    visit("jointsPoints", jointsPoints);
    visit("additionalInfo", additionalInfo);
    visit("isLinkedObjectsPart", isLinkedObjectsPart);
}

}  // namespace Trazzle
