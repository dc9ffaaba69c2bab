#pragma once

#include "engine/base/Event.h"

namespace Engine {

// The places in a frame where the engine's systems do their work. The order is the order of the frame.
enum class Phase {
    Input,          // window and input events are gathered, touches get their phase
    FixedTweens,    // once for each physics step, after the components' own fixed update
    Simulate,       //   bodies move
    Contacts,       //   queued contacts are told
    PointerEvents,  // the UI hears of presses and drags
    Scheduler,      // after the components' update
    Tweens,         // after the routines
    Animate,        // animators and skeletons advance; then components get their late update
    Layout,         // after everything doomed is gone
    Render,
    Count
};

// Runs one frame after the other. Nothing in the game depends on time or order in any other way.
class FrameLoop {
public:
    // Handlers get the seconds of the frame, or of the physics step.
    static Event<float>& At(Phase phase);
    // At the start of each physics step, before the components' fixed update.
    static inline Event<float> OnFixedStep;

    // Runs once after the late updates, before this frame is drawn, and may ask for more: so that nothing is drawn
    // before its first pose and its data are set.
    static void BeforeDrawing(Action<> action);

    // Runs once on the main thread when the next frame begins. The only call here that any thread may make.
    static void Post(Action<> action);

    static void RunFrame();
    // The next physics step is a whole step away. What was left of the last one would decide in which frames of slow
    // motion there is a step.
    static void BeginStepsAnew();

private:
    static void RunFixedSteps();
    static void Settle();
};

}  // namespace Engine
