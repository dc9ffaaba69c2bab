#pragma once

#include "engine/render/LineRenderer.h"
#include "game/content/SettingsAssetData.h"
#include "game/types/ShooterColorType.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How a drawn path looks and sounds in one colour.
struct TrajectoryDrawData : Levels::SettingsAssetBaseData<ShooterColorType> {
    Engine::Gradient drawLineRendererGradient;      // of the main piece
    Engine::Gradient previousLineRendererGradient;  // of the beginning; the end wears it turned round
    std::string underFingerFxKey;
    std::string drawSfxKey;

    void Fields(Engine::FieldVisitor& visit);
};

// A path is drawn in three pieces, a thin beginning, the main piece and a thin end, which overlap a little.
class TrajectoryDrawSettings : public Levels::SettingsAssetData<TrajectoryDrawData> {
public:
    using Data = TrajectoryDrawData;

    // All in points of the line.
    int borderRenderersOffsetSegmentsCount = 0;
    int beginSegmentsCount = 0;
    int endSegmentsCount = 0;
    float stayDelaytoStopSound = 0;  // seconds without a new point
    Engine::LineTextureMode textureMode = Engine::LineTextureMode::Stretch;
    float lineSegmentSize = 1;
    Engine::Ref<Engine::Material> material;
    int cornerVertices = 0;
    FactorAnimation animationEraseLine;  // for 500 points
    float shotRendererWidth = 1;
    float borderShotRendererWidthFinish = 1;
    float borderShotRendererWidthStart = 1;

    // Nothing, after a warning, for a colour without a record.
    const Data* Find(ShooterColorType colorType) const { return FindData(colorType); }

    void Fields(Engine::FieldVisitor& visit) override;
};

class ShooterTrajectoryDrawSettings final : public TrajectoryDrawSettings {};

// The lines that announce the rockets of a boss.
class RocketLaunchDrawSettings final : public TrajectoryDrawSettings {
public:
    float stepDistance = 0;               // nobody keeps to it yet
    float fullTrajectoryDrawSpeed = 100;  // units per second

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
