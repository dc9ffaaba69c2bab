#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

namespace Trazzle {

// The frame for everything that lives in no scene: plain objects subscribe to its events and run their routines on it.
// It is there before the first scene, so its update comes before that of any component.
class SceneActorLifecycle {
public:
    static inline Engine::Event<bool> OnPaused;
    // With the length of the physics step.
    static inline Engine::Event<float> OnFixedUpdate;
    // With the scaled step of the frame, which is 0 while the game is paused.
    static inline Engine::Event<float> OnUpdate;
    static inline Engine::Event<float> OnLateUpdate;
    static inline Engine::Event<> OnQuit;

    // Called once, before anything else is in the scene.
    static void Initialize();

    // The routine outlives scenes.
    static Engine::RoutineHandle PlayFiberlet(Engine::Routine routine);
    // False only for an empty handle.
    static bool StopPlayingFibrelet(Engine::RoutineHandle handle);

    // Ends the application after the running frame.
    static void Exit();
};

}  // namespace Trazzle
