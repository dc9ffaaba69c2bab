#pragma once

#include "levels/objects/base/ComponentLevelObject.h"

namespace Trazzle {

class LaserComponent;

// Sends out a beam along its right axis, which burns what it meets.
class LaserLevelObject final : public ComponentLevelObjectOf<LaserLevelObject, LaserComponent> {
public:
    Engine::Event<> OnShouldDisableLaser;
    // In every frame in which the beam reaches it.
    Engine::Event<ILaserDestroyable&> OnObjectHitted;

    // Where the beam begins.
    Engine::Node* FxRoot() const { return fxRoot.Get(); }
    void StartDestroyObject(ILaserDestroyable& object) { OnObjectHitted.Raise(object); }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnFreeFall() override;
    Components CreateComponents() const override;

private:
    Engine::Ref<Engine::Node> fxRoot;
    std::string beamSoundKey;  // loops
    std::string burnSoundKey;  // loops
};

// One concern of a laser.
class LaserComponent : public LevelObjectComponent {
public:
    virtual void Initialize(LaserLevelObject& owner) { laser = &owner; }

protected:
    LaserLevelObject* laser = nullptr;
};

}  // namespace Trazzle
