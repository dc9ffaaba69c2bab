#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Curve.h"
#include "engine/base/Fields.h"
#include "engine/render/Sprite.h"

namespace Engine {

// The numbers that place a bone on its parent. Animations move each by itself.
struct BoneValues {
    enum Kind : size_t { X, Y, Rotation, ScaleX, ScaleY, Count };
    std::array<float, Count> all{0, 0, 0, 1, 1};

    float& operator[](size_t kind) { return all[kind]; }
    float operator[](size_t kind) const { return all[kind]; }
};

// What a slot can show: a picture on its bone, or an outline that becomes a collider.
struct SkeletonAttachment {
    Ref<Sprite> sprite;
    Vector2 position;
    float rotation = 0;
    Vector2 scale{1, 1};
    std::vector<Vector2> box;

    void Fields(FieldVisitor& visit);
};

// Attachments by slot and name. Skins of one skeleton can be put together into a new one.
class SkeletonSkin {
public:
    struct Entry {
        int slot;
        std::string name;
        std::shared_ptr<const SkeletonAttachment> attachment;
    };

    explicit SkeletonSkin(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    const std::vector<Entry>& Entries() const { return entries; }
    void Set(int slot, const std::string& attachmentName, std::shared_ptr<const SkeletonAttachment> attachment);
    // Takes every entry of the other one; the same slot and name is replaced.
    void Add(const SkeletonSkin& other);
    // Nothing when there is none.
    std::shared_ptr<const SkeletonAttachment> Find(int slot, std::string_view attachmentName) const;

private:
    std::string name;
    std::vector<Entry> entries;
};

// Something an animation tells at a moment of its own.
struct SkeletonEvent {
    float time = 0;
    std::string name;

    void Fields(FieldVisitor& visit);
};

// Keys of one skeleton's bones and slots over time. Rotation and position are added to the setup pose, scale multiplies
// it; a curve without keys leaves its value to others.
struct SkeletonClip {
    // Curves run smoothly through their keys, with one slope on both sides.
    struct ValueKey {
        float time = 0;
        float value = 0;
        float slope = 0;

        void Fields(FieldVisitor& visit);
    };
    struct BoneTrack {
        std::array<Curve, BoneValues::Count> curves;
        int bone = -1;

        void Fields(FieldVisitor& visit);
    };
    struct AttachmentKey {
        float time = 0;
        std::string name;  // empty: the slot shows nothing

        void Fields(FieldVisitor& visit);
    };
    struct ColorKey {
        float time = 0;
        Color color;

        void Fields(FieldVisitor& visit);
    };
    struct SlotTrack {
        std::vector<AttachmentKey> attachments;
        std::vector<ColorKey> colors;
        int slot = -1;

        void Fields(FieldVisitor& visit);
    };

    std::string name;
    float duration = 0;
    // When it is shorter than the whole, the keys are run through again and again.
    float cycle = 0;
    OrderedMap<std::string, BoneTrack> bones;
    OrderedMap<std::string, SlotTrack> slots;
    std::vector<SkeletonEvent> events;

    void Fields(FieldVisitor& visit);
};

// An authored skeleton: its bones and slots, everything it can wear and every way it can move.
class SkeletonData final : public Asset {
public:
    struct BoneSetup {
        std::string name;
        std::string parent;  // stands before its children; empty for the root
        BoneValues values;
        int parentIndex = -1;

        void Fields(FieldVisitor& visit);
    };
    struct SlotSetup {
        std::string name;
        std::string bone;
        std::string attachment;  // the name it shows at first; empty: nothing
        Color color;
        int boneIndex = -1;

        void Fields(FieldVisitor& visit);
    };

    const std::vector<BoneSetup>& Bones() const { return bones; }
    // In the order of drawing, the hindmost first.
    const std::vector<SlotSetup>& Slots() const { return slots; }
    const std::vector<std::shared_ptr<const SkeletonSkin>>& Skins() const { return skins; }
    const OrderedMap<std::string, SkeletonClip>& Animations() const { return animations; }
    // Seconds in which one animation turns into the next one on the same track.
    float MixDuration() const { return mixDuration; }

    // -1 or nothing for an unknown name, without a word.
    int FindBone(std::string_view name) const;
    int FindSlot(std::string_view name) const;
    std::shared_ptr<const SkeletonSkin> FindSkin(std::string_view name) const;
    const SkeletonClip* FindAnimation(const std::string& name) const { return animations.Find(name); }
    // What every skin falls back to, the one named "base"; may be missing.
    const SkeletonSkin* BaseSkin() const { return baseSkin.get(); }

    void Fields(FieldVisitor& visit);

private:
    using SkinRecord = OrderedMap<std::string, OrderedMap<std::string, SkeletonAttachment>>;

    // Turns names into places and reports those that lead nowhere.
    void Link(FieldVisitor& visit, const OrderedMap<std::string, SkinRecord>& skinRecords);
    void LinkSkin(FieldVisitor& visit, const std::string& name, const SkinRecord& record);
    void LinkAnimation(FieldVisitor& visit, const std::string& name, SkeletonClip& clip);
    OrderedMap<std::string, SkinRecord> SkinRecords() const;

    std::vector<BoneSetup> bones;
    std::vector<SlotSetup> slots;
    std::vector<std::shared_ptr<const SkeletonSkin>> skins;
    std::shared_ptr<const SkeletonSkin> baseSkin;
    OrderedMap<std::string, SkeletonClip> animations;
    float mixDuration = 0.15f;
};

}  // namespace Engine
