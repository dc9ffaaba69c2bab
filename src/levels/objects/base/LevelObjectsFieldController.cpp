/*
 * Works out a zone from the ingame camera and tests positions against it in X and Y alone. The
 * zone changes only at Initialize and with the resolution, so it does not follow a camera that
 * moves in between.
 */
#include "levels/objects/base/LevelObjectsFieldController.h"

#include "game/SceneActorLifecycle.h"
#include "levels/looks/IngameCamera.h"
#include "presentation/ui/ScreenChangesMonitor.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

void LevelObjectsFieldController::Initialize() {
    RefreshGameZone();
    listening.To(SceneActorLifecycle::OnUpdate, this, &LevelObjectsFieldController::HandleUpdate);
    listening.To(ScreenChangesMonitor::OnResolutionChange, this, &LevelObjectsFieldController::HandleResolution);
}

void LevelObjectsFieldController::RefreshGameZone() {
    const Engine::Camera* camera = IngameCamera::Instance()->Camera();
    // Without a camera the zone worked out last stays in force.
    if (camera) gameZoneRect = CommonUtility::CalculateGameZoneRect(*camera, GameZoneSizeMultiplier);
}

bool LevelObjectsFieldController::IsOutOfGameZone(Engine::Vector3 position) const {
    return !gameZoneRect.Contains(position.XY());
}

}  // namespace Trazzle
