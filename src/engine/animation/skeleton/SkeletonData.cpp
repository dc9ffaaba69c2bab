/*
 * Reads and writes authored skeletons and turns the names in them into indices. Fields visits the
 * raw records first; when reading, Link then resolves parents, slot bones, skins and animation
 * tracks, in that order, since skins and animations refer to slots and bones. Names that lead
 * nowhere are reported as problems, and the data is then repaired or the entry dropped, so that
 * loading goes on. When writing, SkinRecords turns the linked skins back into records by name.
 */
#include "engine/animation/skeleton/SkeletonData.h"

#include <algorithm>

#include "engine/storage/ContentReader.h"

namespace Engine {

static const RecordAsset<SkeletonData> asset("skeleton");

namespace {

// Must keep the order of BoneValues::Kind: the same index picks the name here and the value or
// curve there.
constexpr std::array<std::string_view, BoneValues::Count> valueNames{"x", "y", "rotation", "scaleX", "scaleY"};

// The position of the first item with that name, so a duplicate further back is never found.
template <class List>
int IndexOf(const List& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.name == name; });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// Takes the last key for the latest, so the keys must be sorted by time.
template <class Keys>
float LastTime(const Keys& keys) {
    return keys.empty() ? 0 : keys.back().time;
}

}  // namespace

void SkeletonAttachment::Fields(FieldVisitor& visit) { FIELDS(sprite, position, rotation, scale, box); }

// Keeps slot and name unique together: a known pair gets the new attachment at its old position,
// and only a new pair is appended.
void SkeletonSkin::Set(int slot, const std::string& attachmentName,
                       std::shared_ptr<const SkeletonAttachment> attachment) {
    for (Entry& entry : entries) {
        if (entry.slot != slot || entry.name != attachmentName) continue;
        entry.attachment = std::move(attachment);
        return;
    }
    entries.push_back({slot, attachmentName, std::move(attachment)});
}

void SkeletonSkin::Add(const SkeletonSkin& other) {
    // The attachments are shared with the other skin, not copied.
    for (const Entry& entry : other.entries) Set(entry.slot, entry.name, entry.attachment);
}

std::shared_ptr<const SkeletonAttachment> SkeletonSkin::Find(int slot, std::string_view attachmentName) const {
    for (const Entry& entry : entries) {
        if (entry.slot == slot && entry.name == attachmentName) return entry.attachment;
    }
    return nullptr;
}

void SkeletonEvent::Fields(FieldVisitor& visit) { FIELDS(time, name); }

void SkeletonClip::ValueKey::Fields(FieldVisitor& visit) { FIELDS(time, value, slope); }

void SkeletonClip::BoneTrack::Fields(FieldVisitor& visit) {
    for (size_t i = 0; i < curves.size(); ++i) {
        std::vector<ValueKey> keys;
        // Only the outgoing slope goes into the record, which has room for one.
        for (const Keyframe& key : curves[i].Keys()) keys.push_back({key.time, key.value, key.outSlope});
        visit(valueNames[i], keys);
        if (!visit.IsReading()) continue;
        std::vector<Keyframe> smooth;
        // The one slope serves both sides of the key, which is what makes the curve run through it
        // without a kink.
        for (const ValueKey& key : keys) smooth.push_back({key.time, key.value, key.slope, key.slope});
        curves[i] = Curve(std::move(smooth));
    }
}

void SkeletonClip::AttachmentKey::Fields(FieldVisitor& visit) { FIELDS(time, name); }

void SkeletonClip::ColorKey::Fields(FieldVisitor& visit) { FIELDS(time, color); }

void SkeletonClip::SlotTrack::Fields(FieldVisitor& visit) { FIELDS(attachments, colors); }

void SkeletonClip::Fields(FieldVisitor& visit) { FIELDS(duration, cycle, bones, slots, events); }

void SkeletonData::BoneSetup::Fields(FieldVisitor& visit) {
    FIELDS(name, parent);
    for (size_t i = 0; i < values.all.size(); ++i) visit(valueNames[i], values[i]);
}

void SkeletonData::SlotSetup::Fields(FieldVisitor& visit) { FIELDS(name, bone, attachment, color); }

int SkeletonData::FindBone(std::string_view name) const { return IndexOf(bones, name); }
int SkeletonData::FindSlot(std::string_view name) const { return IndexOf(slots, name); }

std::shared_ptr<const SkeletonSkin> SkeletonData::FindSkin(std::string_view name) const {
    for (const auto& skin : skins) {
        if (skin->Name() == name) return skin;
    }
    return nullptr;
}

void SkeletonData::Fields(FieldVisitor& visit) {
    // Built from the linked skins only for writing. Reading starts empty, and the old skins are
    // replaced in Link.
    OrderedMap<std::string, SkinRecord> skinRecords = visit.IsReading() ? decltype(skinRecords)() : SkinRecords();
    FIELDS(bones, slots);
    visit("skins", skinRecords);
    FIELDS(animations, mixDuration);
    // Has to follow all the visits above, as names can be resolved only once everything is read.
    if (visit.IsReading()) Link(visit, skinRecords);
}

void SkeletonData::Link(FieldVisitor& visit, const OrderedMap<std::string, SkinRecord>& skinRecords) {
    for (size_t i = 0; i < bones.size(); ++i) {
        bones[i].parentIndex = FindBone(bones[i].parent);
        // Ensures that a parent's index is lower than its child's, which lets Skeleton::Resolve
        // work in one pass. Bone 2 with parent 1 passes; bone 1 with parent 3 is reported and hung
        // on bone 0. The first bone must name no parent, and loses one that it names.
        if (i == 0 ? bones[i].parent.empty() : bones[i].parentIndex >= 0 && bones[i].parentIndex < static_cast<int>(i))
            continue;
        visit.Problem("the parent of bone \"" + bones[i].name + "\" must stand before it; only the first has none");
        bones[i].parentIndex = i == 0 ? -1 : 0;
    }
    for (SlotSetup& slot : slots) {
        slot.boneIndex = FindBone(slot.bone);
        if (slot.boneIndex >= 0) continue;
        visit.Problem("slot \"" + slot.name + "\" has no bone \"" + slot.bone + "\"");
        // A slot without a known bone moves to the first one, because Skeleton's constructor uses
        // the index unchecked.
        slot.boneIndex = 0;
    }
    // Emptied first, so that reading again does not pile up skins. The base skin is searched for
    // after all are linked and is null if none has that name.
    skins.clear();
    for (const auto& [name, record] : skinRecords) LinkSkin(visit, name, record);
    baseSkin = FindSkin("base");
    for (auto& [name, clip] : animations) LinkAnimation(visit, name, clip);
}

// Needs the slots already read, since entries are stored by slot index. An unknown slot loses all
// its attachments, but the rest of the skin is kept, and a skin left empty is still added.
void SkeletonData::LinkSkin(FieldVisitor& visit, const std::string& name, const SkinRecord& record) {
    auto skin = std::make_shared<SkeletonSkin>(name);
    for (const auto& [slotName, attachments] : record) {
        const int slot = FindSlot(slotName);
        if (slot < 0) {
            visit.Problem("skin \"" + name + "\" names the unknown slot \"" + slotName + "\"");
            continue;
        }
        for (const auto& [attachmentName, attachment] : attachments)
            skin->Set(slot, attachmentName, std::make_shared<SkeletonAttachment>(attachment));
    }
    skins.push_back(std::move(skin));
}

void SkeletonData::LinkAnimation(FieldVisitor& visit, const std::string& name, SkeletonClip& clip) {
    clip.name = name;
    // Gathered here and removed after both loops, so that neither map changes while it is walked.
    std::vector<std::string> unknown;
    // Grows to the latest time found among events, bone curves and slot keys, including tracks
    // that are dropped further down.
    float lastKey = LastTime(clip.events);
    for (auto& [boneName, track] : clip.bones) {
        track.bone = FindBone(boneName);
        if (track.bone < 0) unknown.push_back(boneName);
        for (const Curve& curve : track.curves) lastKey = std::max(lastKey, curve.Duration());
    }
    for (auto& [slotName, track] : clip.slots) {
        track.slot = FindSlot(slotName);
        if (track.slot < 0) unknown.push_back(slotName);
        lastKey = std::max({lastKey, LastTime(track.attachments), LastTime(track.colors)});
    }
    for (const std::string& missing : unknown) {
        visit.Problem("animation \"" + name + "\" moves \"" + missing + "\", which is not there");
        clip.bones.Remove(missing);
        clip.slots.Remove(missing);
    }
    // The margin forgives rounding: for a duration of 1, a key at 1.00005 passes and one at 1.001
    // is reported. The keys stay as they are in either case.
    if (lastKey > clip.duration + 1e-4f) visit.Problem("animation \"" + name + "\" has keys after its end");
}

// The reverse of LinkSkin: the slot index of each entry becomes the slot's name again, and the
// attachment is copied into the record. Every entry must therefore hold an attachment and an index
// within the slots.
OrderedMap<std::string, SkeletonData::SkinRecord> SkeletonData::SkinRecords() const {
    OrderedMap<std::string, SkinRecord> records;
    for (const auto& skin : skins) {
        SkinRecord& record = records[skin->Name()];
        for (const auto& [slot, name, attachment] : skin->Entries())
            record[slots[static_cast<size_t>(slot)].name].Set(name, *attachment);
    }
    return records;
}

}  // namespace Engine
