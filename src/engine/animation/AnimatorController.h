#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/animation/Clip.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/scene/Asset.h"

namespace Engine {

class Node;

// The way from one state to another. Of several that are open, the first one is taken.
struct StateTransition {
    std::string to;
    // Triggers and bools that must all be set; "!IsWalking" must not be. Taking the way uses up the triggers.
    std::vector<std::string> when;
    // How much of the clip must have been played: 1 is all of it. Without it, and without conditions, the way is open
    // at the end of the clip.
    std::optional<float> exitTime;
    // Seconds during which the old pose turns into the new one.
    float fade = 0;

    float ExitTime() const { return exitTime ? *exitTime : when.empty() ? 1 : 0; }
    void Fields(FieldVisitor& visit);
};

struct AnimatorState {
    std::string name;
    // The name of one of the controller's clips. What it does not move stands as it was authored.
    std::string clip;
    float speed = 1;
    std::vector<StateTransition> transitions;
    // Triggers that mean nothing here and are dropped, so that they do not take effect later by surprise.
    std::vector<std::string> ignores;
    std::vector<std::unique_ptr<StateBehaviour>> behaviours;

    void Fields(FieldVisitor& visit);
};

// A state machine for animators, shared by all that use it. Files are named x.animator.json.
class AnimatorController final : public Asset {
public:
    const std::vector<std::string>& Triggers() const { return triggers; }
    const std::vector<std::string>& Bools() const { return bools; }
    // The first one is where every animator begins.
    const std::vector<AnimatorState>& States() const { return states; }
    // Open in every state, looked at before the state's own.
    const std::vector<StateTransition>& FromAny() const { return fromAny; }
    const OrderedMap<std::string, Clip>& Clips() const { return clips; }
    // -1 for an unknown name.
    int FindState(std::string_view name) const;

    // Everything by which the controller could not work, each told by name: unknown triggers, clips and states, and
    // states that somebody waits for but that do not end by themselves.
    std::vector<std::string> Problems() const;
    // What its clips move or call and an animator on this node does not have.
    std::vector<std::string> ProblemsOn(const Node& node) const;

    void Fields(FieldVisitor& visit);

private:
    std::vector<std::string> triggers;
    std::vector<std::string> bools;
    std::vector<AnimatorState> states;
    std::vector<StateTransition> fromAny;
    OrderedMap<std::string, Clip> clips;
};

}  // namespace Engine
