#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "game/ILevelController.h"
#include "levels/progress/LevelStages.h"

namespace Trazzle {

class LevelHeader;
class LevelObject;
enum class GameMode;
struct LevelData;
struct LevelObjectData;

// Takes a boss level from stage to stage: objects change their places, come, or fall out.
class LevelStageController final : public Engine::Tracked,
                                   public ILevelController,
                                   public IInitialStateReturn,
                                   public LevelStages {
public:
    using LevelObjects = std::vector<Engine::Ref<LevelObject>>;
    using Records = std::vector<std::shared_ptr<LevelObjectData>>;

    // The records of what has gone and is needed again.
    static inline Engine::Event<const Records&> OnShouldCreateObjects;

    // The level's own list, which goes on changing.
    void SetupLevelObjects(const LevelObjects& objects) { levelObjects = &objects; }
    void SetupLevelData(const LevelData& data) { levelData = &data; }
    void SetupLevelHeader(const LevelHeader& header);

    // Touches rest until everything has arrived.
    void ApplyStage(int stage);
    // At once, for a new drawing.
    void ReturnToStage(int stage);
    void VisitAllLevelObjects(const std::function<void(LevelObject&)>& callback) const;

    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override;

private:
    void HandleShouldChangeStage(int stage, LevelTarget*) { ApplyStage(stage); }
    void FinishStage(int stage);
    void HandleLevelState(LevelState state);
    void CancelChange();
    void CreateMissingObjects(int stage) const;
    // Nothing, and a line in the log, when it says nothing of the stage.
    const LevelObjectData* FindRecord(const LevelObject& object, int stage) const;

    const LevelObjects* levelObjects = nullptr;
    const LevelData* levelData = nullptr;
    const LevelHeader* levelHeader = nullptr;
    bool isBossLevel = false;
    bool isChanging = false;  // until touches are heard again
    GameMode gameMode{};
};

}  // namespace Trazzle
