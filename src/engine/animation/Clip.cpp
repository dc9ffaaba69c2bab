/*
 * Reads clips and computes what a track is worth at a moment. Complete sorts keys and events after
 * reading, and both evaluations rely on that order.
 */
#include "engine/animation/Clip.h"

#include <algorithm>

namespace Engine {

void ClipKey::Fields(FieldVisitor& visit) { FIELDS(time, value, ease); }

void ClipTrack::Fields(FieldVisitor& visit) { FIELDS(target, field, keys); }

void ClipEvent::Fields(FieldVisitor& visit) { FIELDS(time, call, argument); }

void Clip::Fields(FieldVisitor& visit) {
    FIELDS(duration);
    visit("loop", isLooping);
    FIELDS(tracks, events);
    if (visit.IsReading()) Complete();
}

void Clip::Complete() {
    const auto earlier = [](const auto& a, const auto& b) { return a.time < b.time; };
    float last = 0;
    for (ClipTrack& track : tracks) {
        // Stable, so that keys at the same moment keep their authored order and the later one
        // wins.
        std::stable_sort(track.keys.begin(), track.keys.end(), earlier);
        if (!track.keys.empty()) last = std::max(last, track.keys.back().time);
    }
    std::stable_sort(events.begin(), events.end(), earlier);
    if (!events.empty()) last = std::max(last, events.back().time);
    if (!(duration > 0)) duration = last;
}

float ClipTrack::Evaluate(float time, float entry) const {
    // The entry acts as a key at 0: from 0.8 to a key of 1 at 0.25, linear, time 0.125 gives 0.9.
    ClipKey before{0, entry};
    for (const ClipKey& key : keys) {
        // Strictly less, so from time 0 on the divisor is above 0 even when two keys coincide.
        if (time < key.time)
            return before.value +
                   (key.value - before.value) * Eased(key.ease, (time - before.time) / (key.time - before.time));
        before = key;
    }
    return before.value;
}

float ClipTrack::EvaluateSwitch(float time, float entry) const {
    float value = entry;
    for (const ClipKey& key : keys) {
        if (key.time <= time) value = key.value;
    }
    return value;
}

}  // namespace Engine
