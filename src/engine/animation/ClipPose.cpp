/*
 * Carries the clips of a controller over to the fields below a node. Bind comes first and gathers
 * the fields, Enter then chooses a clip and notes where the fields stand, and Show computes a
 * moment and writes what has changed. The bindings are shared by the clips, so a field left by one
 * clip can return to rest under the next.
 */
#include "engine/animation/ClipPose.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Engine {

void ClipPose::Bind(Node& root, const AnimatorController& controller) {
    isBound = true;
    std::vector<std::string> addresses;
    for (const auto& [name, clip] : controller.Clips()) {
        // The clip is kept by address, so the controller's clips must stay in place until Unbind.
        // Entry i belongs to track i of the clip, which Show relies on.
        std::vector<size_t>& tracks = clips.emplace_back(&clip).tracks;
        for (const ClipTrack& track : clip.tracks) {
            const auto known = std::find(addresses.begin(), addresses.end(), track.target);
            const auto part = static_cast<size_t>(known - addresses.begin());
            if (known == addresses.end()) {
                addresses.push_back(track.target);
                parts.emplace_back(root, track.target);
            }
            const size_t slot = parts[part].Add(track.field);
            const auto same = [=](const Binding& binding) { return binding.part == part && binding.slot == slot; };
            const auto found = std::find_if(bindings.begin(), bindings.end(), same);
            // Taken before the push, which may invalidate the iterator; for a new binding it
            // equals the size, the index it is about to get.
            tracks.push_back(static_cast<size_t>(found - bindings.begin()));
            if (found == bindings.end()) bindings.push_back({part, slot});
        }
    }
    for (AnimatedPart& part : parts) part.Read();
    for (Binding& binding : bindings) binding.rest = binding.entry = binding.shown = SlotOf(binding).value;
    for (const std::string& problem : controller.ProblemsOn(root))
        Log::Once(LogType::Warning, controller.Path() + " on " + root.Name() + ": " + problem);
}

void ClipPose::Unbind() {
    // With no clip every wanted value is the rest, and weight 1 writes it at once; this needs the
    // bindings, so they are cleared afterwards.
    Enter(nullptr);
    Show(0, 1);
    parts.clear();
    bindings.clear();
    clips.clear();
    isBound = false;
}

void ClipPose::Enter(const Clip* clip) {
    for (AnimatedPart& part : parts) part.Read();
    for (Binding& binding : bindings) {
        binding.entry = SlotOf(binding).value;
        binding.isMoved = false;
    }
    const auto bound =
        std::find_if(clips.begin(), clips.end(), [=](const BoundClip& each) { return each.clip == clip; });
    current = bound == clips.end() ? nullptr : &*bound;
    if (!current) return;
    for (size_t track : current->tracks) {
        bindings[track].isMoved = true;
        // Without this a stale value could suppress a write: last shown 1, since set to 0.5 by
        // others, wanted 1 again.
        bindings[track].shown = bindings[track].entry;  // whoever moved it last
    }
}

void ClipPose::Show(float time, float weight) {
    for (Binding& binding : bindings) binding.wanted = binding.rest;
    for (size_t i = 0; current && i < current->tracks.size(); ++i) {
        Binding& binding = bindings[current->tracks[i]];
        const ClipTrack& track = current->clip->tracks[i];
        binding.wanted =
            SlotOf(binding).isSwitch ? track.EvaluateSwitch(time, binding.entry) : track.Evaluate(time, binding.entry);
    }
    for (Binding& binding : bindings) {
        AnimatedPart::Slot& slot = SlotOf(binding);
        // At weight 0.25 a number going from 0 to 1 shows 0.25, while a switch takes its new value
        // at once.
        const float value =
            weight < 1 && !slot.isSwitch ? LerpUnclamped(binding.entry, binding.wanted, weight) : binding.wanted;
        // A field the former clip moved is not at rest yet, so it is still led back; once the rest
        // is written, it is left alone.
        const bool isAtRest = !binding.isMoved && binding.shown == binding.rest;
        if (isAtRest || value == binding.shown || !slot.isFound) continue;
        binding.shown = slot.value = value;
        slot.isDue = true;
    }
    for (AnimatedPart& part : parts) {
        const auto isDue = [](const AnimatedPart::Slot& slot) { return slot.isDue; };
        if (std::any_of(part.Slots().begin(), part.Slots().end(), isDue)) part.Write();
    }
}

}  // namespace Engine
