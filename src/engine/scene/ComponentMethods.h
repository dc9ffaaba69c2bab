#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Component.h"

namespace Engine {

// The closed table of methods that content may call by name: events of animations, authored buttons.
class Methods {
public:
    // False when the component has no method of that name.
    static bool Call(Component& component, std::string_view name, const std::string& argument = {});
    static bool Has(const Component& component, std::string_view name);

private:
    template <class>
    friend struct ComponentMethods;

    struct Entry {
        std::string name;
        std::function<bool(const Component&)> fits;
        std::function<void(Component&, const std::string&)> call;
    };
    static std::vector<Entry>& Table();
    static const Entry* Find(const Component& component, std::string_view name);
};

// The registration line, in the .cpp of the class that has the methods. They take nothing or one text; classes that
// derive from it have them, too.
//     static const ComponentMethods<Cannon> methods{{"ShotStart", &Cannon::ShotStart}, {"PlayFx", &Cannon::PlayFx}};
template <class T>
struct ComponentMethods {
    struct Method {
        Method(const char* name, void (T::*method)())
            : name(name), call([method](T& component, const std::string&) { (component.*method)(); }) {}
        Method(const char* name, void (T::*method)(const std::string&))
            : name(name), call([method](T& component, const std::string& text) { (component.*method)(text); }) {}

        const char* name;
        std::function<void(T&, const std::string&)> call;
    };

    ComponentMethods(std::initializer_list<Method> methods) {
        for (const Method& method : methods) {
            Methods::Table().push_back(
                {method.name, [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; },
                 [call = method.call](Component& component, const std::string& text) {
                     call(dynamic_cast<T&>(component), text);
                 }});
        }
    }
};

}  // namespace Engine
