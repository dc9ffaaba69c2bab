#include "uikit/builder/scene/BuilderFreeLookCameraController.h"

namespace Modules::UiKit::Builder {

static const Engine::ComponentClass<BuilderFreeLookTarget> target("BuilderFreeLookTarget");
static const Engine::ComponentClass<BuilderFreeLookCameraController> component("BuilderFreeLookCameraController");

void BuilderFreeLookTarget::Fields(Engine::FieldVisitor& visit) { FIELDS(anchor); }

// PROVISIONAL: the player cannot move the view yet.
void BuilderFreeLookCameraController::OnCreated() {}
void BuilderFreeLookCameraController::OnEnabled() {}
void BuilderFreeLookCameraController::OnDestroyed() {}

}  // namespace Modules::UiKit::Builder
