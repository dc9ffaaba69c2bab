#pragma once

#include "engine/physics/Joint.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "levels/objects/base/ComponentLevelObject.h"

namespace Trazzle {

class RopeComponent;

// Hangs the first object that it is linked to from the second one, or from a fixed place.
class Rope final : public ComponentLevelObjectOf<Rope, RopeComponent> {
public:
    // Of the record's additional information. Offsets lead from an end of the rope to its object, or to the origin of
    // the world where there is none.
    struct SerializableData {
        float length = 0;  // at least
        float segmentShift = 0;
        Engine::Vector3 endAnchorOffset;
        Engine::Vector3 hookAnchorOffset;
        bool isSphericalTrajectory = false;  // the rope begins as an arc around the origin

        void Fields(Engine::FieldVisitor& visit);
    };

    const SerializableData& LoadedData() const { return loadedData; }
    // Where it begins: fixed, or held by the upper object.
    Engine::Rigidbody* Hook() const { return hook.Get(); }
    // Without anything to hold on to it leaves the simulation, and is seen no longer.
    void SetHookHolding(bool isHolding);
    // The gravity scale of a rope between two objects.
    float DefaultSegmentsScale() const { return defaultSegmentsScale; }

    std::string ReadInfo(Engine::FieldVisitor& visit) const override { return ReadRecord<SerializableData>(visit); }
    void SetData(const DataRef& data) override;
    void FreeFallObject(bool isImmediately) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;
    void DisableComponents() override;

private:
    float emptySegmentsScale = 1;  // of any other rope
    float defaultSegmentsScale = 1;
    Engine::Ref<Engine::Rigidbody> hook;
    Engine::Ref<Engine::DistanceJoint> leash;
    Engine::Ref<Engine::LineRenderer> lineRenderer;
    Engine::Ref<Engine::ParticleSystem> cutEffect;
    std::string cutSoundKey;
    SerializableData loadedData;
};

}  // namespace Trazzle
