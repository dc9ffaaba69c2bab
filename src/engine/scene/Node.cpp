#include "engine/scene/Node.h"

#include <algorithm>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneState.h"

namespace Engine {

Node::Node(std::string name) : name(std::move(name)) {}

Node& Node::Create(std::string name, Node* parent) {
    Node& node = *new Node(std::move(name));
    node.Attach(parent);
    node.RefreshActive();
    node.TellHierarchyChanged();
    return node;
}

std::unique_ptr<Node> Node::CreatePrototype(std::string name) {
    std::unique_ptr<Node> node(new Node(std::move(name)));
    node->isPrototypeRoot = true;
    return node;
}

Node::~Node() {
    for (Node* child : children) delete child;
}

bool Node::IsPrototype() const {
    const Node* top = this;
    while (top->parent) top = top->parent;
    return top->isPrototypeRoot;
}

void Node::SetLayerOfTree(int value) {
    layer = value;
    for (Node* child : children) child->SetLayerOfTree(value);
}

Node& Node::Root() {
    Node* top = this;
    while (top->parent) top = top->parent;
    return *top;
}

bool Node::IsBelow(const Node& other) const {
    for (const Node* node = this; node; node = node->parent) {
        if (node == &other) return true;
    }
    return false;
}

Node* Node::Find(std::string_view path) const {
    const size_t slash = std::min(path.find('/'), path.size());
    const std::string_view first = path.substr(0, slash);
    for (Node* child : Children()) {
        if (child->name != first) continue;
        if (slash == path.size()) return child;
        if (Node* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

Object* FindPart(Node& root, std::string_view path) {
    const size_t colon = std::min(path.find(':'), path.size());
    Node* node = colon == 0 ? &root : root.Find(path.substr(0, colon));
    if (!node || colon == path.size()) return node;
    for (const auto& component : node->Components()) {
        if (Classes<Component>::NameOf(*component) == path.substr(colon + 1)) return component.get();
    }
    return nullptr;
}

// Hierarchy

std::vector<Node*>& Node::Siblings() { return parent ? parent->children : Scene::Get().roots; }
size_t& Node::LiveSiblings() { return parent ? parent->liveChildren : Scene::Get().liveRoots; }

void Node::Attach(Node* newParent) {
    parent = newParent;
    auto& siblings = Siblings();
    if (isDestroying) {
        siblings.push_back(this);
    } else {
        siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(LiveSiblings()++), this);
    }
    MarkMoved();
    if (driver) driver->ParentChanged();
}

void Node::Detach() {
    if (isPrototypeRoot) return;
    auto& siblings = Siblings();
    const auto place = std::find(siblings.begin(), siblings.end(), this);
    if (place == siblings.end()) return;
    if (static_cast<size_t>(place - siblings.begin()) < LiveSiblings()) --LiveSiblings();
    siblings.erase(place);
}

void Node::SetParent(Node* value, bool keepsWorldPlace) {
    if (value == parent) return;
    if (value && value->IsBelow(*this)) {
        Log::Error("A node cannot come under itself: " + name);
        return;
    }
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = WorldScale();
    Node* former = parent;
    Detach();
    Attach(value);
    if (keepsWorldPlace) {
        const auto divided = [](float a, float b) { return b == 0 ? 0 : a / b; };
        const Vector3 outer = parent ? parent->WorldScale() : Vector3(1, 1, 1);
        localScale = {divided(scale.x, outer.x), divided(scale.y, outer.y), divided(scale.z, outer.z)};
        SetRotation(rotation);
        SetPosition(position);
    }
    RefreshActive();
    if (former) former->TellHierarchyChanged();
    TellHierarchyChanged();
}

int Node::SiblingIndex() const {
    const auto& siblings = const_cast<Node*>(this)->Siblings();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Node::SetSiblingIndex(int index) {
    if (isDestroying || isPrototypeRoot) return;
    auto& siblings = Siblings();
    const auto from = siblings.begin() + SiblingIndex();
    const auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(LiveSiblings()) - 1);
    if (from == to) return;
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    TellHierarchyChanged();
}

void Node::TellHierarchyChanged() {
    const auto tell = [](Node& node) {
        for (size_t i = 0; i < node.components.size(); ++i) {
            Component& component = *node.components[i];
            if (component.isCreated) Guarded("OnHierarchyChanged", [&] { component.OnHierarchyChanged(); });
        }
    };
    tell(*this);
    if (parent) tell(*parent);
}

// Activity

void Node::SetActive(bool value) {
    if (value == isActiveSelf) return;
    isActiveSelf = value;
    RefreshActive();
}

void Node::RefreshActive() {
    const bool shouldBeActive = isActiveSelf && !isEnded && (parent ? parent->isActive : !isPrototypeRoot);
    if (shouldBeActive == isActive) return;
    isActive = shouldBeActive;
    // Callbacks may switch, move or end anything, this node included; what they changed is already in line.
    for (size_t i = 0; i < components.size() && isActive == shouldBeActive; ++i) {
        Component& component = *components[i];
        component.Refresh();
        if (!shouldBeActive) component.StopRoutines();
    }
    if (liveChildren == 0 && children.empty()) return;
    const std::vector<Ref<Node>> snapshot(children.begin(), children.end());
    for (const Ref<Node>& child : snapshot) {
        if (isActive != shouldBeActive) return;
        if (child && child->parent == this) child->RefreshActive();
    }
}

Component& Node::Add(std::unique_ptr<Component> component) {
    Component& added = *component;
    added.owner = this;
    components.push_back(std::move(component));
    added.OnAttached();
    if (isActive) added.Refresh();
    return added;
}

// Place

void Node::MarkMoved() {
    if (isWorldStale) return;
    isWorldStale = true;
    for (Node* child : children) child->MarkMoved();
}

Vector3 Node::LocalPosition() const {
    if (driver) driver->Settle();
    return localPosition;
}

void Node::SetLocalPosition(Vector3 value) {
    if (value == localPosition && !driver) return;
    localPosition = value;
    MarkMoved();
    if (driver) driver->PositionWritten(value);
}

void Node::PlaceByDriver(Vector2 value) {
    if (value.x == localPosition.x && value.y == localPosition.y) return;
    localPosition = {value.x, value.y, localPosition.z};
    MarkMoved();
}

void Node::SetLocalRotation(Quaternion value) {
    value = value.Normalized();
    if (value == localRotation) return;
    localRotation = value;
    MarkMoved();
}

void Node::SetLocalScale(Vector3 value) {
    if (value == localScale) return;
    localScale = value;
    MarkMoved();
}

const Matrix& Node::World() const {
    if (!isWorldStale) {  // mostly; only a driver above could still move it
        const Node* driven = this;
        while (driven && !driven->driver) driven = driven->parent;
        if (!driven) return world;
    }
    if (driver) driver->Settle();
    if (parent) parent->World();
    if (!isWorldStale) return world;
    const Matrix local = Matrix::Compose(localPosition, localRotation, localScale);
    world = parent ? parent->world * local : local;
    isWorldStale = false;
    ++worldVersion;
    return world;
}

Quaternion Node::Rotation() const { return parent ? parent->Rotation() * localRotation : localRotation; }

Vector3 Node::WorldScale() const {
    const Matrix& matrix = World();
    const Quaternion rotation = Rotation();
    return {Dot(rotation * Vector3(1, 0, 0), matrix.right), Dot(rotation * Vector3(0, 1, 0), matrix.up),
            Dot(rotation * Vector3(0, 0, 1), matrix.forward)};
}

void Node::SetPosition(Vector3 value) { SetLocalPosition(parent ? parent->ToLocal(value) : value); }

void Node::SetRotation(Quaternion value) { SetLocalRotation(parent ? parent->Rotation().Inverse() * value : value); }

// End

bool Node::IsDestroying() const {
    for (const Node* node = this; node; node = node->parent) {
        if (node->isDestroying) return true;
    }
    return false;
}

void Node::Destroy(float delay) {
    if (isDestroying) return;
    if (delay > 0) {
        Scene::Get().doomedLater.push_back({this, Clock::Time() + delay});
        return;
    }
    Detach();
    isDestroying = true;
    Siblings().push_back(this);  // behind the live ones, who close the gap
    Scene::Get().doomed.push_back(this);
    if (parent) parent->TellHierarchyChanged();
}

void Node::DestroyNow() {
    if (isEnded) return;
    isDestroying = true;
    isEnded = true;
    RefreshActive();
    EndTree();
    Detach();
    if (Node* former = std::exchange(parent, nullptr)) former->TellHierarchyChanged();
    // The memory stays until the end of the frame, since this may run inside a callback of the tree.
    Retire(std::unique_ptr<Node>(this));
}

void Node::EndTree() {
    isEnded = true;
    for (size_t i = 0; i < components.size(); ++i) components[i]->End();
    for (size_t i = 0; i < children.size(); ++i) children[i]->EndTree();
    for (const auto& component : components) component->EndLife();
    EndLife();
}

}  // namespace Engine
