#pragma once

#include "core/init/SingletonSceneActor.h"

namespace Vq {

// Base of the SDK's managers: one scene object each, named after its class, made on first use, there for good.
template <class T>
class MonoSingleton : public Engine::Component {
public:
    static T& Instance() {
        static Engine::Ref<T> instance;
        if (instance) return *instance;
        const std::vector<T*> present = Engine::Scene::FindAll<T>();
        if (present.size() > 1) Engine::Log::Error("More than 1!");
        if (!present.empty()) {
            instance = present.front();
        } else {
            const std::string name = Modules::General::SimpleClassName<T>();
            Engine::Log::Info("Instance Name: " + name);
            Engine::Node* node = Engine::Scene::Find(name);
            if (!node) node = &Engine::Node::Create(name);
            node->KeepAlive();
            instance = &node->Add<T>();
        }
        return *instance;
    }
};

}  // namespace Vq
