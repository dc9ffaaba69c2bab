#pragma once

#include "core/init/Scheduler.h"
#include "engine/render/SpriteRenderer.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"
#include "levels/repository/PhysicalLevelObjectData.h"

namespace Trazzle {

class JointsHandler;

// A crate, a plank, a barrel: a body that moves and breaks. Its mass and strength follow from its kind, its behaviour
// from its components: those that its template stores, those that every object has, and those that its kind needs.
class PhysicalLevelObject : public ComponentLevelObjectOf<PhysicalLevelObject, PhysicalLevelObjectComponent>,
                            public ILaserDestroyable,
                            public ILaserDestroyableCallback,
                            public ITeleportable {
public:
    using ComponentLevelObjectOf::Components;

    // Of the record's additional information.
    struct SerializableData {
        int spriteIndex = 0;  // among the pictures of the kind
        float width = 0;      // of spikes

        void Fields(Engine::FieldVisitor& visit);
    };

    Engine::Event<PhysicalLevelObject*> OnPreDestroy;
    Engine::Event<PhysicalLevelObject*> OnDestroy;  // once in a play; whoever counts the objects ends this one then
    Engine::Event<PortalObject&, PortalObject&> OnShouldTeleport;  // in here, out there

    PhysicalLevelObject();
    ~PhysicalLevelObject() override;

    Engine::Collider* MainCollider2D() const { return mainCollider2D.Get(); }
    Trazzle::CollisionNotifier* CollisionNotifier() const { return collisionNotifier.Get(); }
    Engine::SpriteRenderer* SpriteRenderer() const { return spriteRenderer.Get(); }
    const PhysicalLevelObjectData* PhysicalData() const { return physicalData.Get(); }
    // Missing before the first record.
    const std::optional<SerializableData>& LoadedData() const { return loadedData; }
    Trazzle::PreviousFrameRigidbody2D* PreviousFrameRigidbody2D() const { return previousFrame.get(); }
    // The impulse that breaks it.
    float Strength() const { return strength; }
    // Something else holds it to the objects that it is linked to.
    bool IsLinkedObjectsPart() const { return isLinkedObjectsPart; }
    // It has left the level, and dies quietly.
    bool IsOutOfZone() const { return isOutOfZone; }
    void MarkOutOfZone() { isOutOfZone = true; }

    void AddImpuls(Engine::Vector3 pos, Engine::Vector2 impuls) {
        if (Rigidbody2D()) Rigidbody2D()->AddImpulse(impuls, pos.XY());
    }
    // Only the first call in a play counts.
    virtual void DestroyObject();
    void StartLaserDestroy() override { OnShouldStartLaserDestroy.Raise(); }
    bool AllowToTeleport() const override;
    bool TryTeleport(PortalObject& enteredPortal, PortalObject& exitPortal) override;

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void StartStageChange(const StageLevelObjectData& data, int stage) override;
    void FinishStageChange(int stage) override;
    void ReturnToStage(const StageLevelObjectData& data, int stage) override;

    // Overrides call this first.
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;
    void OnFreeFall() override;
    void StartReturnToInitialState() override;
    void FinishReturnToInitialState() override;

private:
    void RefreshSprite();
    void RefreshData();
    void RefreshJoints();
    void SetSortingLayer(std::string_view name);

    Engine::Ref<Engine::Collider> mainCollider2D;
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    Engine::Ref<Trazzle::CollisionNotifier> collisionNotifier;
    Engine::Ref<PhysicalLevelObjectData> physicalData;
    std::vector<std::shared_ptr<PhysicalLevelObjectComponent>> templateComponents;

    std::unique_ptr<JointsHandler> jointsHandler;
    Modules::General::SchedulerTaskHandle refreshJointsTask;  // of a stage change
    std::optional<SerializableData> loadedData;
    std::shared_ptr<Trazzle::PreviousFrameRigidbody2D> previousFrame;
    float strength = 0;
    bool isLinkedObjectsPart = false;
    bool isOutOfZone = false;
    bool isDestroyed = false;
};

struct PhysicalLevelObjectComponentsFabric {
    // New ones: what projectiles break.
    static PhysicalLevelObject::Components GetNecessaryComponents(const PhysicalLevelObjectData& data);
};

}  // namespace Trazzle
