/*
 * Edits a list of service bindings looked up by class name, and turns that list into makers for
 * the queue. Lookup, replacement and removal share GetBinding. Apply checks each name against the
 * known classes, adds a maker for it and then starts the run.
 */
#include "core/init/InitializationQueueConfiguration.h"

#include <algorithm>

namespace Modules::General {

namespace {

template <class Base>
bool IsClassOf(const std::string& name) {
    const auto& classes = Engine::Classes<Base>::All();
    return std::any_of(classes.begin(), classes.end(), [&name](const auto& entry) { return entry.name == name; });
}

}  // namespace

static const Engine::SettingsClass<InitializationQueueConfiguration> settings("InitializationQueueConfiguration");

void InitializationQueueConfiguration::ServiceBinding::Fields(Engine::FieldVisitor& visit) {
    FIELDS(serviceClass, serviceBlueprint, serviceAsset);
}

// The result points into the vector, so adding or removing a binding may invalidate it.
const InitializationQueueConfiguration::ServiceBinding* InitializationQueueConfiguration::GetBinding(
    const std::string& serviceClass) const {
    for (const ServiceBinding& binding : serviceBindings) {
        if (binding.serviceClass == serviceClass) return &binding;
    }
    return nullptr;
}

void InitializationQueueConfiguration::AddBinding(const std::string& serviceClass, Engine::Node* serviceBlueprint,
                                                  Engine::SettingsAsset* serviceAsset) {
    const ServiceBinding binding{serviceClass, serviceBlueprint, serviceAsset};
    if (const ServiceBinding* present = GetBinding(serviceClass)) {
        // The distance from the start of the vector is the index. Replacing in place keeps the
        // binding's position, which decides between services of equal order.
        serviceBindings[static_cast<size_t>(present - serviceBindings.data())] = binding;
    } else if (!serviceClass.empty()) {
        serviceBindings.push_back(binding);
    }
}

void InitializationQueueConfiguration::RemoveBinding(const std::string& serviceClass) {
    if (const ServiceBinding* present = GetBinding(serviceClass))
        serviceBindings.erase(serviceBindings.begin() + (present - serviceBindings.data()));
}

void InitializationQueue::Apply(const InitializationQueueConfiguration& configuration) {
    using Services = Engine::Classes<ConfigurableService>;
    for (const auto& binding : configuration.ServiceBindings()) {
        const std::string& name = binding.serviceClass;
        if (!IsClassOf<ConfigurableService>(name) && !IsClassOf<Engine::Component>(name) &&
            !IsClassOf<Engine::SettingsAsset>(name)) {
            // An unknown name is logged and skipped; the other bindings are still applied.
            CustomDebug::LogError("Type " + name + " doesn't exists. Check your Initialization Queue Configurator");
        } else if (binding.serviceBlueprint) {
            // A template takes precedence over an asset when a binding has both. The type is
            // spelled out because this overload cannot deduce it from a node.
            AddService<IRegisterable>(*binding.serviceBlueprint);
        } else if (binding.serviceAsset) {
            AddService(*binding.serviceAsset);
        } else {
            // The name is captured by copy, since the maker is stored in the queue and may outlive
            // the binding.
            Add([name] { return ServiceHandle(std::shared_ptr<ConfigurableService>(Services::Make(name))); });
        }
    }
    // The new makers stand behind those added earlier by AddService, and all of them run together
    // here.
    Apply();
}

}  // namespace Modules::General
