#pragma once

#include <functional>

#include "core/ioc/IRegisterable.h"
#include "core/ioc/ServiceContainer.h"
#include "engine/scene/Template.h"

namespace Modules::General {

class InitializationQueueConfiguration;

// Brings the module services into being and registers them one after another, the lowest order first; each begins
// when the one before is done.
class InitializationQueue final : public Engine::Tracked {
public:
    using OnError = Engine::Action<IRegisterable&, InitializationStatus>;

    static InitializationQueue& Instance();

    // A new object of the class.
    template <class T>
    InitializationQueue& AddService() {
        return Add([] { return ServiceHandle(std::make_shared<T>()); });
    }
    // The first service component of a copy of the template, which survives scene loads.
    template <class T>
    InitializationQueue& AddService(const Engine::Node& blueprint) {
        return Add([blueprint = Engine::Ref<const Engine::Node>(&blueprint)] { return FromBlueprint(blueprint); });
    }
    // The settings asset itself.
    template <class T>
    InitializationQueue& AddService(T& asset) {
        return Add(
            [asset = Engine::Ref<T>(&asset)] { return ServiceHandle(dynamic_cast<IRegisterable*>(asset.Get())); });
    }
    InitializationQueue& SetOnComplete(Engine::Action<> callback);
    // Told of every error. After a warning the queue goes on; any other status ends the run.
    InitializationQueue& SetOnError(OnError callback);

    // Creates all services before the first one registers.
    void Apply();
    void Apply(const InitializationQueueConfiguration& configuration);

private:
    using ServiceHandle = Foundation::Ioc::ServiceRef<IRegisterable>;
    using Maker = std::function<ServiceHandle()>;

    InitializationQueue& Add(Maker maker);
    static ServiceHandle FromBlueprint(const Engine::Ref<const Engine::Node>& blueprint);
    void RegisterNext();
    void HandleError(IRegisterable& service, InitializationStatus status);

    std::vector<Maker> services;
    std::vector<ServiceHandle> queue;
    std::vector<ServiceHandle> registered;  // services live as long as the program
    Engine::Action<> onComplete;
    OnError onError;
};

}  // namespace Modules::General
