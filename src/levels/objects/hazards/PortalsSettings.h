#pragma once

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// PROVISIONAL: without the values of objects.
class PortalsSettings final : public Engine::SettingsAsset {
public:
    float portalsCreateOffset = 0;  // from the wall

    float minLevelTargetVelocityMagnitude = 0;  // of a figure that comes out
    float maxLevelTargetVelocityMagnitude = 0;
    float levelTargetExitOffset = 0;
    float delayForNextTeleportation = 0;  // seconds for which an object that came out is left alone

    void Fields(Engine::FieldVisitor& visit) override {
        visit("portalsCreateOffset", portalsCreateOffset);
        visit("minLevelTargetVelocityMagnitude", minLevelTargetVelocityMagnitude);
        visit("maxLevelTargetVelocityMagnitude", maxLevelTargetVelocityMagnitude);
        visit("levelTargetExitOffset", levelTargetExitOffset);
        visit("delayForNextTeleportation", delayForNextTeleportation);
    }
};

}  // namespace Trazzle
