#pragma once

#include <any>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"

namespace Modules::UiKit {

// A node of the state: values and further nodes, by name. A path leads to a value: "app.runs" is "runs" in node "app".
// Values keep their type; reading one as another type is an error.
class StateLeaf {
public:
    template <class T>
    bool TryGet(std::string_view valueName, T& value) const {
        const std::any* stored = Find(valueName);
        value = stored ? std::any_cast<T>(*stored) : T();
        return stored != nullptr;
    }
    // An empty value when there is none.
    template <class T>
    T Get(std::string_view valueName) const {
        T value{};
        TryGet(valueName, value);
        return value;
    }
    void Set(std::string_view valueName, std::any value);
    // Takes the node of the same name along.
    void Remove(std::string_view valueName);

private:
    const std::any* Find(std::string_view valueName) const;
    // The node that holds the path's last name, which is what is left of the path.
    const StateLeaf* Walk(std::string_view& path) const;

    std::map<std::string, std::any, std::less<>> values;
    std::map<std::string, StateLeaf, std::less<>> leaves;
};

// The state and those who listen to its values.
class DataState {
public:
    // Gets the old value and the new one.
    using UpdateCallback = Engine::Action<const std::any&, const std::any&>;

    template <class T>
    void Set(std::string_view valueName, T value) {
        const std::any oldValue = leaf.Get<T>(valueName);
        const std::any newValue = std::move(value);
        leaf.Set(valueName, newValue);
        Tell(valueName, oldValue, newValue);
    }
    template <class T>
    bool TryGet(std::string_view valueName, T& value) const {
        return leaf.TryGet(valueName, value);
    }
    template <class T>
    T Get(std::string_view valueName) const {
        return leaf.Get<T>(valueName);
    }
    // Tells nobody.
    void Remove(std::string_view valueName) { leaf.Remove(valueName); }

    // To exactly this value, in the current group.
    void AddListener(std::string valueName, UpdateCallback callback);
    // Listeners added from now on belong to the group.
    void Listen(std::string groupName) { currentGroup = std::move(groupName); }
    void Stop(std::string_view groupName);

private:
    struct StateListener {
        std::string GroupName;
        std::string ListenValue;
        DataState::UpdateCallback UpdateCallback;
    };

    void Tell(std::string_view valueName, const std::any& oldValue, const std::any& newValue) const;

    std::vector<StateListener> listeners;
    StateLeaf leaf;
    std::string currentGroup = "default";
};

}  // namespace Modules::UiKit
