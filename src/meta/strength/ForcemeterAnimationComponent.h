#pragma once

#include "game/ForceMeterEvents.h"
#include "meta/strength/ForcemeterLevelObject.h"

namespace Trazzle {

class ForceMeterUiSettings;

// Lets the meter rise after a strike: to the next slot or, when the game is itself a reward, past all of them.
class ForcemeterAnimationComponent final : public ForcemeterComponent, public ForcemeterAnimationEvents {
public:
    static inline Engine::Event<int> OnProgressStartFill;
    static inline Engine::Event<int> OnShouldApplyReward;  // a slot is reached

    void Enable() override;
    void Disable() override;

private:
    static constexpr int AnimationIndex = 0;
    static constexpr int FillAnimationIndex = 1;
    static constexpr int ElementsAnimationIndex = 2;
    static constexpr int IdleAnimationIndex = 3;  // what moves all the time

    void ForceMeterScreen_OnShouldPlayHitAnimation(int stage);
    void AnimationTracker_OnEvent(const Engine::SkeletonEvent& event);
    void FillForcemeter(int stage);
    void FillAll(int stage);
    void SetProgress(float seconds);
    void Reach(int stage);
    Engine::TrackEntry& PlayAnimation(int track, const std::string& name);

    Engine::Ref<ForceMeterUiSettings> settings;
    Engine::Ref<Engine::TrackEntry> fillProgressTracker;
    Engine::Listening hit;
    int currentIterationIndex = 0;
};

}  // namespace Trazzle
