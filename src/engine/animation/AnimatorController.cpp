/*
 * Reads a controller and puts into words what would keep it from working. Fields fills the members
 * and then hands the findings of Problems to the visitor; that check needs nothing but the
 * controller. ProblemsOn needs a node as well, so it runs apart from reading: ClipPose::Bind calls
 * it and logs the result. Both go on after a finding, so that one run can tell of several
 * mistakes, and neither changes the controller.
 */
#include "engine/animation/AnimatorController.h"

#include <algorithm>

#include "engine/animation/AnimatedPart.h"
#include "engine/base/Contains.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/storage/ContentReader.h"

namespace Engine {

void StateTransition::Fields(FieldVisitor& visit) { FIELDS(to, when, exitTime, fade); }

void AnimatorState::Fields(FieldVisitor& visit) { FIELDS(name, clip, speed, transitions, ignores, behaviours); }

void AnimatorController::Fields(FieldVisitor& visit) {
    FIELDS(triggers, bools, states, fromAny, clips);
    // Has to follow the last member: states name clips and triggers, and ways name other states,
    // so a half-filled controller would give false findings.
    if (visit.IsReading()) {
        for (const std::string& problem : Problems()) visit.Problem(problem);
    }
}

int AnimatorController::FindState(std::string_view name) const {
    // Of two states with the same name the first is found; the second cannot be reached by name.
    const auto found =
        std::find_if(states.begin(), states.end(), [=](const AnimatorState& state) { return state.name == name; });
    return found == states.end() ? -1 : static_cast<int>(found - states.begin());
}

namespace {

// Whether the state is left without anybody doing anything.
bool EndsByItself(const AnimatorState& state) {
    // Conditions alone decide here: a way without them opens by time, even if it has an exit time
    // of its own.
    return std::any_of(state.transitions.begin(), state.transitions.end(),
                       [](const StateTransition& way) { return way.when.empty(); });
}

}  // namespace

std::vector<std::string> AnimatorController::Problems() const {
    std::vector<std::string> problems;
    const auto checkWays = [&](const std::string& place, const std::vector<StateTransition>& ways) {
        for (const StateTransition& way : ways) {
            if (FindState(way.to) < 0) problems.push_back(place + ": there is no state \"" + way.to + "\"");
            for (std::string_view name : way.when) {
                // The sign is cut from the view, not from the stored condition. Only bools can be
                // negated: with a trigger Hit, "Hit" passes and "!Hit" is reported.
                const bool isNegated = name.starts_with('!');
                if (isNegated) name.remove_prefix(1);
                if (!Contains(bools, name) && (isNegated || !Contains(triggers, name)))
                    problems.push_back(place + ": there is no trigger or bool \"" + std::string(name) + "\"");
            }
        }
    };
    if (states.empty()) problems.push_back("the controller has no states");
    for (const AnimatorState& state : states) {
        if (!state.clip.empty() && !clips.Contains(state.clip))
            problems.push_back(state.name + ": there is no clip \"" + state.clip + "\"");
        // Negated so that NaN is reported too, along with 0 and negative speeds.
        if (!(state.speed > 0)) problems.push_back(state.name + ": the speed must be above 0");
        for (const std::string& name : state.ignores) {
            if (!Contains(triggers, name)) problems.push_back(state.name + ": there is no trigger \"" + name + "\"");
        }
        for (const auto& behaviour : state.behaviours) {
            // Only the state's own ways count; one in fromAny does not help a behaviour that waits
            // for the end.
            if (behaviour && behaviour->MustEnd() && !EndsByItself(state))
                problems.push_back(state.name + ": the state never ends by itself, but " +
                                   Classes<StateBehaviour>::NameOf(*behaviour) + " waits for its end");
        }
        checkWays(state.name, state.transitions);
    }
    checkWays("fromAny", fromAny);
    return problems;
}

std::vector<std::string> AnimatorController::ProblemsOn(const Node& node) const {
    std::vector<std::string> problems;
    for (const auto& [name, clip] : clips) {
        for (const ClipTrack& track : clip.tracks) {
            // The part wants a node it may change, hence the cast; only Add and Read are called on
            // it here, never Write.
            AnimatedPart part(const_cast<Node&>(node), track.target);
            const size_t slot = part.Add(track.field);
            part.Read();
            // The target is looked at before the field, so a wrong target gives one message and
            // not a second one about its field.
            if (!part.IsThere()) {
                problems.push_back(name + ": there is nothing at \"" + track.target + "\"");
            } else if (!part.Slots()[slot].isFound) {
                problems.push_back(name + ": \"" + track.target + "\" has no field \"" + track.field +
                                   "\" that can be moved");
            }
        }
        for (const ClipEvent& event : clip.events) {
            // Looks at the components of this node, not at those below it; one that has the method
            // is enough.
            const auto has = [&](const auto& component) { return Methods::Has(*component, event.call); };
            if (std::none_of(node.Components().begin(), node.Components().end(), has))
                problems.push_back(name + ": nothing beside the animator has a method \"" + event.call + "\"");
        }
    }
    for (const AnimatorState& state : states) {
        for (const auto& behaviour : state.behaviours) {
            const std::string problem = behaviour ? behaviour->ProblemOn(node) : "";
            if (!problem.empty()) problems.push_back(state.name + ": " + problem);
        }
    }
    return problems;
}

namespace {

const RecordAsset<AnimatorController> asset("animator");

}  // namespace

}  // namespace Engine
