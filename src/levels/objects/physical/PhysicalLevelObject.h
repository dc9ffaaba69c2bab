#pragma once

#include "levels/objects/base/CollisionNotifier.h"
#include "levels/objects/base/ComponentLevelObject.h"
#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"
#include "levels/objects/physical/PhysicalLevelObjectData.h"

namespace Trazzle {

// A level object that physics moves, and that can break.
// PROVISIONAL: it moves, and nothing else happens to it.
class PhysicalLevelObject : public ComponentLevelObject {
public:
    Engine::Event<PhysicalLevelObject*> OnPreDestroy;
    Engine::Event<PhysicalLevelObject*> OnDestroy;  // once in a play

    const PhysicalLevelObjectData* PhysicalData() const { return physicalData.Get(); }
    Trazzle::PreviousFrameRigidbody2D* PreviousFrameRigidbody2D() const { return previousFrame.get(); }
    bool IsOutOfZone() const { return isOutOfZone; }
    void MarkOutOfZone() { isOutOfZone = true; }
    void AddImpuls(Engine::Vector3 position, Engine::Vector2 impuls) {
        if (Rigidbody2D()) Rigidbody2D()->AddImpulse(impuls, position.XY());
    }
    virtual void DestroyObject() {
        if (std::exchange(isDestroyed, true)) return;
        OnPreDestroy.Raise(this);
        OnDestroy.Raise(this);
    }

    void Fields(Engine::FieldVisitor& visit) override {
        ComponentLevelObject::Fields(visit);
        visit("physicalData", physicalData);
    }

protected:
    void InitializeComponents() override {}
    void EnableComponents() override {}
    void DisableComponents() override {}
    void FinishReturnToInitialState() override {
        ComponentLevelObject::FinishReturnToInitialState();
        previousFrame = std::make_shared<Trazzle::PreviousFrameRigidbody2D>(Rigidbody2D());
        previousFrame->Initialize();
        isDestroyed = isOutOfZone = false;
    }

private:
    Engine::Ref<PhysicalLevelObjectData> physicalData;
    std::shared_ptr<Trazzle::PreviousFrameRigidbody2D> previousFrame;
    bool isDestroyed = false;
    bool isOutOfZone = false;
};

}  // namespace Trazzle
