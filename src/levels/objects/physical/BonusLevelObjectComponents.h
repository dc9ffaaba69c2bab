#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Engine {
class SkeletonAnimation;
class Sprite;
}  // namespace Engine

namespace Trazzle {

class BonusLevelSettings;

// What an object of a bonus level does: it waits out of sight for its stage, flies, slows down, hangs in the air and
// falls.
enum class BonusLevelObjectState { None = 0, Inactive = 1, Thrown = 2, Deceleration = 3, Stopped = 4, Unstopped = 5 };
ENUM_NAMES(BonusLevelObjectState, None, Inactive, Thrown, Deceleration, Stopped, Unstopped)

// Moves an object through its stage. Every physical object has one; in other levels it does nothing.
class BonusLevelBehaviourComponent final : public PhysicalLevelObjectComponent {
public:
    static inline Engine::Event<PhysicalLevelObject*, BonusLevelObjectState> OnStateChanged;

    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;
    void Disable() override;

    BonusLevelObjectState State() const { return objectState; }
    void ChangeState(BonusLevelObjectState state);
    void ThrowObject();
    void StopObject();
    void UnstopObject();

private:
    bool IsMatchObject(int stage) const { return stage == bonusLevelData.stageIndex; }
    void SceneActorLifecycle_OnFixedUpdate(float deltaTime);
    void BonusLevelController_OnStageBegun(int stage);
    void BonusLevelController_OnThrowHurried(int stage, float seconds);
    void BonusLevelController_OnDecelerationBegin(int stage);
    void BonusLevelController_OnStopObjects(int stage);
    void BonusLevelController_OnUnstopObjects(int stage);

    BonusLevelObjectData bonusLevelData;
    BonusLevelObjectState objectState = BonusLevelObjectState::None;
    bool isComponentEnabled = false;
    Engine::Vector2 deceleration;
    Engine::Vector2 customVelocity;  // at full speed of the level's own time
    float customAngularVelocity = 0;
    float initialGravityScale = 1;
    int defaultLayer = 0;
};

// Lets an object enjoy its flight, or fear it.
class BonusLevelAnimationComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SceneActorLifecycle_OnUpdate(float);

    Engine::Ref<Engine::SkeletonAnimation> characterAnimation;
};

// Follows an object until it slows down.
class BonusLevelTrailComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Disable() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void BonusLevelController_OnStageBegun(int stage);
    void BonusLevelController_OnDecelerationBegin(int stage);

    std::string vfxName;
    int stageIndex = 0;
    Effects::EffectLoan effectHandler;
};

// Dresses an object by the currency that it holds.
class BonusLevelVisualComponent final : public PhysicalLevelObjectComponent {
public:
    struct CurrencySprite {
        CurrencyType currencyType{};
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit);
    };

    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<CurrencySprite> sprites;
};

}  // namespace Trazzle
