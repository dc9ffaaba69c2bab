#include "levels/objects/walls/Rope.h"

#include "core/init/Scheduler.h"
#include "engine/physics/Collider.h"
#include "game/IngameData.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "levels/objects/walls/RopeCutComponent.h"
#include "levels/objects/walls/RopeLeashComponent.h"
#include "levels/objects/walls/RopeRendererComponent.h"
#include "levels/objects/walls/RopeStateComponents.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<Rope> rope("Rope");

void Rope::SetData(const DataRef& data) {
    ComponentLevelObject::SetData(data);
    loadedData = data->Info<SerializableData>();
}

void Rope::FreeFallObject(bool isImmediately) {
    LevelObject::FreeFallObject(isImmediately);
    const auto letGo = [this] {
        // Or the chain would stay hanging over a floor, with the load that falls through it.
        for (Engine::Collider* collider : Owner().GetAllBelow<Engine::Collider>()) collider->SetEnabled(false);
        // Or a cut end would still be sinking when the next stage begins.
        for (Engine::Rigidbody* body : Owner().GetAllBelow<Engine::Rigidbody>()) body->SetLinearDrag(0);
        if (!hook) return;
        SetHookHolding(false);
        hook->SetType(Engine::BodyType::Dynamic);
        hook->SetConstraints(Engine::BodyConstraints::None);
    };
    const auto& settings = IngameData::Settings().bossLevelSettings;
    const float delay = isImmediately || !settings ? 0 : settings->objectFreeFallDelay;
    Scheduler::Instance().CallMethodWithDelay(this, {this, letGo}, delay);
}

void Rope::SetHookHolding(bool isHolding) {
    if (!hook) return;
    hook->SetSimulated(isHolding);
    hook->Owner().SetActive(isHolding);
}

// The renderer draws what is created after it listens.
Rope::Components Rope::CreateComponents() const {
    return {std::make_shared<RopeStageComponent>(),
            std::make_shared<EmptyRopeComponent>(emptySegmentsScale),
            std::make_shared<RopeRendererComponent>(lineRenderer.Get()),
            std::make_shared<RopeLeashComponent>(leash.Get()),
            std::make_shared<RopeCutComponent>(cutEffect.Get(), cutSoundKey),
            std::make_shared<RopeCreateComponent>()};
}

void Rope::DisableComponents() {
    ComponentLevelObjectOf::DisableComponents();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void Rope::SerializableData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(length, segmentShift, endAnchorOffset, hookAnchorOffset, isSphericalTrajectory);
}

void Rope::Fields(Engine::FieldVisitor& visit) {
    ComponentLevelObject::Fields(visit);
    FIELDS(emptySegmentsScale, defaultSegmentsScale, hook, leash, lineRenderer, cutEffect, cutSoundKey);
}

}  // namespace Trazzle
