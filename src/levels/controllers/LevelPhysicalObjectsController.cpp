#include "levels/controllers/LevelPhysicalObjectsController.h"

#include "levels/objects/base/PhysicalLevelObject.h"

// PROVISIONAL: objects report nothing yet.
namespace Trazzle {

void LevelPhysicalObjectsController::Add(PhysicalLevelObject* object) { activeObjects.emplace_back(object); }
void LevelPhysicalObjectsController::Remove(int) {}
void LevelPhysicalObjectsController::Deinitialize() { activeObjects.clear(); }

}  // namespace Trazzle
