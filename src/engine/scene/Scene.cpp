/*
 * Runs the component callbacks of a frame from flat lists and carries out the destruction asked
 * for meanwhile. Update gives new components their OnStart before it walks its list. DestroyDoomed
 * ends what was marked and then drops ended components from the lists; until then their entries
 * stay, so the walks can go by index.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneState.h"

namespace Engine {

Scene::State& Scene::Get() {
    static State& state = *new State;  // outlives every static object that still refers to nodes
    return state;
}

std::span<Node* const> Scene::Roots() { return {Get().roots.data(), Get().liveRoots}; }

Node* Scene::Find(std::string_view name) {
    const auto search = [name](const auto& self, Node& node) -> Node* {
        // IsActive also asks the parents, so nothing below an inactive node can match and the
        // branch is skipped.
        if (!node.IsActive()) return nullptr;
        if (node.Name() == name) return &node;
        for (Node* child : node.Children()) {
            if (Node* found = self(self, *child)) return found;
        }
        return nullptr;
    };
    for (Node* root : Roots()) {
        if (Node* found = search(search, *root)) return found;
    }
    return nullptr;
}

void Scene::Clear() {
    // A copy, so that the walk does not depend on what Destroy does to the list of roots.
    const std::vector<Node*> roots(Roots().begin(), Roots().end());
    for (Node* root : roots) {
        if (!root->IsKeptAlive()) root->Destroy();
    }
}

void Scene::FixedUpdate() {
    auto& list = Get().fixedUpdated;
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        Component& component = *list[i];
        if (component.isRunning) Guarded("OnFixedUpdate", [&] { component.OnFixedUpdate(); });
    }
}

void Scene::Update() {
    StartNewComponents();
    auto& list = Get().updated;
    // Components enlisted by a callback wait for the next pass, and the index survives the growth
    // of the list.
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        Component& component = *list[i];
        if (component.isRunning) Guarded("OnUpdate", [&] { component.OnUpdate(); });
    }
}

void Scene::LateUpdate() {
    auto& list = Get().lateUpdated;
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        Component& component = *list[i];
        if (component.isRunning) Guarded("OnLateUpdate", [&] { component.OnLateUpdate(); });
    }
}

void Scene::StartNewComponents() {
    auto& list = Get().starting;
    // The size is read anew each time, so components that arrive during an OnStart are started in
    // the same call.
    for (size_t i = 0; i < list.size(); ++i) {
        Component& component = *list[i];
        if (!component.isRunning || component.isStarted) continue;
        // Set before the call, so a component listed twice, or one whose OnStart throws, is not
        // started again.
        component.isStarted = true;
        Guarded("OnStart", [&] { component.OnStart(); });
    }
    list.clear();
}

void Scene::DestroyDoomed() {
    State& state = Get();
    for (size_t i = 0; i < state.doomedLater.size(); ++i) {
        if (state.doomedLater[i].node && state.doomedLater[i].time <= Clock::Time())
            state.doomedLater[i].node->Destroy();
    }
    std::erase_if(state.doomedLater, [](const State::Sentence& s) { return !s.node || s.node->IsDestroying(); });

    // Last callbacks may doom more, which go in the same frame.
    while (!state.doomed.empty() || !state.doomedComponents.empty()) {
        // The exchange empties the list first, so callbacks can add to it while the old entries
        // are walked. A reference reads as missing when an earlier entry took its target along.
        for (const Ref<Component>& component : std::exchange(state.doomedComponents, {})) {
            if (component) component->DestroyNow();
        }
        for (const Ref<Node>& node : std::exchange(state.doomed, {})) {
            if (node) node->DestroyNow();
        }
    }
    if (!state.hasEnded) return;
    state.hasEnded = false;
    // Only after the loop above, which may itself end components; the flag spares the sweeps when
    // nothing has ended.
    for (auto* list : {&state.updated, &state.fixedUpdated, &state.lateUpdated, &state.starting}) {
        std::erase_if(*list, [](const Component* component) { return component->isEnded; });
    }
}

}  // namespace Engine
