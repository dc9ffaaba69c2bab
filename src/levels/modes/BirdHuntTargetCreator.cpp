#include "levels/modes/BirdHuntTargetCreator.h"

#include "engine/base/Random.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

namespace {

float Draw(float min, float max) { return Engine::Random::Shared().Range(min, max); }

}  // namespace

using CreatorData = BirdHuntTargetCreator::CreatorData;

float CreatorData::RandomRadianAngle() const { return Draw(minAngle, maxAngle) * 0.017453292f; }
float CreatorData::RandomSpeed() const { return Draw(minSpeed, maxSpeed); }
float CreatorData::RandomAngularVelocity() const { return Draw(minAngularVelocity, maxAngularVelocity); }
float CreatorData::RandomDelay() const { return Draw(minDelay, maxDelay); }
float CreatorData::RandomInitialDelay() const { return Draw(minInitialDelay, maxInitialDelay); }
float CreatorData::RandomEnemySpawnAngle() const { return Draw(minEnemySpawnAngle, maxEnemySpawnAngle); }

void CreatorData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(creatorPosition, minInitialDelay, maxInitialDelay, minDelay, maxDelay, enemiesPool, minAngle, maxAngle,
           minSpeed, maxSpeed, minAngularVelocity, maxAngularVelocity, minEnemySpawnAngle, maxEnemySpawnAngle, pace);
}

void BirdHuntTargetCreator::Initialize() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &BirdHuntTargetCreator::SceneActorLifecycle_OnUpdate);
}

void BirdHuntTargetCreator::StartSpawning(float pace) {
    creatorData.pace = pace;
    isCreatorActive = true;
    currentDelay = creatorData.minInitialDelay;
}

void BirdHuntTargetCreator::SceneActorLifecycle_OnUpdate(float deltaTime) {
    if (!isCreatorActive) return;
    if (currentDelay > 0) {
        currentDelay -= deltaTime * creatorData.pace;
        return;
    }
    OnObjectCreated.Raise(creatorData);
    currentDelay = creatorData.RandomDelay();
}

}  // namespace Trazzle
