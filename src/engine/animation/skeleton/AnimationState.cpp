/*
 * Moves the entries of all tracks on in time, poses the skeleton from the lowest track to the
 * highest, and tells handlers what has happened. Update keeps this order: Advance starts entries
 * that are due, Pose writes bones and slots, and only then are reports raised, so that handlers
 * find the finished pose. Reports wait in one queue that SetAnimation and the clearing calls use
 * as well. During a mix, a track blends from a copied pose towards its current clip, and what
 * earlier clips moved goes back towards the lower tracks or the setup pose.
 */
#include "engine/animation/skeleton/AnimationState.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"

namespace Engine {

namespace {

// Full weight returns the target itself, since adding a difference may miss it by a rounding error
// or, for angles, by a full turn.
float Mixed(size_t kind, float from, float to, float weight) {
    if (weight >= 1) return to;
    return from + (kind == BoneValues::Rotation ? DeltaAngle(from, to) : to - from) * weight;
}

// The last key at or before the time, or null before the first one. The keys must be sorted by
// time. With keys at 0, 1 and 2, a time of 1 finds the key at 2 and steps back to the one at 1.
template <class Keys>
const typename Keys::value_type* KeyAt(const Keys& keys, float time) {
    const auto after =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const auto& key) { return t < key.time; });
    return after == keys.begin() ? nullptr : &*std::prev(after);
}

// Needs at least one key; PoseClip skips empty lists before it calls this.
Color ColorAt(const std::vector<SkeletonClip::ColorKey>& keys, float time) {
    const SkeletonClip::ColorKey* before = KeyAt(keys, time);
    if (!before) return keys.front().color;
    if (before == &keys.back()) return before->color;
    const SkeletonClip::ColorKey& after = before[1];
    // The divisor is above zero, because the key after is later than the time and the key before
    // is not.
    return Lerp(before->color, after.color, (time - before->time) / (after.time - before->time));
}

}  // namespace

void TrackEntry::SetTrackTime(float seconds) {
    trackTime = seconds;
    // CollectReports takes only events later than the told time, so -1 lets an event at 0 be told
    // after a jump to the start.
    toldTime = seconds > 0 ? seconds : -1;
    toldCycles = isLoop && animationEnd > 0 ? Cycles() : 0;
}

void TrackEntry::SetAnimationEnd(float seconds) {
    animationEnd = seconds;
    // A longer end means fewer finished cycles: 5 seconds are two cycles of 2 but one of 4.
    // Without the cap the next CollectReports would begin behind the running cycle and miss its
    // events.
    toldCycles = std::min(toldCycles, Cycles());
}

float TrackEntry::AnimationTime() const {
    if (!isLoop || animationEnd <= 0 || trackTime <= animationEnd)
        return static_cast<float>(std::min<double>(trackTime, animationEnd));
    // Rounding up and taking one off keeps the end inside its cycle: with an end of 2, a track
    // time of 4 gives 2 and 4.5 gives 0.5. A plain remainder would show the first frame at 4.
    return static_cast<float>(trackTime - animationEnd * (std::ceil(trackTime / animationEnd) - 1));
}

int TrackEntry::Cycles() const {
    // A loop without length counts like a single run, which also avoids dividing by zero.
    if (!isLoop || animationEnd <= 0) return trackTime >= animationEnd;
    return static_cast<int>(trackTime / animationEnd);
}

void AnimationState::Touched::Reset(const Skeleton& skeleton) {
    bones.assign(skeleton.Data().Bones().size(), {});
    attachments.assign(skeleton.Data().Slots().size(), false);
    colors.assign(skeleton.Data().Slots().size(), false);
}

void AnimationState::Touched::Add(const SkeletonClip& clip) {
    for (const auto& [name, track] : clip.bones) {
        auto& bone = bones[static_cast<size_t>(track.bone)];
        for (size_t kind = 0; kind < BoneValues::Count; ++kind)
            bone[kind] = bone[kind] || !track.curves[kind].IsEmpty();
    }
    for (const auto& [name, track] : clip.slots) {
        const auto slot = static_cast<size_t>(track.slot);
        attachments[slot] = attachments[slot] || !track.attachments.empty();
        colors[slot] = colors[slot] || !track.colors.empty();
    }
}

TrackEntry& AnimationState::SetAnimation(int track, std::string_view name, bool isLoop) {
    Track& chosen = TrackAt(track);
    // Waiting entries get their end told too, though they never played, and before the entry that
    // is replaced.
    for (auto& entry : std::exchange(chosen.waiting, {})) Drop(std::move(entry));
    Start(chosen, MakeEntry(track, name, isLoop));
    // Taken before handlers run: they may add tracks, which moves the vector's elements and leaves
    // the chosen reference dangling. The entry itself has its own place on the heap.
    TrackEntry& entry = *chosen.current;
    RaiseReports();
    return entry;
}

TrackEntry& AnimationState::AddAnimation(int track, std::string_view name, bool isLoop, float delay) {
    Track& chosen = TrackAt(track);
    if (!chosen.current && chosen.waiting.empty() && delay <= 0) return SetAnimation(track, name, isLoop);
    auto entry = MakeEntry(track, name, isLoop);
    entry->delay = delay;
    // Only the first in the queue needs this. Those behind it follow an entry that has not started
    // and has no finished cycles.
    if (chosen.waiting.empty() && chosen.current) entry->cyclesBefore = chosen.current->Cycles();
    if (chosen.waiting.empty()) chosen.waited = 0;
    return *chosen.waiting.emplace_back(std::move(entry));
}

void AnimationState::ClearTracks() {
    for (Track& track : tracks) Clear(track);
    RaiseReports();
}

void AnimationState::ClearTrack(int track) {
    if (track < static_cast<int>(tracks.size())) Clear(TrackAt(track));
    RaiseReports();
}

TrackEntry* AnimationState::Current(int track) const {
    return track >= 0 && track < static_cast<int>(tracks.size()) ? tracks[static_cast<size_t>(track)].current.get()
                                                                 : nullptr;
}

void AnimationState::Update(float seconds) {
    for (Track& track : tracks) Advance(track, seconds);
    Pose();
    for (Track& track : tracks) {
        if (track.current) CollectReports(*track.current);
    }
    RaiseReports();
}

void AnimationState::PoseIfChanged() {
    if (hasChanged || skeleton.isReset) Pose();
}

void AnimationState::Silence() {
    isSilent = true;
    reports.clear();
}

// Tracks

AnimationState::Track& AnimationState::TrackAt(int index) {
    if (index >= static_cast<int>(tracks.size())) tracks.resize(static_cast<size_t>(index) + 1);
    return tracks.at(static_cast<size_t>(index));
}

std::unique_ptr<TrackEntry> AnimationState::MakeEntry(int track, std::string_view name, bool isLoop) const {
    auto entry = std::make_unique<TrackEntry>();
    entry->name = name;
    entry->track = track;
    entry->isLoop = isLoop;
    entry->clip = skeleton.Data().FindAnimation(entry->name);
    // Without a clip the end stays 0, so Cycles gives 1 from the start and the entry completes at
    // the next Update, looping or not.
    if (entry->clip) {
        entry->animationEnd = entry->clip->duration;
    } else {
        Log::Once(LogType::Warning,
                  "The skeleton " + skeleton.Data().Path() + " has no animation \"" + entry->name + "\"");
    }
    return entry;
}

void AnimationState::Start(Track& track, std::unique_ptr<TrackEntry> entry) {
    hasChanged = true;
    std::unique_ptr<TrackEntry> former = std::exchange(track.current, std::move(entry));
    if (!former) return;
    // A track that has shown nothing since it was empty has no pose to mix from, so its entry
    // applies at full weight.
    if (track.hasPosed) {
        // During a mix the marks are kept and added to, so that values moved by the animation
        // before the former one still find their way back.
        if (!track.isMixing) track.released.Reset(skeleton);
        if (former->clip) track.released.Add(*former->clip);
        track.isMixing = true;
        track.mixTime = 0;
        track.hasSource = false;
    }
    Drop(std::move(former));
}

void AnimationState::Drop(std::unique_ptr<TrackEntry> entry) {
    // Queued before the entry is handed over, since the move leaves this pointer null.
    if (!isSilent) reports.push_back({Report::Kind::End, entry.get(), nullptr});
    Retire(std::move(entry));
}

void AnimationState::Clear(Track& track) {
    if (track.current) Drop(std::move(track.current));
    for (auto& entry : std::exchange(track.waiting, {})) Drop(std::move(entry));
    track.hasPosed = false;
    track.isMixing = false;
}

void AnimationState::Advance(Track& track, float seconds) {
    if (!track.waiting.empty()) {
        const TrackEntry& next = *track.waiting.front();
        double late;  // how long ago the next one was due
        if (TrackEntry* current = track.current.get()) {
            // Without a delay a loop is left at the end of the cycle it was in when the next one
            // was queued: with an end of 2 and one cycle finished, at 4.
            const double due =
                next.delay > 0 ? next.delay : current->animationEnd * (current->isLoop ? next.cyclesBefore + 1 : 1);
            late = current->trackTime - due;
            // The completion has to be in the queue before Start adds the end.
            if (late >= 0) CollectReports(*current);
            // Turns track time into real seconds, which the next entry then scales by its own
            // speed. Overdue by 0.2 at double speed means 0.1 seconds, so no time is lost between
            // the two.
            if (current->timeScale > 0) late /= current->timeScale;
        } else {
            late = track.waited - next.delay;
            track.waited += seconds;
        }
        if (late >= 0) {
            std::unique_ptr<TrackEntry> entry = std::move(track.waiting.front());
            track.waiting.erase(track.waiting.begin());
            entry->trackTime = late * entry->timeScale;
            Start(track, std::move(entry));
        }
    }
    if (track.current) track.current->trackTime += seconds * track.current->timeScale;
    // Not scaled by the entry, so a mix goes on even when the entry is frozen.
    track.mixTime += seconds;
}

// Telling

void AnimationState::CollectReports(TrackEntry& entry) {
    if (isSilent) return;
    const int cycles = entry.Cycles();
    const int lastCycle = entry.isLoop ? cycles : 0;
    // Goes through each cycle touched since the last call. With an end of 2, a step from 1.5 to
    // 4.5 tells the rest of cycle 0, its completion, all of cycle 1, its completion, and cycle 2
    // up to 0.5.
    for (int cycle = entry.toldCycles; cycle <= lastCycle; ++cycle) {
        for (size_t i = 0; entry.clip && i < entry.clip->events.size(); ++i) {
            const SkeletonEvent& event = entry.clip->events[i];
            const double time = event.time + cycle * static_cast<double>(entry.animationEnd);
            if (event.time <= entry.animationEnd && time > entry.toldTime && time <= entry.trackTime)
                reports.push_back({Report::Kind::Event, &entry, &event});
        }
        if (cycle < cycles) reports.push_back({Report::Kind::Complete, &entry, nullptr});
    }
    entry.toldCycles = cycles;
    entry.toldTime = entry.trackTime;
}

void AnimationState::RaiseReports() {
    if (isRaising) return;  // the outer call goes on with what was added
    isRaising = true;
    for (size_t i = 0; i < reports.size(); ++i) {
        // A copy, because handlers may add reports and move the vector's storage, or empty it
        // through Silence.
        const Report report = reports[i];
        TrackEntry* entry = report.entry.Get();
        if (!entry) continue;
        Guarded(entry->name, [&] {
            switch (report.kind) {
                case Report::Kind::Event:
                    entry->OnEvent.Raise(*entry, *report.event);
                    OnEvent.Raise(*entry, *report.event);
                    break;
                case Report::Kind::Complete:
                    entry->OnComplete.Raise(*entry);
                    OnComplete.Raise(*entry);
                    break;
                case Report::Kind::End:
                    entry->OnEnd.Raise(*entry);
                    OnEnd.Raise(*entry);
                    break;
            }
        });
    }
    reports.clear();
    isRaising = false;
}

// Posing

void AnimationState::Pose() {
    hasChanged = skeleton.isReset = false;
    posed.Reset(skeleton);
    for (Track& track : tracks) {
        if (track.current) PoseTrack(track);
    }
    skeleton.isStale = true;
}

void AnimationState::PoseTrack(Track& track) {
    float weight = 1;
    if (track.isMixing) {
        const float duration = skeleton.Data().MixDuration();
        // Without a mix duration the new animation has full weight at once.
        const float part = duration > 0 ? Clamp01(track.mixTime / duration) : 1;
        weight = part * part * (3 - 2 * part);
        // PoseReleased and PoseClip both blend from this one copy. Blending from the bones'
        // present values would apply the weight again in every frame.
        if (!track.hasSource) TakeSource(track);
        PoseReleased(track, weight);
    }
    if (track.current->clip) {
        PoseClip(track, weight);
        // Marked only after PoseReleased, which must see the marks of lower tracks alone.
        posed.Add(*track.current->clip);
    }
    track.isMixing = weight < 1;
    track.hasPosed = true;
}

void AnimationState::TakeSource(Track& track) {
    track.hasSource = true;
    track.sourceBones.clear();
    for (const Bone& bone : skeleton.bones) track.sourceBones.push_back(bone.values);
    track.sourceColors.clear();
    for (Slot& slot : skeleton.slots) track.sourceColors.push_back(slot.color);
    for (size_t i = 0; i < skeleton.slots.size(); ++i) {
        Slot& slot = skeleton.slots[i];
        // Attachments cannot be blended, so those that no lower track sets return to the setup
        // pose when the mix begins.
        if (track.released.attachments[i] && !posed.attachments[i]) slot.SetAttachment(slot.setup->attachment);
    }
}

void AnimationState::PoseReleased(Track& track, float weight) {
    for (size_t i = 0; i < skeleton.bones.size(); ++i) {
        Bone& bone = skeleton.bones[i];
        for (size_t kind = 0; kind < BoneValues::Count; ++kind) {
            if (!track.released.bones[i][kind]) continue;
            // A marked value was written by a lower track in this same pass, so the bone already
            // holds the value to go back to.
            const float target = posed.bones[i][kind] ? bone.values[kind] : bone.setup->values[kind];
            bone.values[kind] = Mixed(kind, track.sourceBones[i][kind], target, weight);
        }
    }
    for (size_t i = 0; i < skeleton.slots.size(); ++i) {
        Slot& slot = skeleton.slots[i];
        if (!track.released.colors[i]) continue;
        slot.color = Lerp(track.sourceColors[i], posed.colors[i] ? slot.color : slot.setup->color, weight);
    }
}

void AnimationState::PoseClip(Track& track, float weight) {
    const SkeletonClip& clip = *track.current->clip;
    float time = track.current->AnimationTime();
    // Folds the time into the clip's own cycle, its end included: with a cycle of 1, 2.5 becomes
    // 0.5 and 2 becomes 1. The lower bound keeps a time of 0 from turning into 1.
    if (clip.cycle > 0) time -= clip.cycle * std::max(std::ceil(time / clip.cycle) - 1, 0.0f);
    for (const auto& [name, keys] : clip.bones) {
        Bone& bone = skeleton.bones[static_cast<size_t>(keys.bone)];
        for (size_t kind = 0; kind < BoneValues::Count; ++kind) {
            if (keys.curves[kind].IsEmpty()) continue;
            const bool isFactor = kind == BoneValues::ScaleX || kind == BoneValues::ScaleY;
            const float setup = bone.setup->values[kind];
            const float value = keys.curves[kind].Evaluate(time);
            // Scale keys multiply the setup value, the others add to it: a setup of 2 and a key of
            // 1.5 give a scale of 3, but an x of 3.5.
            const float target = isFactor ? setup * value : setup + value;
            bone.values[kind] =
                weight >= 1 ? target
                            : Mixed(kind, track.sourceBones[static_cast<size_t>(keys.bone)][kind], target, weight);
        }
    }
    for (const auto& [name, keys] : clip.slots) {
        Slot& slot = skeleton.slots[static_cast<size_t>(keys.slot)];
        if (const SkeletonClip::AttachmentKey* key = KeyAt(keys.attachments, time)) slot.SetAttachment(key->name);
        if (keys.colors.empty()) continue;
        const Color target = ColorAt(keys.colors, time);
        slot.color = weight >= 1 ? target : Lerp(track.sourceColors[static_cast<size_t>(keys.slot)], target, weight);
    }
}

}  // namespace Engine
