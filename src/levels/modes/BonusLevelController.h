#pragma once

#include <memory>

#include "game/ILevelController.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/progress/LevelStages.h"

namespace Trazzle {

class BonusLevelSettings;
class ILevelEnvironment;
class LeaveObjectsHelpers;
class PhysicalLevelObject;
class Projectile;
class Shooter;
enum class CurrencyType;

// Runs the stages of a bonus level: rewards are thrown into the air, time slows down, everything stands still while the
// player draws, and falls when the shot is over. Once the last one of a stage is down, the next stage begins. Whoever
// presses while they rise need not wait for it.
class BonusLevelController final : public Engine::Tracked, public ILevelController, public BonusStages {
public:
    static constexpr int StagesCount = 3;

    explicit BonusLevelController(ILevelEnvironment& levelEnvironment);
    ~BonusLevelController() override;

    bool IsEnabled() const { return isEnabled; }
    // -1 before the first stage.
    int CurrentStageIndex() const { return currentStageIndex; }
    // Things fly above it. The last wall of the level counts.
    LevelObjectMonolith* Monolith() const { return monolith.Get(); }
    void AddMonolith(LevelObjectMonolith& wall) { monolith = &wall; }

    void Initialize() override;
    void Deinitialize() override;

private:
    void StartSpawn();
    void BeginStage();
    void BeginDeceleration();
    void HurryThrow();
    void StopObjects(Shooter*, Engine::Vector2);
    void UnstopObjects();
    void EndStage();
    void Level_OnLevelStateChanged(LevelState state);
    void NotePaidStage(PhysicalLevelObject*, CurrencyType, float);
    void HandleProjectileEnd(Projectile*) { UnstopObjects(); }
    // A running slow-down jumps to its end, and no step that waits comes any more.
    void Clear();

    ILevelEnvironment& levelEnvironment;
    Engine::Ref<BonusLevelSettings> levelSettings;
    Engine::Ref<LevelObjectMonolith> monolith;
    std::unique_ptr<LeaveObjectsHelpers> leaveObjectsHelpers;
    int currentStageIndex = -1;
    double throwEnd = 0;  // while objects rise, by the time of the game
    bool isEnabled = false;
};

}  // namespace Trazzle
