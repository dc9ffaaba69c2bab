#include "engine/storage/JsonReader.h"
#include "game/SceneActorLifecycle.h"
#include "levels/LevelContentTest.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/modes/LevelBirdHuntSettings.h"

using namespace Trazzle;

namespace {

class LevelObjectCreatorTest : public LevelContentTest {
protected:
    LevelObjectCreatorTest() {
        BirdHuntTargetCreator::CreatorData data;
        data.creatorPosition = {5, 6};
        data.enemiesPool = {41};
        data.minInitialDelay = 1;
        data.minDelay = data.maxDelay = 2;
        data.minEnemySpawnAngle = data.maxEnemySpawnAngle = 30;
        settings.creatorData = {data};
        Settings().levelBirdHuntSettings = &settings;
        creator.OnNeedCreate.Add([this](const ILevelObjectCreator::Record& record) { records.push_back(record); });
        creator.Initialize();
    }
    static void Seconds(int count) {
        for (int i = 0; i < count * 4; ++i) SceneActorLifecycle::OnUpdate.Raise(0.25f);
    }

    LevelBirdHuntSettings settings;
    LevelObjectCreator creator;
    std::vector<ILevelObjectCreator::Record> records;
};

TEST_F(LevelObjectCreatorTest, BringsInWhatAStageNeeds) {
    const std::vector stage{std::make_shared<LevelObjectData>(), std::make_shared<LevelObjectData>()};
    LevelStageController::OnShouldCreateObjects.Raise(stage);
    EXPECT_EQ(records, stage);
    creator.StopListening();
    creator.Deinitialize();
    LevelStageController::OnShouldCreateObjects.Raise(stage);
    EXPECT_EQ(records.size(), 2u);
}

TEST_F(LevelObjectCreatorTest, ThrowsEnemiesOnceItIsStarted) {
    Seconds(9);
    EXPECT_TRUE(records.empty());
    creator.EnemiesCreators().at(0)->StartSpawning();
    Seconds(6);
    ASSERT_EQ(records.size(), 3u);
    EXPECT_EQ(records[0]->index, 41);
    EXPECT_EQ(records[0]->position, Engine::Vector3(5, 6));
    EXPECT_EQ(records[0]->rotation, Engine::Vector3(0, 0, 30));
    BirdHuntTargetCreator::CreatorData carried;
    EXPECT_TRUE(Engine::JsonReader::Read(records[0]->additionalInfo, carried));
    EXPECT_EQ(carried.maxDelay, 2);
    creator.StopListening();
    creator.Deinitialize();
    Seconds(6);
    EXPECT_EQ(records.size(), 3u);
}

}  // namespace
