#pragma once

#include "engine/animation/StateBehaviour.h"

namespace Engine {

// Lets the skeleton on the animator's node play an animation from the beginning of the state on. How long the state
// lasts, its clip says.
class SkeletonState final : public StateBehaviour {
public:
    void OnEnter(Animator& animator) override;
    std::string ProblemOn(const Node& node) const override;
    void Fields(FieldVisitor& visit) override { FIELDS(animation, loops, track); }

private:
    std::string animation;
    bool loops = false;
    int track = 0;
};

}  // namespace Engine
