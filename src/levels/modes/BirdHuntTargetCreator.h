#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Listening.h"

namespace Trazzle {

// Throws enemies into the level, again and again, once it has been told to start.
class BirdHuntTargetCreator final : public Engine::Listener {
public:
    // How; each enemy carries it along. Times are seconds, angles degrees.
    struct CreatorData {
        Engine::Vector3 creatorPosition;
        float minInitialDelay = 0, maxInitialDelay = 0;
        float minDelay = 0, maxDelay = 0;
        std::vector<int> enemiesPool{18, 19, 25, 26, 41, 43, 45};  // templates of flying enemies
        float minAngle = 0, maxAngle = 0;
        float minSpeed = 0, maxSpeed = 0;
        float minAngularVelocity = 0, maxAngularVelocity = 0;
        float minEnemySpawnAngle = 0, maxEnemySpawnAngle = 0;
        float pace = 1;  // of all that; slower ones take the same way

        float RandomRadianAngle() const;
        float RandomSpeed() const;
        float RandomAngularVelocity() const;
        float RandomDelay() const;
        float RandomInitialDelay() const;
        float RandomEnemySpawnAngle() const;

        void Fields(Engine::FieldVisitor& visit);
    };

    Engine::Event<const CreatorData&> OnObjectCreated;

    explicit BirdHuntTargetCreator(CreatorData data) : creatorData(std::move(data)) {}

    // Until it stops listening.
    void Initialize();
    void StartSpawning(float pace = 1);

private:
    void SceneActorLifecycle_OnUpdate(float deltaTime);

    CreatorData creatorData;
    bool isCreatorActive = false;
    float currentDelay = 0;
};

}  // namespace Trazzle
