#include "levels/shooting/aiming/TrajectoryDrawSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ShooterTrajectoryDrawSettings> shooterDrawSettings("ShooterTrajectoryDrawSettings");
static const Engine::SettingsClass<RocketLaunchDrawSettings> rocketDrawSettings("RocketLaunchDrawSettings");

void TrajectoryDrawData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    visit("drawLineRendererGradient", drawLineRendererGradient);
    visit("previousLineRendererGradient", previousLineRendererGradient);
    visit("underFingerFxKey", underFingerFxKey);
    visit("drawSfxKey", drawSfxKey);
}

void TrajectoryDrawSettings::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetData::Fields(visit);
    visit("borderRenderersOffsetSegmentsCount", borderRenderersOffsetSegmentsCount);
    visit("beginSegmentsCount", beginSegmentsCount);
    visit("endSegmentsCount", endSegmentsCount);
    visit("stayDelaytoStopSound", stayDelaytoStopSound);
    visit("textureMode", textureMode);
    visit("lineSegmentSize", lineSegmentSize);
    visit("material", material);
    visit("cornerVertices", cornerVertices);
    visit("animationEraseLine", animationEraseLine);
    visit("shotRendererWidth", shotRendererWidth);
    visit("borderShotRendererWidthFinish", borderShotRendererWidthFinish);
    visit("borderShotRendererWidthStart", borderShotRendererWidthStart);
}

void RocketLaunchDrawSettings::Fields(Engine::FieldVisitor& visit) {
    TrajectoryDrawSettings::Fields(visit);
    visit("stepDistance", stepDistance);
    visit("fullTrajectoryDrawSpeed", fullTrajectoryDrawSpeed);
}

}  // namespace Trazzle
