#pragma once

#include <span>

#include "engine/animation/skeleton/SkeletonData.h"

namespace Engine {

class Skeleton;

// Where a bone lies in the plane: two axes and an origin.
struct BonePlace {
    Vector2 right{1, 0};
    Vector2 up{0, 1};
    Vector2 origin;

    static BonePlace Compose(Vector2 position, float rotation, Vector2 scale);
    static BonePlace Compose(const BoneValues& values) {
        return Compose({values[BoneValues::X], values[BoneValues::Y]}, values[BoneValues::Rotation],
                       {values[BoneValues::ScaleX], values[BoneValues::ScaleY]});
    }
    static BonePlace From(const Matrix& matrix);
    Matrix ToMatrix() const { return {right, up, {0, 0, 1}, origin}; }

    Vector2 Direction(Vector2 d) const { return right * d.x + up * d.y; }
    Vector2 Point(Vector2 p) const { return Direction(p) + origin; }
    BonePlace operator*(const BonePlace& o) const { return {Direction(o.right), Direction(o.up), Point(o.origin)}; }
};

class Bone final : public Tracked {
public:
    const std::string& Name() const { return setup->name; }
    Bone* Parent() const;

    // Relative to the parent. What is written lasts until an animation that moves this bone is applied again.
    Vector2 Position() const { return {values[BoneValues::X], values[BoneValues::Y]}; }
    void SetPosition(Vector2 value);
    float Rotation() const { return values[BoneValues::Rotation]; }
    void SetRotation(float degrees);
    float SetupRotation() const { return setup->values[BoneValues::Rotation]; }
    Vector2 Scale() const { return {values[BoneValues::ScaleX], values[BoneValues::ScaleY]}; }
    void SetScale(Vector2 value);

    // In the skeleton's own space; always up to date.
    const BonePlace& Place() const;
    Vector2 PlacePosition() const { return Place().origin; }
    float PlaceRotation() const { return AngleOf(Place().right); }

private:
    friend class Skeleton;
    friend class AnimationState;

    Skeleton* skeleton = nullptr;
    const SkeletonData::BoneSetup* setup = nullptr;
    BoneValues values;
    bool isDriven = false;
    BonePlace place;
};

class Slot final : public Tracked {
public:
    const std::string& Name() const { return setup->name; }
    Bone& Owner() const { return *bone; }

    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    // The wanted name, also while the present skin has no such attachment.
    const std::string& AttachmentName() const { return attachmentName; }
    const SkeletonAttachment* Attachment() const { return attachment.get(); }
    // An empty name clears the slot.
    void SetAttachment(std::string_view name);
    void SetToSetupPose();

private:
    friend class Skeleton;
    friend class AnimationState;

    Skeleton* skeleton = nullptr;
    const SkeletonData::SlotSetup* setup = nullptr;
    Bone* bone = nullptr;
    Color color;
    std::string attachmentName;
    std::shared_ptr<const SkeletonAttachment> attachment;
};

// One skeleton as it stands right now: where its bones are and what its slots show.
class Skeleton final : public Tracked {
public:
    explicit Skeleton(const SkeletonData& data);

    const SkeletonData& Data() const { return data; }
    std::span<Bone> Bones() { return bones; }
    std::span<Slot> Slots() { return slots; }
    // Nothing for an unknown name, without a word.
    Bone* FindBone(std::string_view name);
    Slot* FindSlot(std::string_view name);

    const std::shared_ptr<const SkeletonSkin>& Skin() const { return skin; }
    // Every slot shows what the new skin has under the slot's present name. Setting the same skin again costs nothing.
    void SetSkin(std::shared_ptr<const SkeletonSkin> value);
    // False, and nothing changed, for an unknown name.
    bool SetSkin(std::string_view name);
    // From the present skin or the base one; nothing when neither has it.
    std::shared_ptr<const SkeletonAttachment> FindAttachment(int slot, std::string_view name) const;
    bool HasAttachment(std::string_view slot, std::string_view name) const;

    // What an animation moves it poses again before the skeleton is drawn.
    void SetToSetupPose();
    void SetBonesToSetupPose();
    void SetSlotsToSetupPose();

    // Mirrors or stretches the whole.
    Vector2 Scale() const { return scale; }
    void SetScale(Vector2 value);

    // Puts a bone where something else carries it, in the skeleton's own space, whatever the animations say.
    void Drive(Bone& bone, const BonePlace& place);
    void StopDriving();

    // Calls back with every picture that shows, the hindmost first: the slot's place in the list, the sprite, its place
    // in the skeleton's own space, and its colour.
    template <class F>
    void EachPicture(F&& draw) {
        for (size_t i = 0; i < slots.size(); ++i) {
            const Slot& slot = slots[i];
            if (!slot.attachment || !slot.attachment->sprite || slot.color.a <= 0) continue;
            const SkeletonAttachment& picture = *slot.attachment;
            draw(i, *picture.sprite,
                 slot.bone->Place() * BonePlace::Compose(picture.position, picture.rotation, picture.scale),
                 slot.color);
        }
    }

private:
    friend class Bone;
    friend class AnimationState;
    void Resolve();

    const SkeletonData& data;
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::shared_ptr<const SkeletonSkin> skin;
    Vector2 scale{1, 1};
    bool isStale = true;
    bool isReset = false;  // since animations were last applied
};

}  // namespace Engine
