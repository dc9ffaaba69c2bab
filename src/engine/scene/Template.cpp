#include "engine/scene/Template.h"

#include <unordered_map>

#include "engine/base/FieldCopy.h"

namespace Engine {

// Copies a tree of nodes in two passes: first all objects, then their fields, since any may refer to any.
class TreeCopier {
public:
    // The copy belongs nowhere yet and has not run.
    Node& Copy(const Node& source) {
        Node& root = CopyObjects(source, nullptr);
        CopyFields(source);
        return root;
    }
    // The placing runs before the copy wakes, so that its first callbacks see the right place.
    template <class F = void (*)()>
    static Node& Place(Node& copy, Node* parent, F&& place = [] {}) {
        copy.Attach(parent);
        place();
        copy.RefreshActive();
        copy.TellHierarchyChanged();
        return copy;
    }

private:
    Node& CopyObjects(const Node& from, Node* parent) {
        Node& to = *new Node(from.name);
        to.layer = from.layer;
        to.isActiveSelf = from.isActiveSelf;
        to.localPosition = from.localPosition;  // a driver places the copy anew
        to.localRotation = from.localRotation;
        to.localScale = from.localScale;
        copies[&from] = &to;
        for (const auto& component : from.components) {
            if (component->isDestroying) continue;
            std::unique_ptr<Component> copy = component->traits->make();
            copy->isEnabled = component->isEnabled;
            copy->owner = &to;
            copies[component.get()] = copy.get();
            to.components.push_back(std::move(copy));
            to.components.back()->OnAttached();
        }
        if (parent) to.Attach(parent);
        for (const Node* child : from.Children()) CopyObjects(*child, &to);
        return to;
    }

    void CopyFields(const Node& from) {
        // References inside the tree lead to the copies; all others stay.
        const FieldTape::Remap remap = [this](Object* target) {
            const auto copy = copies.find(target);
            return copy == copies.end() ? target : copy->second;
        };
        for (const auto& component : from.components) {
            const auto copy = copies.find(component.get());
            if (copy == copies.end()) continue;
            tape.Record(*component);
            tape.Play(static_cast<Component&>(*copy->second), remap);
        }
        for (const Node* child : from.Children()) CopyFields(*child);
    }

    std::unordered_map<const Object*, Object*> copies;
    FieldTape tape;
};

Node& Instantiate(const Node& source, Node* parent) { return TreeCopier::Place(TreeCopier().Copy(source), parent); }

Node& Instantiate(const Node& source, Vector3 position, Quaternion rotation, Node* parent) {
    Node& copy = TreeCopier().Copy(source);
    return TreeCopier::Place(copy, parent, [&] {
        copy.SetRotation(rotation);
        copy.SetPosition(position);
    });
}

}  // namespace Engine
