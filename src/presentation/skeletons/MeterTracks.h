#pragma once

#include <string>

#include "engine/animation/skeleton/SkeletonPlayer.h"
#include "engine/base/Listening.h"

namespace Modules::UiKit {

// The skeleton of a strength meter. One track strikes, one shows that a slot is reached, and on one stands the bar: a
// second of its animation is a level, and it moves only as it is told.
class MeterTracks final : public Engine::Listener {
public:
    struct Numbers {
        int strike = 0;
        int fill = 1;
        int slot = 2;
    };

    // With an empty bar. What was there on these tracks goes.
    void Begin(Engine::SkeletonPlayer& player, const std::string& fillAnimation, const Numbers& trackNumbers);
    // The strike in progress is not told any more.
    void End() { listening.End(); }

    // Calls back when the hammer meets the machine: at the first event of the animation, if it has that name. One that
    // is missing strikes at once.
    void Strike(const std::string& animation, const std::string& event, Engine::Action<> struck);
    void SetLevel(float level);
    Engine::TrackEntry& Reach(const std::string& animation) { return Play(numbers.slot, animation); }

private:
    Engine::TrackEntry& Play(int track, const std::string& animation);

    Engine::Ref<Engine::SkeletonPlayer> skeleton;
    Engine::Ref<Engine::TrackEntry> bar;
    Numbers numbers;
};

}  // namespace Modules::UiKit
