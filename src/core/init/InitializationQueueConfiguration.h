#pragma once

#include "core/init/InitializationQueue.h"
#include "core/init/ScriptableSingleton.h"

namespace Modules::General {

// Base of plain service classes that a configuration may name, beside components and settings. Each has a registration
// line:
//     static const Engine::ClassEntry<ConfigurableService, Shop> entry("Shop");
class ConfigurableService : public Engine::Tracked, public IRegisterable {};

// The services of a queue, authored instead of written in code.
class InitializationQueueConfiguration final : public ScriptableSingleton<InitializationQueueConfiguration> {
public:
    struct ServiceBinding {
        std::string serviceClass;
        Engine::Ref<Engine::Node> serviceBlueprint;
        Engine::Ref<Engine::SettingsAsset> serviceAsset;
        void Fields(Engine::FieldVisitor& visit);
    };

    const std::vector<ServiceBinding>& ServiceBindings() const { return serviceBindings; }
    const ServiceBinding* GetBinding(const std::string& serviceClass) const;
    // Replaces a binding of the same class.
    void AddBinding(const std::string& serviceClass, Engine::Node* serviceBlueprint = nullptr,
                    Engine::SettingsAsset* serviceAsset = nullptr);
    void RemoveBinding(const std::string& serviceClass);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(serviceBindings); }

private:
    std::vector<ServiceBinding> serviceBindings;
};

}  // namespace Modules::General
