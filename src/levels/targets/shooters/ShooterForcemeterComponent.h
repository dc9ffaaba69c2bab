#pragma once

#include <string>

#include "engine/animation/skeleton/AnimationState.h"
#include "game/types/LevelState.h"
#include "levels/targets/shooters/ShooterComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// In the scene of the strength meter the shooter swings a hammer.
class ShooterForcemeterComponent final : public ShooterComponent {
public:
    // The hammer has struck; with the place of its effects.
    static inline Engine::Event<Engine::Node*> OnShouldEnableLightning;

    void StartGame() override;
    void Deinitialize() override;

private:
    static constexpr int AnimationIndex = 0;

    void Level_OnLevelStateChanged(LevelState state);
    void ForceMeterScreen_OnShouldPlayHitAnimation(int iterationIndex);
    void AnimationTracker_OnEvent(Engine::TrackEntry&, const Engine::SkeletonEvent& event);
    void FinishHit(int iterationIndex);
    void PlayIdleAnimation();
    Engine::TrackEntry& PlayAnimation(const std::string& name, bool loop);
    void StopEffect();

    Engine::Ref<Engine::TrackEntry> animationTracker;
    Effects::EffectLoan effectHandler;
};

}  // namespace Trazzle
