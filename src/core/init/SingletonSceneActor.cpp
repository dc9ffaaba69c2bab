#include "core/init/SingletonSceneActor.h"

namespace Modules::General {

Engine::Node& AutocreateRoot() {
    static Engine::Ref<Engine::Node> root;
    if (!root) root = Engine::Scene::Find("AutoSingletons");
    if (!root) {
        root = &Engine::Node::Create("AutoSingletons");
        root->KeepAlive();
    }
    return *root;
}

}  // namespace Modules::General
