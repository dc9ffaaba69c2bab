#include "levels/modes/LeaveObjectsHelpers.h"

#include <algorithm>
#include <limits>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

const LevelPhysicalObjectsController::Objects& ActiveObjects() { return Controllers().PhysicalObjects().AllObjects(); }

float FindTop(const LevelObjectMonolith* monolith) {
    if (!monolith) return IngameData::Settings().bonusLevelSettings->spawnYPosition;
    float top = std::numeric_limits<float>::lowest();
    for (const Engine::SplinePoint& point : monolith->Spline().Points()) top = std::max(top, point.position.y);
    return top + monolith->Owner().Position().y;
}

}  // namespace

LeaveObjectsHelpers::LeaveObjectsHelpers(const LevelObjectMonolith* monolith,
                                         BonusLevelController& bonusLevelController)
    : upperMonolithCoordinate(FindTop(monolith)), bonusLevelController(bonusLevelController) {}

void LeaveObjectsHelpers::Initialize() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &LeaveObjectsHelpers::SceneActorLifecycle_OnUpdate);
    listening.To(bonusLevelController.OnStageBegun, this, &LeaveObjectsHelpers::BonusLevelController_OnStageBegun);
    for (const auto& object : ActiveObjects()) {
        if (object) allObjects[object->CurrentData()->bonusData.stageIndex].push_back(object);
    }
    enteredZoneObjects.clear();
}

void LeaveObjectsHelpers::Deinitialize() {
    StopListening();
    trackedStageIndex = -1;
    allObjects.Clear();
    enteredZoneObjects.clear();
}

void LeaveObjectsHelpers::BonusLevelController_OnStageBegun(int stageIndex) {
    if (stageIndex == trackedStageIndex) return CustomDebug::LogFormat("Index: {0} is already tracked", stageIndex);
    trackedStageIndex = stageIndex;
    if (!allObjects.Contains(stageIndex))
        CustomDebug::LogFormat("There are not any objects for stage: {0}", stageIndex);
    currentStageObjects = allObjects.GetOr(stageIndex, {});
    if (!enteredZoneObjects.empty()) CustomDebug::Log("Might be an error");
    enteredZoneObjects.clear();
}

void LeaveObjectsHelpers::SceneActorLifecycle_OnUpdate(float) {
    if (IsTrackActive()) CheckLeftZone();
    if (IsTrackActive()) CheckEnteredZone();
}

void LeaveObjectsHelpers::CheckLeftZone() {
    std::erase_if(currentStageObjects, [this](const auto& object) {
        const bool hasLeft = Engine::Contains(enteredZoneObjects, object) && !IsInZone(object);
        return hasLeft || !object || !Engine::Contains(ActiveObjects(), object);
    });
    std::erase_if(enteredZoneObjects, [this](const auto& object) { return !IsInZone(object); });
    if (!currentStageObjects.empty()) return;
    trackedStageIndex = -1;
    OnAllObjectsLeftZone.Raise();
}

void LeaveObjectsHelpers::CheckEnteredZone() {
    for (const auto& object : currentStageObjects) {
        if (IsInZone(object) && !Engine::Contains(enteredZoneObjects, object)) enteredZoneObjects.push_back(object);
    }
}

bool LeaveObjectsHelpers::IsInZone(const Engine::Ref<PhysicalLevelObject>& object) const {
    return object && object->Owner().Position().y >= upperMonolithCoordinate;
}

}  // namespace Trazzle
