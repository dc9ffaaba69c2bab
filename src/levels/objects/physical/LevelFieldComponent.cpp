/*
 * Fixes a rectangle around the main camera at Initialize and, on every update, destroys the object
 * once its position is outside. Without a camera there is no rectangle, and the object is left
 * alone.
 */
#include "levels/objects/physical/LevelFieldComponent.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/repository/CommonLevelSettings.h"

namespace Trazzle {

static const PhysicalComponentClass<LevelFieldComponent> levelField("LevelFieldComponent");

void LevelFieldComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                     PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    const Engine::Camera* camera = Engine::Camera::Main();
    if (!camera) return;
    const Engine::Rect view = camera->View();
    const Engine::Rect& least = IngameData::Settings().level->levelFieldBounds;
    // Width and height are chosen separately: a view of 20 by 12 with a least size of 24 by 10
    // gives 24 by 12. With the camera at x = 5 the field runs from -7 to 17.
    const float width = std::max(view.width, least.width);
    const float height = std::max(view.height, least.height);
    const Engine::Vector3 center = camera->Owner().Position();
    levelFieldBounds = {center.x - width / 2, center.y - height / 2, width, height};
    isInitialized = true;
}

void LevelFieldComponent::Enable() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &LevelFieldComponent::SceneActorLifecycle_OnUpdate);
}

void LevelFieldComponent::SceneActorLifecycle_OnUpdate(float) {
    if (!isInitialized || levelFieldBounds.Contains(sourceLevelObject->Owner().Position().XY())) return;
    // Marked first, so that whoever hears of the destruction can already see the reason.
    sourceLevelObject->MarkOutOfZone();
    sourceLevelObject->DestroyObject();
}

}  // namespace Trazzle
