#pragma once

#include <memory>

#include "engine/scene/Asset.h"
#include "engine/scene/Node.h"

namespace Engine {

// An authored tree of nodes. It never runs itself, but can be looked at before any copy exists.
class Template final : public Asset {
public:
    explicit Template(std::unique_ptr<Node> root) : root(std::move(root)) {}
    Node& Root() const { return *root; }

    // References to the template find its root and the root's components.
    size_t PartCount() const override { return 1 + root->PartCount(); }
    Object* Part(size_t index) const override { return index == 0 ? root.get() : root->Part(index - 1); }

private:
    std::unique_ptr<Node> root;
};

// Copies a node with all below it, from a template or from the scene. References inside the tree point to the copies.
// The copy is the last child of its parent, with the source's local placement, or a root of the scene. It has run its
// creation callbacks when this returns, unless it is inactive.
Node& Instantiate(const Node& source, Node* parent = nullptr);
Node& Instantiate(const Node& source, Vector3 position, Quaternion rotation, Node* parent = nullptr);

// Copies the component's whole node and gives the same component of the copy.
template <class T>
requires std::is_base_of_v<Component, T> T& Instantiate(const T& source, Node* parent = nullptr) {
    size_t place = 0;
    while (source.Owner().Components()[place].get() != static_cast<const Component*>(&source)) ++place;
    return static_cast<T&>(*Instantiate(source.Owner(), parent).Components()[place]);
}

}  // namespace Engine
