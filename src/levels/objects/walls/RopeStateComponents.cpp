#include "levels/objects/walls/RopeStateComponents.h"

#include "levels/objects/walls/RopeCreateComponent.h"

namespace Trazzle {

void RopeStageComponent::Initialize(Rope& owner) {
    RopeComponent::Initialize(owner);
    listening.To(owner.OnLinksSet, this, &RopeStageComponent::Rope_OnLinksSet);
}

void RopeStageComponent::Enable() {
    listening.To(RopeCreateComponent::OnRopeGenerated, this, &RopeStageComponent::RopeCreateComponent_OnRopeGenerated);
    for (const auto& object : objects) {
        if (object) listening.To(object->OnStageCame, this, &RopeStageComponent::LevelObject_OnStageCame);
    }
}

void RopeStageComponent::Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects) {
    for (size_t i = 0; i < linkedObjects.size() && i < 2; ++i) objects.emplace_back(linkedObjects[i]);
}

void RopeStageComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef&) {
    if (&generated == rope) camedObjectsCount = 0;
}

void RopeStageComponent::LevelObject_OnStageCame() {
    if (++camedObjectsCount == static_cast<int>(objects.size())) OnObjectsCame.Raise(*rope);
}

void EmptyRopeComponent::Enable() {
    listening.To(RopeCreateComponent::OnRopeGenerated, this, &EmptyRopeComponent::RopeCreateComponent_OnRopeGenerated);
    listening.To(RopeCreateComponent::OnRopeBecomeEmpty, this,
                 &EmptyRopeComponent::RopeCreateComponent_OnRopeBecomeEmpty);
}

void EmptyRopeComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments) {
    if (&generated != rope) return;
    ropeSegments = segments;
    SetGravityScale(rope->DefaultSegmentsScale());
}

void EmptyRopeComponent::RopeCreateComponent_OnRopeBecomeEmpty(Rope& emptied) {
    if (&emptied == rope) SetGravityScale(emptySegmentsScale);
}

void EmptyRopeComponent::SetGravityScale(float scale) const {
    if (!ropeSegments) return;
    for (const auto& segment : *ropeSegments) {
        if (segment && segment->MainRigidbody2D()) segment->MainRigidbody2D()->SetGravityScale(scale);
    }
}

}  // namespace Trazzle
