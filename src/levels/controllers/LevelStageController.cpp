#include "levels/controllers/LevelStageController.h"

#include "levels/objects/base/LevelObject.h"
#include "levels/repository/LevelHeader.h"

// PROVISIONAL: objects have no stages yet.
namespace Trazzle {

void LevelStageController::SetupLevelHeader(const LevelHeader& header) {
    levelHeader = &header;
    stagesCount = header.stagesCount;
}

void LevelStageController::ApplyStage(int stage) { currentStageIndex = stage; }
void LevelStageController::ReturnToStage(int) {}

void LevelStageController::VisitAllLevelObjects(const std::function<void(LevelObject&)>& callback) const {
    if (!levelObjects || !callback) return;
    for (const Engine::Ref<LevelObject>& object : LevelObjects(*levelObjects)) {
        if (object) callback(*object);
    }
}

void LevelStageController::Initialize() {}
void LevelStageController::Deinitialize() {}
void LevelStageController::ReturnToInitialState() {}

}  // namespace Trazzle
