#include "engine/animation/skeleton/SkeletonState.h"

#include "engine/animation/Animator.h"
#include "engine/animation/skeleton/SkeletonPlayer.h"

namespace Engine {

static const StateBehaviourClass<SkeletonState> state("SkeletonState");

void SkeletonState::OnEnter(Animator& animator) {
    auto* skeleton = animator.Get<SkeletonPlayer>();
    if (skeleton && skeleton->State()) skeleton->State()->SetAnimation(track, animation, loops);
}

std::string SkeletonState::ProblemOn(const Node& node) const {
    const auto* skeleton = node.Get<SkeletonPlayer>();
    if (!skeleton) return "there is no skeleton beside the animator";
    return skeleton->HasAnimation(animation) ? "" : "the skeleton has no animation \"" + animation + "\"";
}

}  // namespace Engine
