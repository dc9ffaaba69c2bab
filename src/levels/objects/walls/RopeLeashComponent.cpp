#include "levels/objects/walls/RopeLeashComponent.h"

#include "core/init/Scheduler.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "levels/objects/walls/RopeCutComponent.h"

namespace Trazzle {

using Modules::General::Scheduler;

// The chain keeps a little of the load, which straightens it.
static constexpr float slack = 1.01f;
// Of the air, on what swings.
static constexpr float drag = 0.15f;

void RopeLeashComponent::Initialize(Rope& owner) {
    RopeComponent::Initialize(owner);
    listening.To(owner.OnLinksSet, this, &RopeLeashComponent::Rope_OnLinksSet);
}

void RopeLeashComponent::Enable() {
    listening.To(RopeCreateComponent::OnRopeGenerated, this, &RopeLeashComponent::RopeCreateComponent_OnRopeGenerated);
    listening.To(RopeCreateComponent::OnRopeDestroyed, this, &RopeLeashComponent::RopeCreateComponent_OnRopeDestroyed);
    listening.To(RopeCutComponent::OnRopeCut, this, &RopeLeashComponent::RopeCutComponent_OnRopeCut);
}

void RopeLeashComponent::Disable() {
    Release();
    load = nullptr;
}

void RopeLeashComponent::Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects) {
    load = linkedObjects.empty() ? nullptr : dynamic_cast<PhysicalLevelObject*>(linkedObjects.front());
}

// As long as the chain, which may be laid out in an arc.
void RopeLeashComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments) {
    if (&generated != rope || segments->empty() || !rope->Hook()) return;
    float length = 0;
    Engine::Vector2 previous = rope->Hook()->Position();
    for (const auto& segment : *segments) {
        const Engine::Vector2 place = segment->Owner().Position().XY();
        length += Distance(previous, place);
        previous = place;
    }
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, length] { Hold(length); }}, 0);
}

void RopeLeashComponent::RopeCreateComponent_OnRopeDestroyed(Rope& destroyed) {
    if (&destroyed == rope) Release();
}

void RopeLeashComponent::RopeCutComponent_OnRopeCut(Rope& cut, const std::vector<RopeSegmentsRef>&) {
    if (&cut == rope) Release();
}

void RopeLeashComponent::Hold(float length) {
    Engine::Rigidbody* body = load ? load->Rigidbody2D() : nullptr;
    if (!joint || !body || isHolding) return;
    const Engine::Vector3 end = load->Owner().Position() - rope->LoadedData().endAnchorOffset;
    joint->SetConnectedBody(body);
    joint->SetConnectedAnchor(load->Owner().ToLocal(end).XY());
    joint->SetMaxDistance(length * slack);
    joint->SetEnabled(true);
    body->SetLinearDrag(body->LinearDrag() + drag);
    listening.To(load->OnPreDestroy, this, &RopeLeashComponent::Load_OnPreDestroy);
    isHolding = true;
}

void RopeLeashComponent::Release() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    if (!std::exchange(isHolding, false)) return;
    if (joint) joint->SetEnabled(false);
    if (!load) return;
    listening.NoMoreTo(load->OnPreDestroy);
    if (Engine::Rigidbody* body = load->Rigidbody2D()) body->SetLinearDrag(body->LinearDrag() - drag);
}

}  // namespace Trazzle
