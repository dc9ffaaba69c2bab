#pragma once

#include <memory>
#include <vector>

#include "game/ILevelController.h"
#include "game/types/LevelState.h"
#include "levels/modes/BirdHuntTargetCreator.h"
#include "levels/repository/LevelData.h"

namespace Trazzle {

// Brings objects into a level that is running already.
class ILevelObjectCreator {
public:
    using Record = std::shared_ptr<LevelObjectData>;

    // The level makes the object.
    Engine::Event<const Record&> OnNeedCreate;

    virtual ~ILevelObjectCreator() = default;
    virtual void CreateObject(const Record& data) = 0;
};

// Objects that come with a later stage, and those that spawners throw in.
class LevelObjectCreator final : public Engine::Tracked, public ILevelObjectCreator, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;
    void CreateObject(const Record& data) override { OnNeedCreate.Raise(data); }
    // They wait until somebody starts them, as the play of a hunt does.
    const std::vector<std::shared_ptr<BirdHuntTargetCreator>>& EnemiesCreators() const { return enemiesCreators; }

private:
    void LevelStageController_OnShouldCreateObjects(const std::vector<Record>& records);
    void Level_OnLevelStateChanged(LevelState state);
    void Creator_OnObjectCreated(const BirdHuntTargetCreator::CreatorData& creatorData);

    std::vector<std::shared_ptr<BirdHuntTargetCreator>> enemiesCreators;
};

}  // namespace Trazzle
