#include "levels/objects/walls/RopeCreateComponent.h"

#include <cmath>

#include "core/init/Scheduler.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/RopeStateComponents.h"

namespace Trazzle {

using Engine::Vector2;
using Modules::General::Scheduler;

namespace {

Vector2 PositionOf(const Engine::Ref<PhysicalLevelObject>& object) {
    return object ? object->Owner().Position().XY() : Vector2();
}

// Around the origin, the shorter way.
Vector2 OnArc(Vector2 from, Vector2 to, float factor) {
    const float turn = Engine::DeltaAngle(Engine::AngleOf(from), Engine::AngleOf(to));
    const float length = Engine::Lerp(from.Length(), to.Length(), factor);
    return Engine::Rotated(from.Normalized(), turn * factor) * length;
}

PhysicalLevelObject* PhysicalAt(const LevelObject::LevelObjects& objects, size_t place) {
    return place < objects.size() ? dynamic_cast<PhysicalLevelObject*>(objects[place]) : nullptr;
}

}  // namespace

void RopeCreateComponent::Initialize(Rope& owner) {
    RopeComponent::Initialize(owner);
    listening.To(owner.OnLinksSet, this, &RopeCreateComponent::Rope_OnLinksSet);
    listening.To(owner.OnPrepareForCome, this, &RopeCreateComponent::Rope_OnPrepareForCome);
}

void RopeCreateComponent::Enable() {
    ropeSegments = std::make_shared<RopeSegments>();
    ListenToHookObject(true);
    HoldHook();
    listening.To(RopeStageComponent::OnObjectsCame, this, &RopeCreateComponent::RopeStageComponent_OnObjectsCame);
    GenerateRope();
}

void RopeCreateComponent::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    DestroyRope();
    mainObject = nullptr;
    hookObject = nullptr;
}

// Fixed, unless there is something above to hang from.
void RopeCreateComponent::HoldHook() {
    Engine::Rigidbody* hook = rope->Hook();
    if (!hook) return;
    hook->SetType(hookObject ? Engine::BodyType::Dynamic : Engine::BodyType::Kinematic);
    hook->SetConstraints(hookObject ? Engine::BodyConstraints::None : Engine::BodyConstraints::FreezeAll);
    rope->SetHookHolding(true);
}

RopeCreateComponent::Way RopeCreateComponent::FindWay() const {
    const Rope::SerializableData& data = rope->LoadedData();
    Way way;
    way.start = PositionOf(hookObject) - data.hookAnchorOffset.XY();
    way.end = PositionOf(mainObject) - data.endAnchorOffset.XY();
    const Vector2 gap = way.end - way.start;
    const float distance = std::max(gap.Length(), data.length);
    way.target = way.start + gap.Normalized() * distance;
    if (data.segmentShift > 0) way.count = static_cast<int>(distance / data.segmentShift);
    return way;
}

void RopeCreateComponent::GenerateRope() {
    const Way way = FindWay();
    const bool isArc = rope->LoadedData().isSphericalTrajectory;
    for (int k = 1; k <= way.count; ++k) {
        const float factor = static_cast<float>(k) / static_cast<float>(way.count);
        const Vector2 place =
            isArc ? OnArc(way.start, way.target, factor) : Engine::Lerp(way.start, way.target, factor);
        if (!AddSegment(way.start, place)) break;
    }
    if (!ropeSegments->empty()) {
        const Engine::Ref<RopeSegment> last = ropeSegments->back();
        if (mainObject)
            OnShouldConnectLevelObject.Raise(mainObject.Get(), last->MainRigidbody2D(),
                                             mainObject->Owner().ToLocal(way.end));
        ropeSegments->push_back(last);
    }
    if (hookObject)
        OnShouldConnectLevelObject.Raise(hookObject.Get(), rope->Hook(), hookObject->Owner().ToLocal(way.start));
    if (rope->Hook()) rope->Hook()->SetPosition(way.start);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &RopeCreateComponent::MoveToHook}, 0);
    OnRopeGenerated.Raise(*rope, ropeSegments);
    if (!hookObject) OnRopeBecomeEmpty.Raise(*rope);
}

void RopeCreateComponent::MoveToHook() {
    if (ropeSegments->empty() || !ropeSegments->front() || !rope->Hook()) return;
    ropeSegments->front()->Owner().SetPosition(rope->Hook()->Position());
}

bool RopeCreateComponent::AddSegment(Vector2 start, Vector2 place) {
    RopeSegment* segment = Content::Management().CreateRopeSegment(&rope->Owner());
    if (!segment) return false;
    const bool isFirst = ropeSegments->empty();
    const Vector2 before = isFirst ? start : ropeSegments->back()->Owner().Position().XY();
    segment->Owner().SetPosition(place);
    segment->Owner().SetEuler({0, 0, Engine::AngleOf(place - before)});
    Engine::Rigidbody* previous = isFirst ? rope->Hook() : ropeSegments->back()->MainRigidbody2D();
    segment->Initialize(previous, isFirst || !previous ? Vector2() : previous->Owner().ToLocal(place).XY());
    ropeSegments->emplace_back(segment);
    return true;
}

void RopeCreateComponent::DestroyRope() {
    for (const auto& segment : *ropeSegments) {
        if (segment) Content::Management().DestroyObject(&segment->Owner());
    }
    ropeSegments->clear();
    OnRopeDestroyed.Raise(*rope);
}

void RopeCreateComponent::Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects) {
    ListenToMainObject(false);
    mainObject = PhysicalAt(linkedObjects, 0);
    ListenToMainObject(true);
    if (linkedObjects.size() > 1) hookObject = PhysicalAt(linkedObjects, 1);
}

void RopeCreateComponent::Rope_OnPrepareForCome() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    DestroyRope();
    ListenToMainObject(false);
}

void RopeCreateComponent::RopeStageComponent_OnObjectsCame(Rope& changed) {
    if (&changed != rope) return;
    DestroyRope();
    GenerateRope();
    ListenToMainObject(true);
}

void RopeCreateComponent::MainObject_OnPreDestroy(PhysicalLevelObject* object) {
    if (mainObject != object) return;
    ListenToMainObject(false);
    OnRopeBecomeEmpty.Raise(*rope);
}

void RopeCreateComponent::HookObject_OnPreDestroy(PhysicalLevelObject* object) {
    if (hookObject != object) return;
    ListenToHookObject(false);
    hookObject = nullptr;
    rope->SetHookHolding(false);
    OnRopeBecomeEmpty.Raise(*rope);
}

void RopeCreateComponent::ListenToMainObject(bool shouldListen) {
    if (!mainObject) return;
    if (!shouldListen) return listening.NoMoreTo(mainObject->OnPreDestroy);
    listening.To(mainObject->OnPreDestroy, this, &RopeCreateComponent::MainObject_OnPreDestroy);
}

void RopeCreateComponent::ListenToHookObject(bool shouldListen) {
    if (!hookObject) return;
    if (!shouldListen) return listening.NoMoreTo(hookObject->OnPreDestroy);
    listening.To(hookObject->OnPreDestroy, this, &RopeCreateComponent::HookObject_OnPreDestroy);
}

}  // namespace Trazzle
