#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneState.h"

namespace Engine {

Component::~Component() = default;

const std::string& Component::Name() const { return owner->Name(); }

void Component::SetEnabled(bool value) {
    if (value == isEnabled) return;
    isEnabled = value;
    if (owner) Refresh();
}

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(std::move(routine), this); }

void Component::StopRoutines() { Routines::StopAllOf(this); }

void Component::Refresh() {
    if (isEnded) return;
    if (owner->isActive && !isCreated) {
        isCreated = true;
        Scene::Get().Enlist(*this, *traits);
        Guarded("OnCreated", [this] { OnCreated(); });
    }
    const bool shouldRun = isCreated && isEnabled && owner->isActive;
    if (shouldRun == isRunning) return;
    isRunning = shouldRun;
    if (isRunning) {
        if (traits->hasStart && !isStarted) Scene::Get().starting.push_back(this);
        Guarded("OnEnabled", [this] { OnEnabled(); });
    } else {
        listening.End();
        Guarded("OnDisabled", [this] { OnDisabled(); });
    }
}

void Component::Destroy() {
    if (isDestroying) return;
    isDestroying = true;
    Scene::Get().doomedComponents.push_back(this);
}

void Component::DestroyNow() {
    if (isEnded) return;
    isDestroying = true;
    End();
    EndLife();
    if (owner->driver && owner->driver == dynamic_cast<TransformDriver*>(this)) owner->driver = nullptr;
    // The memory stays until the end of the frame, since this may run inside one of its own callbacks.
    auto& components = owner->components;
    for (size_t i = 0; i < components.size(); ++i) {
        if (components[i].get() != this) continue;
        Retire(std::move(components[i]));
        components.erase(components.begin() + static_cast<std::ptrdiff_t>(i));
        break;
    }
}

void Component::End() {
    if (isEnded) return;
    if (isRunning) {
        isRunning = false;
        listening.End();
        Guarded("OnDisabled", [this] { OnDisabled(); });
    }
    StopRoutines();
    if (isCreated) Guarded("OnDestroyed", [this] { OnDestroyed(); });
    isEnded = true;
    Scene::Get().hasEnded = true;
}

}  // namespace Engine
