#include "levels/controllers/LevelObjectCreator.h"

#include "core/ext/CollectionExtensions.h"
#include "engine/storage/JsonWriter.h"
#include "game/IngameData.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/modes/LevelBirdHuntSettings.h"

namespace Trazzle {

void LevelObjectCreator::Initialize() {
    listening.To(LevelStageController::OnShouldCreateObjects, this,
                 &LevelObjectCreator::LevelStageController_OnShouldCreateObjects);
    const auto& settings = IngameData::Settings().levelBirdHuntSettings;
    if (!settings) return;
    for (const BirdHuntTargetCreator::CreatorData& data : settings->creatorData) {
        const auto creator = std::make_shared<BirdHuntTargetCreator>(data);
        creator->Initialize();
        listening.To(creator->OnObjectCreated, this, &LevelObjectCreator::Creator_OnObjectCreated);
        enemiesCreators.push_back(creator);
    }
}

void LevelObjectCreator::StartSpawning(float pace) {
    for (const auto& creator : enemiesCreators) creator->StartSpawning(pace);
}

void LevelObjectCreator::Deinitialize() {
    for (auto& creator : enemiesCreators) {
        creator->StopListening();
        Engine::Retire(std::move(creator));
    }
    enemiesCreators.clear();
}

void LevelObjectCreator::LevelStageController_OnShouldCreateObjects(const std::vector<Record>& records) {
    for (const Record& record : std::vector(records)) CreateObject(record);
}

void LevelObjectCreator::Creator_OnObjectCreated(const BirdHuntTargetCreator::CreatorData& creatorData) {
    const auto record = std::make_shared<LevelObjectData>();
    record->index = Modules::General::ArrayExtension::RandomObject(creatorData.enemiesPool);
    record->position = creatorData.creatorPosition;
    record->rotation = {0, 0, creatorData.RandomEnemySpawnAngle()};
    record->additionalInfo = Engine::JsonWriter::Write(creatorData);
    CreateObject(record);
}

}  // namespace Trazzle
