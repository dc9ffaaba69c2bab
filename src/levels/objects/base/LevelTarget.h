#pragma once

#include "engine/animation/skeleton/Ragdoll.h"
#include "game/types/LevelTargetType.h"
#include "levels/objects/base/ComponentLevelObject.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/base/LevelTargetLimb.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"
#include "levels/objects/base/RagdollPreviousFrameBodies.h"

namespace Trazzle {

class LevelTarget;
class LevelTargetSettings;
class Spikes;

// Base of the components of a target. All behaviour of a target is in them.
class LevelTargetComponent : public LevelObjectComponent {
public:
    // Overrides call this first.
    virtual void Initialize(LevelTarget& target) { levelTarget = &target; }

protected:
    LevelTarget* levelTarget = nullptr;
};

// An enemy, a hostage, a boss or a shooter: a figure with limbs, that is hit at most once in a life.
class LevelTarget : public ComponentLevelObjectColors,
                    public ILaserDestroyable,
                    public ILaserDestroyableCallback,
                    public ICoinCollector {
public:
    using Components = ComponentList<LevelTargetComponent>;

    Engine::Event<LevelTarget*> OnHitted;
    Engine::Event<LevelTarget*> OnDefeated;  // it is out of the fight
    Engine::Event<> OnShouldApplyRagdoll;
    Engine::Event<bool> OnShouldSetImmortal;

    virtual LevelTargetType Type() const = 0;
    bool IsBoss() const { return Type() == LevelTargetType::Boss; }
    // Of a boss whose colour changes with its stage; nothing for all others.
    virtual std::optional<ShooterColorType> StageColorType() const { return {}; }
    virtual bool AllowPerfects() const = 0;
    virtual bool AllowVisualizeDamage() const = 0;
    virtual Engine::Renderer* Renderer() const = 0;
    virtual Engine::SkeletonAnimation* SkeletonAnimation() const = 0;
    virtual Engine::Ragdoll* Ragdoll2D() const = 0;

    // Of the figure that stands; may be missing. A fallen one has bodies for its bones.
    Engine::Rigidbody* StandRigidbody() const { return standRigidbody.Get(); }
    void SetStandRigidbody(Engine::Rigidbody* value) { standRigidbody = value; }
    const std::vector<Engine::Ref<Engine::Collider>>& StandColliders() const { return standColliders; }
    const std::vector<Engine::Ref<LevelTargetLimb>>& Limbs() const { return limbs; }
    const std::vector<Engine::Ref<LevelTargetLimbPart>>& LimbsParts() const { return limbsParts; }
    const LevelTargetSettings* Settings() const { return settings.Get(); }
    // How its bodies moved one physics step ago.
    PreviousFrameRigidbody2D* StandPreviousFrameRigidbody2D() const { return standPreviousFrame.get(); }
    RagdollPreviousFrameBodies* RigidbodyPairs() const { return rigidbodyPairs.get(); }

    bool IsHitted() const { return isHitted; }
    // Only the first call in a life counts.
    virtual void MarkHitted();
    // It burns or sinks, and will be hit in a moment, whatever happens until then.
    bool IsDoomed() const { return isDoomed && !isHitted; }
    void MarkDoomed() { isDoomed = true; }
    bool IsImmortal() const { return isImmortal; }
    void SetImmortal(bool shouldSetImmortal);
    virtual void ApplyRagdoll();
    void StartLaserDestroy() override { OnShouldStartLaserDestroy.Raise(); }

    // By their root bones.
    void AddChoppedOffLimb(std::string rootBoneName) { choppedOffLimbs.push_back(std::move(rootBoneName)); }
    bool IsChoppedOffLimb(const std::string& rootBoneName) const;
    void MarkLimbExploded(std::string boneName) { explodedLimbs.push_back(std::move(boneName)); }
    const std::vector<std::string>& ExplodedLimbs() const { return explodedLimbs; }
    // The limb of a fallen target's body.
    LevelTargetLimb* GetLimb(const Engine::Rigidbody& body) const;
    // The first one on the bone that shows.
    Engine::Slot* GetEnabledSlot(const std::string& boneName) const;

    // Those that hurt it already.
    std::vector<Engine::Ref<Spikes>> CurrentEnteredSpikes;

    // It looks to the left.
    bool IsMirrored() const;
    // Where the camera looks: the body, also of a fallen target.
    Engine::Vector3 FocusPostion() const;
    Engine::Vector2 CurrentPosition() const override { return FocusPostion().XY(); }
    // For those that portals may take.
    bool TryTeleportTarget(PortalObject& enteredPortal, PortalObject& exitPortal);

    void SetData(const DataRef& data) override;

    // Overrides of these call them first.
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    // In the order in which they work. They serve for good.
    virtual Components CreateComponents() const = 0;
    void InitializeComponents() override;
    void EnableComponents() override;
    void DisableComponents() override;
    void RefreshVisualColor() override;
    void StartReturnToInitialState() override;
    void FinishReturnToInitialState() override;

    void InvokeHittedEvent() { OnHitted.Raise(this); }
    void InvokeDefeatEvent() { OnDefeated.Raise(this); }
    void SetHitted(bool value) { isHitted = value; }

private:
    Engine::Vector2 StandMiddle() const;
    // Its middle, seen from its position, comes out in front of the exit.
    static bool TeleportBody(Engine::Rigidbody* body, const PreviousFrameRigidbody2D* previousFrame,
                             PortalObject& enteredPortal, PortalObject& exitPortal, Engine::Vector2 middle = {});

    Engine::Ref<Engine::Rigidbody> standRigidbody;
    std::vector<Engine::Ref<Engine::Collider>> standColliders;
    std::vector<Engine::Ref<LevelTargetLimbPart>> limbsParts;
    std::vector<Engine::Ref<LevelTargetLimb>> limbs;

    Components components;
    Engine::Ref<const LevelTargetSettings> settings;
    std::shared_ptr<PreviousFrameRigidbody2D> standPreviousFrame;
    std::shared_ptr<RagdollPreviousFrameBodies> rigidbodyPairs;
    std::vector<std::string> choppedOffLimbs;
    std::vector<std::string> explodedLimbs;
    bool isHitted = false;
    bool isDoomed = false;
    bool isImmortal = false;
};

// Leads from the collider that a finger finds to its target.
class LevelTargetLink final : public Engine::Component {
public:
    Trazzle::LevelTarget* LevelTarget() const { return levelTarget.Get(); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(levelTarget); }

private:
    Engine::Ref<Trazzle::LevelTarget> levelTarget;
};

}  // namespace Trazzle
