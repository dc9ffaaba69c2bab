#pragma once

#include "levels/objects/base/LevelTarget.h"

// What makes a target fall over, apart from being killed. Each watches for one thing.
namespace Trazzle {

// A blow against a limb, by an object or another target.
class ImpulsRagdollApplyLevelTargetComponent final : public LevelTargetComponent {
public:
    explicit ImpulsRagdollApplyLevelTargetComponent(std::vector<Engine::Ref<LevelTargetLimb>> levelTargetLimbs)
        : levelTargetLimbs(std::move(levelTargetLimbs)) {}

    void Enable() override;

private:
    void RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target);
    void Limb_OnCollidableObjectHitted(CollidableObject& collidableObject, LevelTargetLimb& limb);
    // 0 when it cannot be measured.
    float GetPhysicalObjectImpuls(const CollidableObject& collidableObject) const;
    float GetOtherEnemyImpuls(const CollidableObject& collidableObject, const LevelTargetLimb& limb) const;

    std::vector<Engine::Ref<LevelTargetLimb>> levelTargetLimbs;
};

// Standing too crookedly.
class RotationRagdollApplyLevelTargetComponent final : public LevelTargetComponent {
public:
    void Initialize(LevelTarget& target) override;
    void Enable() override;

private:
    void SceneActorLifecycle_OnUpdate(float);
    void StandLevelTargetComponent_OnStandRigidbodyRemoved(LevelTarget* target);

    Engine::Ref<Engine::Rigidbody> workRigidbody;
    float maxRotationForRagdoll = 0;
};

// A touch of what the gravity gun pulls.
class PullObjectRagdollApplyLevelTargetComponent final : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject, Engine::Rigidbody*);
    void ProjectilePullThrowComponent_OnObjectReleased(LevelObject* levelObject);
    void Limb_OnCollidableObjectHitted(CollidableObject& collidableObject, LevelTargetLimb&);

    Engine::Ref<LevelObject> pulledLevelObject;
};

// The first object that bumps into one of its colliders.
class LevelTargetPhysicalObjectRagdollComponent final : public LevelTargetComponent {
public:
    explicit LevelTargetPhysicalObjectRagdollComponent(CollisionNotifier* collisionNotifier)
        : collisionNotifier(collisionNotifier) {}

    void Enable() override;

private:
    void CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& collision);

    Engine::Ref<CollisionNotifier> collisionNotifier;
};

}  // namespace Trazzle
