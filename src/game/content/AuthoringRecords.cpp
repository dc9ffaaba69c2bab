/*
 * Registers the SceneNodeInfo component under its name through a static object.
 */
#include "game/content/AuthoringRecords.h"

namespace Trazzle {

static const Engine::ComponentClass<SceneNodeInfo> sceneNodeInfo("SceneNodeInfo");

}  // namespace Trazzle
