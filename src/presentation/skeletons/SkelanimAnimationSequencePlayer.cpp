#include "presentation/skeletons/SkelanimAnimationSequencePlayer.h"

namespace Trazzle::Helpers {

void SkelanimAnimationSequencePlayer::Data::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skeletonGraphic, animationsSequence);
}

void SkelanimAnimationSequencePlayer::Play(const Data& data, int animationsIndex, bool shouldLoopEnd) {
    const std::vector<std::string>& names = data.animationsSequence;
    if (names.empty()) return;
    data.skeletonGraphic->Initialize(true);
    Engine::AnimationState& state = *data.skeletonGraphic->State();
    for (size_t i = 0; i < names.size(); ++i) {
        const bool isLoop = shouldLoopEnd && i + 1 == names.size();
        if (i == 0) {
            state.SetAnimation(animationsIndex, names[i], isLoop);
        } else {
            state.AddAnimation(animationsIndex, names[i], isLoop);  // when the one before has ended
        }
    }
}

}  // namespace Trazzle::Helpers
