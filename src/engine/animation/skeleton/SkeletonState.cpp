#include "engine/animation/skeleton/SkeletonState.h"

#include "engine/animation/Animator.h"
#include "engine/animation/skeleton/SkeletonPlayer.h"

namespace Engine {

static const StateBehaviourClass<SkeletonState> state("SkeletonState");

void SkeletonState::OnEnter(Animator& animator) {
    auto* skeleton = animator.Get<SkeletonPlayer>();
    if (skeleton && skeleton->State()) skeleton->State()->SetAnimation(track, animation, loops);
}

}  // namespace Engine
