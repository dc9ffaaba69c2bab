#pragma once

#include <vector>

#include "engine/base/Listening.h"
#include "engine/base/OrderedMap.h"

namespace Trazzle {

class BonusLevelController;
class LevelObjectMonolith;
class PhysicalLevelObject;

// Notices when everything that a stage of a bonus level throws has flown up over the wall and fallen behind it again.
class LeaveObjectsHelpers final : public Engine::Listener {
public:
    Engine::Event<> OnAllObjectsLeftZone;

    // Without a wall, they have flown up as soon as they are thrown.
    LeaveObjectsHelpers(const LevelObjectMonolith* monolith, BonusLevelController& bonusLevelController);

    void Initialize();
    void Deinitialize();

    // -1 while none is tracked.
    int TrackedStageIndex() const { return trackedStageIndex; }
    bool IsTrackActive() const { return trackedStageIndex >= 0; }

private:
    using Objects = std::vector<Engine::Ref<PhysicalLevelObject>>;

    void BonusLevelController_OnStageBegun(int stageIndex);
    void SceneActorLifecycle_OnUpdate(float deltaTime);
    void CheckLeftZone();
    void CheckEnteredZone();
    bool IsInZone(const Engine::Ref<PhysicalLevelObject>& object) const;

    float upperMonolithCoordinate;
    BonusLevelController& bonusLevelController;
    Engine::OrderedMap<int, Objects> allObjects;  // by stage
    Objects currentStageObjects;                  // that have not left yet
    Objects enteredZoneObjects;
    int trackedStageIndex = -1;
};

}  // namespace Trazzle
