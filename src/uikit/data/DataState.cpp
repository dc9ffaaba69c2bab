#include "uikit/data/DataState.h"

namespace Modules::UiKit {

namespace {

// Takes the first name off a path; false for the last one, which stays.
bool TakeNode(std::string_view& path, std::string_view& name) {
    const size_t dot = path.find('.');
    if (dot == std::string_view::npos) return false;
    name = path.substr(0, dot);
    path.remove_prefix(dot + 1);
    return true;
}

}  // namespace

const StateLeaf* StateLeaf::Walk(std::string_view& path) const {
    const StateLeaf* leaf = this;
    for (std::string_view name; TakeNode(path, name);) {
        const auto next = leaf->leaves.find(name);
        if (next == leaf->leaves.end()) return nullptr;
        leaf = &next->second;
    }
    return leaf;
}

const std::any* StateLeaf::Find(std::string_view valueName) const {
    const StateLeaf* leaf = Walk(valueName);
    if (!leaf) return nullptr;
    const auto value = leaf->values.find(valueName);
    return value == leaf->values.end() ? nullptr : &value->second;
}

void StateLeaf::Set(std::string_view valueName, std::any value) {
    StateLeaf* leaf = this;
    for (std::string_view name; TakeNode(valueName, name);) leaf = &leaf->leaves[std::string(name)];
    leaf->values[std::string(valueName)] = std::move(value);
}

void StateLeaf::Remove(std::string_view valueName) {
    StateLeaf* leaf = const_cast<StateLeaf*>(Walk(valueName));
    if (!leaf) return;
    const auto value = leaf->values.find(valueName);
    if (value == leaf->values.end()) return;
    leaf->values.erase(value);
    if (const auto node = leaf->leaves.find(valueName); node != leaf->leaves.end()) leaf->leaves.erase(node);
}

void DataState::AddListener(std::string valueName, DataState::UpdateCallback callback) {
    listeners.push_back({currentGroup, std::move(valueName), std::move(callback)});
}

void DataState::Stop(std::string_view groupName) {
    std::erase_if(listeners, [&](const StateListener& listener) { return listener.GroupName == groupName; });
}

void DataState::Tell(std::string_view valueName, const std::any& oldValue, const std::any& newValue) const {
    Engine::Event<const std::any&, const std::any&> told;  // a callback may change the listeners
    for (const StateListener& listener : listeners) {
        if (listener.ListenValue == valueName) told.Add(listener.UpdateCallback);
    }
    told.Raise(oldValue, newValue);
}

}  // namespace Modules::UiKit
