/*
 * Registers the two concrete settings classes by name and tells a field visitor which members each
 * record and class has. Each Fields calls that of its base first, so inherited fields are visited
 * before the class's own.
 */
#include "levels/shooting/aiming/TrajectoryDrawSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterTrajectoryDrawSettings> shooterDrawSettings("ShooterTrajectoryDrawSettings");
static const Engine::SettingsClass<RocketLaunchDrawSettings> rocketDrawSettings("RocketLaunchDrawSettings");

void TrajectoryDrawData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(drawLineRendererGradient, previousLineRendererGradient, underFingerFxKey, drawSfxKey);
}

void TrajectoryDrawSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    // A member missing from this list is never shown to the visitor by this class, so a new
    // setting must be added here as well as in the header.
    FIELDS(borderRenderersOffsetSegmentsCount, beginSegmentsCount, endSegmentsCount, stayDelaytoStopSound, textureMode,
           lineSegmentSize, material, cornerVertices, animationEraseLine, shotRendererWidth,
           borderShotRendererWidthFinish, borderShotRendererWidthStart);
}

void RocketLaunchDrawSettings::Fields(Engine::FieldVisitor& visit) {
    TrajectoryDrawSettings::Fields(visit);
    FIELDS(stepDistance, fullTrajectoryDrawSpeed);
}

}  // namespace Trazzle
