#pragma once

#include <memory>
#include <vector>

#include "game/ILevelController.h"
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
    // Lets enemies fly through the level from now on, at that part of their speed.
    virtual void StartSpawning(float pace) = 0;
};

// Objects that come with a later stage, and those that spawners throw in.
class LevelObjectCreator final : public Engine::Tracked, public ILevelObjectCreator, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;
    void CreateObject(const Record& data) override { OnNeedCreate.Raise(data); }
    void StartSpawning(float pace) override;
    // They wait until somebody starts them.
    const std::vector<std::shared_ptr<BirdHuntTargetCreator>>& EnemiesCreators() const { return enemiesCreators; }

private:
    void LevelStageController_OnShouldCreateObjects(const std::vector<Record>& records);
    void Creator_OnObjectCreated(const BirdHuntTargetCreator::CreatorData& creatorData);

    std::vector<std::shared_ptr<BirdHuntTargetCreator>> enemiesCreators;
};

}  // namespace Trazzle
