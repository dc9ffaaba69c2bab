#include "levels/shooting/input/ShooterInput.h"

#include "game/GameServices.h"
#include "game/IngameData.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/controllers/LevelControllerService.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/looks/ShooterSettings.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static Engine::Vector2 WorldPoint(Engine::Vector2 screenPosition) {
    return IngameCamera::Instance()->Camera()->ScreenToWorld(screenPosition).XY();
}

ShooterInput::ShooterInput(Engine::Vector3 shooterPosition)
    : stageController(GameServices::Instance()->LevelControllerService().Stage()) {
    if (const auto& settings = IngameData::Settings().shooter) {
        const Engine::Vector2 corner = shooterPosition.XY() + settings->collision.collisionRectOffset;
        const Engine::Vector2 size = settings->collision.collisionRect.Size();
        shooterLeftRect = {corner.x, corner.y, size.x, size.y};
    }
}

void ShooterInput::Initialize() {
    listening.To(stageController.OnStartChangeStage, this, &ShooterInput::LevelStageController_OnStartChangeStage);
}

void ShooterInput::InvokeOnStartDraw(Engine::Vector2 screenPosition) {
    isTrajectoryLeftRect = false;
    isDrawActive = true;
    OnStartDraw.Raise(WorldPoint(screenPosition));
}

void ShooterInput::InvokeOnDraw(Engine::Vector2 screenPosition) {
    const Engine::Vector2 position = WorldPoint(screenPosition);
    if (!isTrajectoryLeftRect && !shooterLeftRect.Contains(position)) {
        isTrajectoryLeftRect = true;
        OnDraw.Raise(CommonUtility::NearestPointOnRect(shooterLeftRect, Engine::Vector3(position)).XY(), true);
    }
    OnDraw.Raise(position, isTrajectoryLeftRect);
}

void ShooterInput::InvokeOnFinishDraw(bool success, Engine::Vector2 screenPosition) {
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
