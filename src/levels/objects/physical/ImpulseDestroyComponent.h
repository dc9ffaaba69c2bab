/*
 * A shared base turns contacts into sound and breakage, and two components differ in which
 * contacts they rate. The base subscribes in Enable and passes each collision to the virtual
 * HandleCollision; the subclass finds the impulse and calls back into DestroyObject. An override
 * of Enable has to call the base, which also fetches the settings.
 */
#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

class CommonPhysicalObjectsSettings;
class LevelTarget;
class LevelTargetLimb;
class PreviousFrameRigidbody2D;

// Rates every contact by its impulse: strong ones are heard, and one that reaches the object's strength breaks it.
// Weaker ones leave no trace.
class ImpulseDestroyComponent : public PhysicalLevelObjectComponent {
public:
    // For developer tools.
    static inline Engine::Event<const std::string&> OnShouldLog;

    void Enable() override;
    void Disable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(shouldEnableLogs); }

protected:
    // Compared with the impulse itself and not with the strength, so a weak object can break below
    // it unheard.
    static constexpr float minImpulsForSound = 400;
    static constexpr float soundCooldown = 0.05f;  // seconds, for all objects together
    static constexpr float minStrengthPercentDamageToLog = 0.5f;

    // Gets the collisions from the base, and the triggers from a subclass that listens to them.
    virtual void HandleCollision(Engine::Node* reference, Engine::Node& other) = 0;
    void DestroyObject(PhysicalLevelObject& target, float receivedImpuls);
    static void InvokeLogEvent(const std::string& text) { OnShouldLog.Raise(text); }

private:
    void PlayImpulsSound(const PhysicalLevelObject& target, float impuls);
    void CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node* reference, const Engine::Collision& collision);

    // Disable has to clear it, as it cancels the delayed call that would.
    static inline bool isSoundOnCooldown = false;

    bool shouldEnableLogs = false;
    // Null before the first Enable, and then PlayImpulsSound does nothing.
    const CommonPhysicalObjectsSettings* commonSettings = nullptr;
};

// Contacts with other objects, and with figures.
class PhysicalObjectImpulsDestroyComponent final : public ImpulseDestroyComponent {
public:
    void Enable() override;

private:
    void HandleCollision(Engine::Node* reference, Engine::Node& other) override;
    void HandlePhysicalObject(PhysicalLevelObject& other);
    void HandleLevelTarget(LevelTarget& enemy, const Engine::Node& part);
    void HandleEnemy(const PreviousFrameRigidbody2D& tracker, float mass);
    // The bone name on the touched part leads to the body, the limb and the mass.
    void HandleFallenEnemy(LevelTarget& enemy, const Engine::Node& part);
    static LevelTargetLimb* FindMainLimb(const std::string& limbPartName, const LevelTarget& enemy);
    static float MainLimbMass(const LevelTargetLimb* limb, const LevelTarget& enemy);
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node* reference, Engine::Collider& other);
};

// Contacts with walls.
class MonolithImpulsDestroyComponent final : public ImpulseDestroyComponent {
private:
    void HandleCollision(Engine::Node* reference, Engine::Node& other) override;
    void HandleMonolithCollision();
    void TellThump() const;
};

}  // namespace Trazzle
