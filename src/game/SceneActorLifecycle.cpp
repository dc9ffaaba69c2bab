/*
 * Passes the engine's frame, pause and quit callbacks on as static events, through one component
 * on a node that is kept alive. Initialize must come before the first PlayFiberlet, since that
 * component is the owner given to the routines.
 */
#include "game/SceneActorLifecycle.h"

#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/scene/Node.h"

namespace Trazzle {

namespace {

// Hears of the frame, and owns the routines.
class Dispatcher final : public Engine::Component {
public:
    void OnCreated() override {
        Engine::Application::OnPause.Add(this, [](bool isPaused) { SceneActorLifecycle::OnPaused.Raise(isPaused); });
        Engine::Application::OnQuit.Add(this, [] { SceneActorLifecycle::OnQuit.Raise(); });
    }
    void OnFixedUpdate() override { SceneActorLifecycle::OnFixedUpdate.Raise(Engine::Clock::FixedStep()); }
    void OnUpdate() override { SceneActorLifecycle::OnUpdate.Raise(Engine::Clock::DeltaTime()); }
    void OnLateUpdate() override { SceneActorLifecycle::OnLateUpdate.Raise(Engine::Clock::DeltaTime()); }
};

Engine::Ref<Dispatcher> instance;

}  // namespace

void SceneActorLifecycle::Initialize() {
    // A repeated call ends here; a second Dispatcher would raise every event twice.
    if (instance) return;
    Engine::Node& node = Engine::Node::Create("SceneActorLifecycle");
    node.KeepAlive();
    instance = &node.Add<Dispatcher>();
}

Engine::RoutineHandle SceneActorLifecycle::PlayFiberlet(Engine::Routine routine) {
    return Engine::Routines::Start(std::move(routine), instance.Get());
}

bool SceneActorLifecycle::StopPlayingFibrelet(Engine::RoutineHandle handle) {
    // Only the handle itself is tested, so one whose routine has already ended still yields true.
    if (!handle) return false;
    Engine::Routines::Stop(handle);
    return true;
}

void SceneActorLifecycle::Exit() { Engine::Application::Quit(); }

}  // namespace Trazzle
