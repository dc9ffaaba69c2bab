#pragma once

#include <string>

#include "engine/scene/Template.h"

namespace Modules::Advertising {

// An asset that is loaded when it is first needed.
template <class T>
class ResourceAsset {
public:
    explicit ResourceAsset(std::string path) : path(std::move(path)) {}

    T* Value() {
        if (!asset) asset = Engine::Assets::Load<T>(path);
        return asset.Get();
    }

private:
    std::string path;
    Engine::Ref<T> asset;
};

// A component on the one copy of a template. A copy that is gone is replaced when it is next needed.
template <class T>
class ResourceSceneNode : public ResourceAsset<Engine::Node> {
public:
    explicit ResourceSceneNode(const std::string& path) : ResourceAsset("templates/" + path) {}

    // Nothing without a template.
    T* Instance() {
        if (!instance) {
            if (const Engine::Node* blueprint = Value()) instance = &Engine::Instantiate(*blueprint);
        }
        return instance ? instance->template Get<T>() : nullptr;
    }

private:
    Engine::Ref<Engine::Node> instance;
};

}  // namespace Modules::Advertising
