/*
 * Runs slow motion as a sequence of tweens on the game's time scale, with the physics step
 * following along. Each sequence leaves its id in handlers, by which Clear finds and kills it.
 */
#include "presentation/time/TimeUtility.h"

#include "engine/base/Clock.h"
#include "game/GameManager.h"

namespace Trazzle {

namespace {

// Read before anything can have slowed the game down.
const float defaultTimeScale = Engine::Clock::TimeScale();
const float defaultFixedStep = Engine::Clock::FixedStep();

}  // namespace

void TimeUtility::SetTimeScale(float value) {
    GameManager::SetTimeScale(value);
    // Derived from the default step, so calls do not add up: from 0.02, scales of 0.5 and then
    // 0.25 give 0.01 and 0.005.
    Engine::Clock::SetFixedStep(defaultFixedStep * value);
}

void TimeUtility::PlaySlowmoSequence(const std::vector<LevelWinMotionSettings::SlowMotion>& motions, Engine::Key id,
                                     const Engine::Action<>& onComplete) {
    Engine::Sequence sequence = Engine::Tweens::Sequence();
    for (const LevelWinMotionSettings::SlowMotion& motion : motions) {
        // The start is a getter, since the scale read here would be the one before the first step.
        sequence.Append(Engine::Tweens::Value<float>(&GameManager::TimeScale, motion.timeScaleEndValue, motion.duration,
                                                     &TimeUtility::SetTimeScale)
                            .Delay(motion.delay)
                            .Ease(motion.curve));
    }
    sequence.Id(id);
    if (onComplete) sequence.OnComplete(onComplete);
    handlers.push_back(id);
}

void TimeUtility::Clear() {
    for (const Engine::Key id : std::exchange(handlers, {})) Engine::Tweens::Kill(id);
    // SetTimeScale would multiply the default step by the default scale.
    GameManager::SetTimeScale(defaultTimeScale);
    Engine::Clock::SetFixedStep(defaultFixedStep);
}

}  // namespace Trazzle
