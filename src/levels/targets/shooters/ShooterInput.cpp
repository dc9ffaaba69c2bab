#include "levels/targets/shooters/ShooterInput.h"

#include "game/IngameData.h"
#include "levels/looks/IngameCamera.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/progress/LevelStages.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static Engine::Vector2 WorldPoint(Engine::Vector2 screenPosition) {
    return IngameCamera::Instance()->Camera()->ScreenToWorld(screenPosition).XY();
}

ShooterInput::ShooterInput(Engine::Vector3 shooterPosition) {
    if (const auto& settings = IngameData::Settings().shooter) {
        const Engine::Vector2 corner = shooterPosition.XY() + settings->collision.collisionRectOffset;
        const Engine::Vector2 size = settings->collision.collisionRect.Size();
        shooterLeftRect = {corner.x, corner.y, size.x, size.y};
    }
}

void ShooterInput::Initialize() {
    listening.To(LevelStages::OnStartChangeStage, this, &ShooterInput::LevelStageController_OnStartChangeStage);
}

void ShooterInput::InvokeOnStartDraw(Engine::Vector2 screenPosition) {
    isTrajectoryLeftRect = false;
    isDrawActive = isFingerDown = true;
    previous = WorldPoint(screenPosition);
    OnStartDraw.Raise(previous);
}

void ShooterInput::InvokeOnDraw(Engine::Vector2 screenPosition) {
    const Engine::Vector2 position = WorldPoint(screenPosition);
    if (!isTrajectoryLeftRect && !shooterLeftRect.Contains(position)) Leave(position);
    previous = position;
    OnDraw.Raise(position, isTrajectoryLeftRect);
}

// A quick finger is far away when it is next heard of. The path begins where it left, not where it has got to.
void ShooterInput::Leave(Engine::Vector2 position) {
    isTrajectoryLeftRect = true;
    if (shooterLeftRect.Contains(previous)) {
        const auto border = CommonUtility::LineRectIntersection(previous, position, shooterLeftRect);
        return OnDraw.Raise(border.value_or(previous).XY(), true);
    }
    OnDraw.Raise(CommonUtility::NearestPointOnRect(shooterLeftRect, previous).XY(), true);
    OnDraw.Raise(previous, true);
}

void ShooterInput::InvokeOnFinishDraw(bool success, Engine::Vector2 screenPosition) {
    isFingerDown = false;
    wasTrajectoryLeftRect = std::exchange(isTrajectoryLeftRect, false);
    if (!success) isDrawActive = false;
    const bool isDrawn = success && wasTrajectoryLeftRect;
    OnDrawFinish.Raise(isDrawn, isDrawn ? WorldPoint(screenPosition) : Engine::Vector2());
    if (!isDrawn) OnDrawingCanceled.Raise();
}

void ShooterInput::LevelStageController_OnStartChangeStage() {
    InvokeOnFinishDraw(false, {});
    OnResetDraw.Raise();
}

}  // namespace Trazzle
