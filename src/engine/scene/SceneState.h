#pragma once

#include <vector>

#include "engine/scene/Scene.h"

namespace Engine {

// What the scene keeps between calls. For the files of this folder only.
struct Scene::State {
    std::vector<Node*> roots;
    size_t liveRoots = 0;

    // In order of creation. Ended components stay until the end of the frame.
    std::vector<Component*> updated;
    std::vector<Component*> fixedUpdated;
    std::vector<Component*> lateUpdated;
    std::vector<Component*> starting;
    bool hasEnded = false;

    struct Sentence {
        Ref<Node> node;
        double time;
    };
    std::vector<Ref<Node>> doomed;
    std::vector<Sentence> doomedLater;
    std::vector<Ref<Component>> doomedComponents;

    void Enlist(Component& component, const ComponentTraits& traits) {
        if (traits.hasUpdate) updated.push_back(&component);
        if (traits.hasFixedUpdate) fixedUpdated.push_back(&component);
        if (traits.hasLateUpdate) lateUpdated.push_back(&component);
    }
};

}  // namespace Engine
