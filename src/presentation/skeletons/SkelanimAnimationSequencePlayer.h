#pragma once

#include <string>
#include <vector>

#include "engine/ui/SkeletonGraphic.h"

namespace Trazzle::Helpers {

// Plays a list of animations one after the other.
struct SkelanimAnimationSequencePlayer {
    struct Data {
        Engine::Ref<Engine::SkeletonGraphic> skeletonGraphic;
        std::vector<std::string> animationsSequence;

        void Fields(Engine::FieldVisitor& visit);
    };

    // The last one may go on for ever.
    static void Play(const Data& data, int animationsIndex, bool shouldLoopEnd);
};

}  // namespace Trazzle::Helpers
