#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

namespace Trazzle {

// The components of something, in the order in which they work. It is written like a table of contents, which may take
// in other lists; what is missing takes no place:
//
//     return {StandingBody(),
//             std::make_shared<EnemySounds>(),
//             hasFriends ? std::make_shared<HelpBubbleComponent>() : nullptr};
template <class C>
class ComponentList {
public:
    ComponentList() = default;
    ComponentList(std::initializer_list<ComponentList> parts) {
        for (const ComponentList& part : parts)
            components.insert(components.end(), part.components.begin(), part.components.end());
    }
    template <class T>
    requires std::is_convertible_v<T*, C*> ComponentList(std::shared_ptr<T> component) {
        if (component) components.push_back(std::move(component));
    }

    ComponentList(std::vector<std::shared_ptr<C>> authored) : components(std::move(authored)) {}

    bool IsEmpty() const { return components.empty(); }

    // Calls a method of each, also when one of them puts another list in the place of this one.
    template <class Method, class... Args>
    void Call(Method method, Args&&... args) const {
        for (const auto& component : std::vector<std::shared_ptr<C>>(components))
            std::invoke(method, *component, args...);
    }
    // The same with the method that ends their work; from then on they hear of nothing.
    template <class Method>
    void End(Method method) const {
        Call([method](C& component) {
            component.StopListening();
            std::invoke(method, component);
        });
    }

private:
    std::vector<std::shared_ptr<C>> components;
};

}  // namespace Trazzle
