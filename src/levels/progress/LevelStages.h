#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

class LevelTarget;

// The stages of a boss level, as everybody sees them who does not lead them.
class LevelStages {
public:
    static inline Engine::Event<> OnStartChangeStage;
    static inline Engine::Event<> OnFinishChangeStage;

    // Of the boss level that is running, or ran last.
    static int StagesCount() { return stagesCount; }
    static int CurrentStageIndex() { return currentStageIndex; }

protected:
    static inline int stagesCount = 0;
    static inline int currentStageIndex = 0;
};

// A boss asks for the next one.
struct StageRequests {
    // The stage to enter, and who asks for it.
    static inline Engine::Event<int, LevelTarget*> OnShouldChangeStage;
};

// Those of a bonus level; each event with the index of the running stage.
class BonusStages {
public:
    static inline Engine::Event<int> OnStartSpawn;
    static inline Engine::Event<int> OnStageBegun;         // its objects are thrown
    // They are at once where they would have been after so many seconds more.
    static inline Engine::Event<int, float> OnThrowHurried;
    static inline Engine::Event<int> OnDecelerationBegin;  // the player may draw from now on
    static inline Engine::Event<int> OnStopObjects;
    static inline Engine::Event<int> OnUnstopObjects;
    static inline Engine::Event<int> OnStageEnded;
    static inline Engine::Event<> OnBonusLevelFinished;

    // How fast the objects of the level move; the time of the game goes on as ever.
    static float CustomTimeScale() { return customTimeScale; }

protected:
    static inline float customTimeScale = 1;
};

}  // namespace Trazzle
