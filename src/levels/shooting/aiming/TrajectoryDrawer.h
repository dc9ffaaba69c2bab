#pragma once

#include "engine/scene/Routine.h"
#include "game/types/ShooterColorType.h"
#include "levels/shooting/aiming/ShooterAimingDrawer.h"

namespace Trazzle {

class TrajectoryDrawSettings;

// The path that the player draws: smooth under the finger, and the way that the projectile takes.
class TrajectoryDrawer final : public ShooterAimingDrawer {
public:
    TrajectoryDrawer(ShooterColorType shooterColorType, const TrajectoryDrawSettings* drawSettings);

    // To where the path first leaves for one side, as far as that is; to the left while nothing is drawn.
    Engine::Vector2 StartDirection() const override;
    // Exactly what is shown.
    Trajectory CurrentProjectileTrajectory() const override;
    // Of the points as they were drawn.
    float PathDistance() const override;

    void Initialize(Engine::Node* levelTransform, WeaponType type) override;
    void Deinitialize() override;
    void StartDrawing(Engine::Vector2 touchPosition) override;
    void DrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) override;
    // Drawing back to an earlier point cuts the path there.
    void EndDrawShotDirection(Engine::Vector2 startPosition, Engine::Vector2 touchPosition) override;
    void ClearDraw(bool isImmediately) override;
    void SetReloadVisualEnabled(bool value) override;

private:
    struct Piece {
        Engine::Ref<Engine::LineRenderer> renderer;
        Engine::Gradient gradient;
    };

    void ApplySettings(WeaponType) override {}
    std::string UnderFingerFxKey() const override { return underFingerFxKey; }
    std::string DrawSfxKey() const override { return drawSfxKey; }

    std::vector<Engine::Vector3> ShownPoints() const;
    void RefreshTrajectoryLineRenderer();
    void ClearTrajectoreLine(bool isImmediately);
    void EmptyTrajectory();
    void FadeOut();
    void StopSoundRoutine();
    Engine::Routine StopSoundLater();

    Engine::Ref<const TrajectoryDrawSettings> drawSettings;
    std::string underFingerFxKey;
    std::string drawSfxKey;
    std::vector<Engine::Vector3> trajectory;  // as drawn
    Piece begin, main, end;
    Engine::RoutineHandle stopSoundRoutine;
};

}  // namespace Trazzle
