#pragma once

#include "LevelPlayTest.h"
#include "game/ILevelControllerService.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

// How a player takes what a bonus level throws.
class BonusLevelPlay : public LevelPlayTest {
protected:
    using LevelPlayTest::LevelPlayTest;

    static Trazzle::BonusLevelController& Bonus() {
        return Trazzle::GameServices::Instance()->LevelControllerService().BonusLevelController();
    }
    // Those of the running stage; the others are hidden.
    static Path PlacesInTheAir() {
        Path places;
        const auto& controllers = Trazzle::GameServices::Instance()->LevelControllerService();
        for (const auto& object : controllers.PhysicalObjects().AllObjects()) {
            if (object->Owner().IsActive()) places.push_back(object->Owner().Position().XY());
        }
        return places;
    }
    static bool WaitForStage(int stage) {
        return WaitFor([stage] { return Bonus().CurrentStageIndex() == stage && !PlacesInTheAir().empty(); }, 10);
    }
    static bool WaitForSlowMotion() {
        return WaitFor([] { return Bonus().CustomTimeScale() < 0.1f; });
    }
    // From the hand of the shooter.
    static void DrawThrough(Path places) {
        places.insert(places.begin(), {-40, -42});
        Draw(places);
    }
};
