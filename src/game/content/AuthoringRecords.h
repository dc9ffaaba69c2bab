#pragma once

#include <string>
#include <vector>

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"

// What authors note in content. The game itself has no use for it.

namespace AssetsUtils {

// One line of a report on which assets use which.
struct AssetInfo {
    std::string Guid;
    std::string Path;
    int usingCounter = 0;
    std::vector<std::string> dependences;
    bool isBlueprint = false;
};

}  // namespace AssetsUtils

namespace Core {

// A scene by its path.
struct LinkScene {
    std::string path;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(path); }
};

}  // namespace Core

namespace Trazzle {

// Marks a node for its authors.
class SceneNodeInfo final : public Engine::Component {};

// An asset by its path, loaded on first use.
template <class T>
class ResourceAsset {
public:
    T* Value() {
        if (!asset) asset = Engine::Assets::Load<T>(path);
        return asset.Get();
    }
    void Fields(Engine::FieldVisitor& visit) { FIELDS(path); }

private:
    std::string path;
    Engine::Ref<T> asset;
};

}  // namespace Trazzle
