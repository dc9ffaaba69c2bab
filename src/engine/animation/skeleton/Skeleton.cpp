/*
 * Holds the live pose of one skeleton and works out bone places only when they are asked for.
 * Changes to bone values, the scale or driven places just set isStale; the next call of
 * Bone::Place runs Resolve once for all bones. Slots instead keep the attachment they show, looked
 * up by name when the name or the skin changes. Bones and slots point back at the skeleton and
 * into its data, so the skeleton must stay at one address and the data must outlive it.
 */
#include "engine/animation/skeleton/Skeleton.h"

#include <cmath>

namespace Engine {

// The axes are the turned unit axes, each stretched by its own scale. A rotation of 90 with scale
// (2, 1) gives right (0, 2) and up (-1, 0).
BonePlace BonePlace::Compose(Vector2 position, float rotation, Vector2 scale) {
    const float angle = rotation * DegreesToRadians;
    const float sin = std::sin(angle), cos = std::cos(angle);
    return {{cos * scale.x, sin * scale.x}, {-sin * scale.y, cos * scale.y}, position};
}

BonePlace BonePlace::From(const Matrix& matrix) { return {matrix.right.XY(), matrix.up.XY(), matrix.origin.XY()}; }

Bone* Bone::Parent() const {
    return setup->parentIndex < 0 ? nullptr : &skeleton->bones[static_cast<size_t>(setup->parentIndex)];
}

void Bone::SetPosition(Vector2 value) {
    values[BoneValues::X] = value.x;
    values[BoneValues::Y] = value.y;
    skeleton->isStale = true;
}

void Bone::SetRotation(float degrees) {
    values[BoneValues::Rotation] = degrees;
    skeleton->isStale = true;
}

void Bone::SetScale(Vector2 value) {
    values[BoneValues::ScaleX] = value.x;
    values[BoneValues::ScaleY] = value.y;
    skeleton->isStale = true;
}

// The reference leads to the stored place, which a later Resolve overwrites; copy it to keep an
// old one.
const BonePlace& Bone::Place() const {
    if (skeleton->isStale) skeleton->Resolve();
    return place;
}

void Slot::SetAttachment(std::string_view name) {
    if (name == attachmentName) return;
    attachmentName = name;
    // The slot's number is its distance from the start of the list, so this works only for slots
    // that live in a skeleton. The result may be null while the name is kept, so that a later skin
    // can fill it.
    attachment = skeleton->FindAttachment(static_cast<int>(this - skeleton->Slots().data()), name);
}

void Slot::SetToSetupPose() {
    color = setup->color;
    SetAttachment(setup->attachment);
}

Skeleton::Skeleton(const SkeletonData& data) : data(data), bones(data.Bones().size()), slots(data.Slots().size()) {
    for (size_t i = 0; i < bones.size(); ++i) {
        bones[i].skeleton = this;
        bones[i].setup = &data.Bones()[i];
    }
    for (size_t i = 0; i < slots.size(); ++i) {
        slots[i].skeleton = this;
        slots[i].setup = &data.Slots()[i];
        slots[i].bone = &bones[static_cast<size_t>(slots[i].setup->boneIndex)];
    }
    // Comes last, as it reads the setup pointers and looks attachments up through the skeleton
    // pointer. No skin is worn yet, so only the base skin can supply them.
    SetToSetupPose();
}

Bone* Skeleton::FindBone(std::string_view name) {
    const int index = data.FindBone(name);
    return index < 0 ? nullptr : &bones[static_cast<size_t>(index)];
}

Slot* Skeleton::FindSlot(std::string_view name) {
    const int index = data.FindSlot(name);
    return index < 0 ? nullptr : &slots[static_cast<size_t>(index)];
}

void Skeleton::SetSkin(std::shared_ptr<const SkeletonSkin> value) {
    // Compares pointers, not contents: entries added to the skin already worn do not reach the
    // slots by setting it again.
    if (value == skin) return;
    skin = std::move(value);
    // Looks up directly, because Slot::SetAttachment returns early when the name is unchanged.
    for (size_t i = 0; i < slots.size(); ++i)
        slots[i].attachment = FindAttachment(static_cast<int>(i), slots[i].attachmentName);
}

bool Skeleton::SetSkin(std::string_view name) {
    const auto found = data.FindSkin(name);
    if (found) SetSkin(found);
    return found != nullptr;
}

std::shared_ptr<const SkeletonAttachment> Skeleton::FindAttachment(int slot, std::string_view name) const {
    if (name.empty()) return nullptr;
    auto found = skin ? skin->Find(slot, name) : nullptr;
    if (!found && data.BaseSkin()) found = data.BaseSkin()->Find(slot, name);
    return found;
}

bool Skeleton::HasAttachment(std::string_view slot, std::string_view name) const {
    const int index = data.FindSlot(slot);
    return index >= 0 && FindAttachment(index, name);
}

void Skeleton::SetToSetupPose() {
    SetBonesToSetupPose();
    SetSlotsToSetupPose();
}

// Driven bones keep their flag and their place; only the values beneath are reset.
void Skeleton::SetBonesToSetupPose() {
    for (Bone& bone : bones) bone.values = bone.setup->values;
    isStale = isReset = true;
}

void Skeleton::SetSlotsToSetupPose() {
    for (Slot& slot : slots) slot.SetToSetupPose();
    isReset = true;
}

void Skeleton::SetScale(Vector2 value) {
    scale = value;
    isStale = true;
}

void Skeleton::Drive(Bone& bone, const BonePlace& place) {
    bone.isDriven = true;
    // Written straight into the result, leaving the bone's values alone. The stale mark is for the
    // bones below, which have to follow.
    bone.place = place;
    isStale = true;
}

void Skeleton::StopDriving() {
    for (Bone& bone : bones) bone.isDriven = false;
    isStale = true;
}

// One pass is enough because SkeletonData::Link makes each parent stand before its children. The
// scale enters only at a bone without a parent: with scale (-1, 1), a root at x 3 lands at -3 and
// its unturned child at x 2 lands at -5. Driven bones are skipped, so the scale does not reach
// them.
void Skeleton::Resolve() {
    isStale = false;
    const BonePlace whole = BonePlace::Compose({}, 0, scale);
    for (Bone& bone : bones) {
        if (bone.isDriven) continue;
        const Bone* parent = bone.Parent();
        bone.place = (parent ? parent->place : whole) * BonePlace::Compose(bone.values);
    }
}

}  // namespace Engine
