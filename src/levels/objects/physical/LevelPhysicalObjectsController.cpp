/*
 * Keeps the list of active physical objects and ends the game for each that is destroyed or
 * removed. An object leaves the list by Remove, or by Forget when it finishes by itself, and both
 * drop its two subscriptions.
 */
#include "levels/objects/physical/LevelPhysicalObjectsController.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

void LevelPhysicalObjectsController::Add(PhysicalLevelObject* object) {
    // A second entry would subscribe twice.
    if (IndexOf(object) >= 0) return;
    object->OnDestroy.Add(this, &LevelPhysicalObjectsController::HandleDestroy);
    object->OnGameFinished.Add(this, &LevelPhysicalObjectsController::Forget);
    activeObjects.emplace_back(object);
}

void LevelPhysicalObjectsController::Remove(int index) {
    if (index < 0 || index >= static_cast<int>(activeObjects.size())) return;
    // A copy, since Forget erases the entry and the object is still needed after it.
    const Engine::Ref<PhysicalLevelObject> object = activeObjects[static_cast<size_t>(index)];
    if (!object) {
        activeObjects.erase(activeObjects.begin() + index);
        return;
    }
    // Forgotten before FinishGame, so that its OnGameFinished does not come back here.
    Forget(object.Get());
    object->FinishGame();
}

void LevelPhysicalObjectsController::Deinitialize() {
    // Runs backwards, and Remove ignores an index past the end, so it holds even if one object
    // takes others with it.
    for (int i = static_cast<int>(activeObjects.size()) - 1; i >= 0; --i) Remove(i);
    if (!activeObjects.empty()) Modules::General::CustomDebug::Log("List isn't empty");
}

int LevelPhysicalObjectsController::IndexOf(const LevelObject* object) const {
    const auto found = std::find_if(activeObjects.begin(), activeObjects.end(),
                                    [object](const auto& active) { return active.Get() == object; });
    return found == activeObjects.end() ? -1 : static_cast<int>(found - activeObjects.begin());
}

void LevelPhysicalObjectsController::HandleDestroy(PhysicalLevelObject* object) { Remove(IndexOf(object)); }

// It is out of the level already. Each is let go by itself, since the end of one may end others.
void LevelPhysicalObjectsController::Forget(LevelObject* object) {
    const int index = IndexOf(object);
    if (index < 0) return;
    activeObjects[static_cast<size_t>(index)]->OnDestroy.Remove(this, &LevelPhysicalObjectsController::HandleDestroy);
    object->OnGameFinished.Remove(this, &LevelPhysicalObjectsController::Forget);
    activeObjects.erase(activeObjects.begin() + index);
}

}  // namespace Trazzle
