#include "levels/shooting/input/ShooterInput.h"

#include "game/GameServices.h"
#include "game/IngameData.h"
#include "levels/controllers/IngameCamera.h"
#include "levels/controllers/LevelControllerService.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/looks/ShooterSettings.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

ShooterInput::ShooterInput(Engine::Vector3 shooterPosition)
    : stageController(GameServices::Instance()->LevelControllerService().Stage()) {
    if (const auto& settings = IngameData::Settings().shooter) {
        const Engine::Vector2 corner = shooterPosition.XY() + settings->collision.collisionRectOffset;
        const Engine::Vector2 size = settings->collision.collisionRect.Size();
        shooterLeftRect = {corner.x, corner.y, size.x, size.y};
    }
}

void ShooterInput::Initialize() {
    stageController.OnStartChangeStage.Add(this, &ShooterInput::LevelStageController_OnStartChangeStage);
}

void ShooterInput::Deinitialize() {
    stageController.OnStartChangeStage.Remove(this, &ShooterInput::LevelStageController_OnStartChangeStage);
}

void ShooterInput::InvokeOnStartDraw(Engine::Vector2 position) {
    isTrajectoryLeftRect = false;
    isDrawActive = true;
    OnStartDraw.Raise(position);
}

void ShooterInput::InvokeOnDraw(Engine::Vector2 position) {
    const Engine::Camera* camera = IngameCamera::Instance()->Camera();
    if (!isTrajectoryLeftRect && camera) {
        const Engine::Vector3 place = camera->ScreenToWorld(position);
        isTrajectoryLeftRect = !shooterLeftRect.Contains(place.XY());
        if (isTrajectoryLeftRect) {
            const Engine::Vector3 border = CommonUtility::NearestPointOnRect(shooterLeftRect, place);
            OnDraw.Raise(camera->WorldToScreen(border).XY(), true);
        }
    }
    OnDraw.Raise(position, isTrajectoryLeftRect);
}

void ShooterInput::InvokeOnFinishDraw(bool success, Engine::Vector2 position) {
    wasTrajectoryLeftRect = std::exchange(isTrajectoryLeftRect, false);
    if (!success) isDrawActive = false;
    const bool isDrawn = success && wasTrajectoryLeftRect;
    OnDrawFinish.Raise(isDrawn, position);
    if (!isDrawn) OnDrawingCanceled.Raise();
}

void ShooterInput::LevelStageController_OnStartChangeStage() {
    InvokeOnFinishDraw(false, {});
    OnResetDraw.Raise();
}

}  // namespace Trazzle
