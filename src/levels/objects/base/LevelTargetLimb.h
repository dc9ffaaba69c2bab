#pragma once

#include <string>

#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/visual/DecalInfo.h"

namespace Engine {
class Ragdoll;
class SkeletonAnimation;
}  // namespace Engine

namespace Trazzle {

class CollidableObject;
class LevelTarget;

// One collider of a limb; it reports what enters it. Of a figure that stands it keeps its place, however the figure
// idles, so that waiting changes no shot; of a fallen one it follows a bone.
class LevelTargetLimbPart final : public Engine::Component {
public:
    Engine::Event<CollidableObject&, LevelTargetLimbPart&> OnCollidableObjectHitted;

    void Initialize();
    void FollowBone();
    const std::string& BoneName() const { return boneName; }
    Engine::Collider* MainCollider() const { return mainCollider.Get(); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    Engine::Ref<CollisionNotifier> collisionNotifier;
    std::string boneName;
    Engine::Ref<Engine::Collider> mainCollider;
};

// A limb of a target, named by the bone at its root. It can come off, burst, and burn in a laser.
class LevelTargetLimb final : public Engine::Component, public ILaserDestroyable {
public:
    using Parts = std::vector<Engine::Ref<LevelTargetLimbPart>>;

    Engine::Event<> OnExploded;
    // Once for each part that something enters.
    Engine::Event<CollidableObject&, LevelTargetLimb&> OnCollidableObjectHitted;

    void Initialize(LevelTarget& parentEnemy);
    // Once the target falls.
    void FollowBones();
    LevelTarget* ParentEnemy() const { return parentEnemy.Get(); }
    const std::string& RootBoneName() const { return rootBoneName; }
    const Parts& LimbParts() const { return limbParts; }
    std::vector<std::string> PartsBonesNames() const;
    bool ContainLimbPart(const std::string& limbPartName) const;

    bool IsChoppedOff() const { return isChoppedOff; }
    // The fallen target's bodies keep moving; this one falls by itself.
    void ChopOff(const Engine::Ragdoll& ragdoll);
    void MarkLimbExploded() { OnExploded.Raise(); }
    void StartLaserDestroy() override;
    // Wounds, if the player wants to see blood.
    void ApplyDecals(Engine::SkeletonAnimation& workAnimation) const;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void LimbPart_OnCollidableObjectHitted(CollidableObject& collidableObject, LevelTargetLimbPart&);

    std::string rootBoneName;
    Parts limbParts;
    std::vector<DecalInfo> decalsInfo;
    Engine::Ref<LevelTarget> parentEnemy;
    bool wasLaserDestroyStarted = false;
    bool isChoppedOff = false;
};

}  // namespace Trazzle
