#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// An object that slides or rolls along a wall is heard. Not in bonus levels.
class MonolithCollisionSoundComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Disable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(soundKey); }

private:
    static constexpr float velocityMagnitudeToStopSound = 2;

    void CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& collision);
    void CollisionNotifier_OnCustomCollisionExit2D(Engine::Node*, const Engine::Collision& collision);
    void SceneActorLifecycle_OnFixedUpdate(float);
    void StopSound();

    std::string soundKey;  // loops
    Engine::Guid soundGuid;
    // The end of any contact with a wall clears it.
    bool isObjectOnMonolith = false;
};

// A wooden object that lands on something is heard.
class MonolithHitSound final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;

private:
    void CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node* reference, const Engine::Collision&);

    static const std::vector<std::string> HitSoundKeys;
};

}  // namespace Trazzle
