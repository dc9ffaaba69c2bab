#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/skeleton/Skeleton.h"
#include "engine/base/Event.h"

namespace Engine {

// One animation on one track, from the moment it is set or queued until it has left the track.
class TrackEntry final : public Tracked {
public:
    Event<TrackEntry&> OnComplete;  // at the end of every cycle
    Event<TrackEntry&> OnEnd;       // replaced, followed by the next one, or cleared
    Event<TrackEntry&, const SkeletonEvent&> OnEvent;

    const std::string& Name() const { return name; }
    int Track() const { return track; }
    void SetLoop(bool value) { isLoop = value; }
    // 0 freezes it; the track time can still be written.
    float TimeScale() const { return timeScale; }
    void SetTimeScale(float value) { timeScale = value; }
    // Seconds since its start, over all cycles.
    float TrackTime() const { return static_cast<float>(trackTime); }
    // Jumps: what lies between is not told.
    void SetTrackTime(float seconds);
    // Where it completes and starts the next cycle: the animation's length, unless changed.
    float AnimationEnd() const { return animationEnd; }
    void SetAnimationEnd(float seconds);
    // The place within the animation. The end of a cycle belongs to it.
    float AnimationTime() const;

private:
    friend class AnimationState;

    // How many cycles it has finished so far; at most one without looping.
    int Cycles() const;

    std::string name;
    const SkeletonClip* clip = nullptr;  // nothing for an animation that is missing
    int track = 0;
    bool isLoop = false;
    float timeScale = 1;
    double trackTime = 0;
    float animationEnd = 0;
    double toldTime = -1;  // events up to here have been told
    int toldCycles = 0;    // completions, too
    float delay = 0;       // on the entry before; 0: when that one ends
    int cyclesBefore = 0;  // of the entry before, when this one was queued behind it
};

// Plays animations on numbered tracks, higher ones over lower ones, and poses a skeleton with them.
//
// An animation that follows another on its track mixes in from the present pose; one on an empty track applies at once.
// A missing one is logged, shows nothing, and still completes and ends, so that whoever waits for it goes on. Handlers
// may change tracks from inside.
class AnimationState final : public Tracked {
public:
    // For all entries; raised after the entry's own.
    Event<TrackEntry&> OnComplete;
    Event<TrackEntry&> OnEnd;
    Event<TrackEntry&, const SkeletonEvent&> OnEvent;

    explicit AnimationState(Skeleton& skeleton) : skeleton(skeleton) {}

    // Replaces whatever plays or waits on the track. The entry stays valid while it is on the track; Ref tells.
    TrackEntry& SetAnimation(int track, std::string_view name, bool isLoop);
    // Follows what is on the track: without a delay when that ends (a loop: when its cycle ends), else so many seconds
    // after its start.
    TrackEntry& AddAnimation(int track, std::string_view name, bool isLoop, float delay = 0);
    // Both leave the skeleton in its present pose.
    void ClearTracks();
    void ClearTrack(int track);
    // What plays on the track; nothing when it is empty.
    TrackEntry* Current(int track) const;

    // Moves time on, poses the skeleton and tells what has happened. 0 seconds apply the present state at once.
    void Update(float seconds);
    // Poses the skeleton when it or the tracks have been changed since the last time; tells nothing.
    void PoseIfChanged();
    // Nothing is told any more.
    void Silence();

private:
    // A mark for each value of each bone, and for attachment and colour of each slot.
    struct Touched {
        std::vector<std::array<bool, BoneValues::Count>> bones;
        std::vector<bool> attachments;
        std::vector<bool> colors;

        void Reset(const Skeleton& skeleton);
        void Add(const SkeletonClip& clip);
    };
    struct Track {
        std::unique_ptr<TrackEntry> current;
        std::vector<std::unique_ptr<TrackEntry>> waiting;
        float waited = 0;       // on an empty track
        bool hasPosed = false;  // since the track was last empty

        // While one animation turns into the next: the pose it comes from, and what earlier animations moved, which
        // goes back to lower tracks or the setup pose unless the current one moves it, too.
        bool isMixing = false;
        float mixTime = 0;
        bool hasSource = false;
        std::vector<BoneValues> sourceBones;
        std::vector<Color> sourceColors;
        Touched released;
    };
    struct Report {
        enum class Kind { Event, Complete, End } kind;
        Ref<TrackEntry> entry;
        const SkeletonEvent* event;
    };

    Track& TrackAt(int index);
    std::unique_ptr<TrackEntry> MakeEntry(int track, std::string_view name, bool isLoop) const;
    void Start(Track& track, std::unique_ptr<TrackEntry> entry);
    void Drop(std::unique_ptr<TrackEntry> entry);
    void Clear(Track& track);
    void Advance(Track& track, float seconds);
    void CollectReports(TrackEntry& entry);
    void RaiseReports();

    void Pose();
    void PoseTrack(Track& track);
    void TakeSource(Track& track);
    void PoseReleased(Track& track, float weight);
    void PoseClip(Track& track, float weight);

    Skeleton& skeleton;
    std::vector<Track> tracks;
    std::vector<Report> reports;
    bool isRaising = false;
    bool isSilent = false;
    bool hasChanged = false;
    // What this pass has posed so far, so that a higher track lets go towards it.
    Touched posed;
};

}  // namespace Engine
