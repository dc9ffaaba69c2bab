#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace Engine {

// The one scene: all root nodes and the callbacks of everything below them.
class Scene {
public:
    static std::span<Node* const> Roots();
    // The first active node of that name, depth first; nothing when there is none.
    static Node* Find(std::string_view name);
    // The first running component of a class or interface.
    template <class T>
    static T* Find() {
        for (Node* root : Roots()) {
            if (T* found = root->GetBelow<T>()) return found;
        }
        return nullptr;
    }
    template <class T>
    static std::vector<T*> FindAll(bool withInactive = false) {
        std::vector<T*> all;
        for (Node* root : Roots()) {
            for (T* found : root->GetAllBelow<T>(withInactive)) all.push_back(found);
        }
        return all;
    }
    // Destroys every root that is not kept alive.
    static void Clear();

    // Called by the frame loop, in this order.
    static void FixedUpdate();
    static void Update();
    static void LateUpdate();
    // First calls of components that came too late for this frame's update.
    static void StartNewComponents();
    static void DestroyDoomed();

private:
    friend class Component;
    friend class Node;
    struct State;
    static State& Get();
};

}  // namespace Engine
