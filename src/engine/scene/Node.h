#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/scene/Component.h"

namespace Engine {

// Places a node by other rules than its own numbers, as rectangles in a canvas do.
class TransformDriver {
public:
    virtual ~TransformDriver() = default;
    // Called before the node's position is read.
    virtual void Settle() = 0;
    // Called after somebody wrote the local position.
    virtual void PositionWritten(Vector3 localPosition) = 0;
    // The node came under another parent.
    virtual void ParentChanged() = 0;
};

// An object in the scene, with a place, children and components.
class Node final : public Object {
public:
    // The new node is active and the last child of its parent, or a root of the scene.
    static Node& Create(std::string name = "", Node* parent = nullptr);
    // A node outside the scene: it and everything below it never run. For templates.
    static std::unique_ptr<Node> CreatePrototype(std::string name);
    ~Node() override;

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    int Layer() const { return layer; }
    void SetLayer(int value) { layer = value; }
    void SetLayerOfTree(int value);
    bool IsPrototype() const;

    // Its own switch, and the answer that also asks every parent. Switching runs all callbacks below before it returns.
    bool IsActiveSelf() const { return isActiveSelf; }
    bool IsActive() const { return isActive; }
    void SetActive(bool value);

    Node* Parent() const { return parent; }
    Node& Root();
    // Nothing makes it a root of the scene. The place in the world is kept, or else the local numbers are.
    void SetParent(Node* value, bool keepsWorldPlace = true);
    bool IsBelow(const Node& other) const;
    // Children marked for destruction are not counted any more.
    size_t ChildCount() const { return liveChildren; }
    Node& Child(size_t index) const { return *children.at(index); }
    std::span<Node* const> Children() const { return {children.data(), liveChildren}; }
    // By slashes: "Body/Head". Nothing when there is none.
    Node* Find(std::string_view path) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MakeFirstSibling() { SetSiblingIndex(0); }
    void MakeLastSibling() { SetSiblingIndex(INT32_MAX); }
    // A root with this mark survives the clearing of the scene, with all below it.
    void KeepAlive() { isKeptAlive = true; }
    bool IsKeptAlive() const { return isKeptAlive; }

    // The component's creation callbacks run before this returns, when the node is active.
    template <class T>
    T& Add() {
        return static_cast<T&>(Add(ClassFactory<Component>::Make<T>()));
    }
    Component& Add(std::unique_ptr<Component> component);
    std::span<const std::unique_ptr<Component>> Components() const { return components; }

    // The first component of a class or interface on this node, in their order; nothing when there is none.
    template <class T>
    T* Get() const {
        for (const auto& component : components) {
            if (T* found = As<T>(*component); found && !component->IsDestroying()) return found;
        }
        return nullptr;
    }
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> all;
        Collect(all);
        return all;
    }
    // Depth first, this node included.
    template <class T>
    T* GetBelow(bool withInactive = false) const {
        if (!withInactive && !isActive && !IsPrototype()) return nullptr;
        if (T* found = Get<T>()) return found;
        for (Node* child : Children()) {
            if (T* found = child->GetBelow<T>(withInactive)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllBelow(bool withInactive = false) const {
        std::vector<T*> all;
        CollectBelow(all, withInactive);
        return all;
    }
    // The nearest one on this node or above it.
    template <class T>
    T* GetAbove() const {
        for (const Node* node = this; node; node = node->parent) {
            if (T* found = node->Get<T>()) return found;
        }
        return nullptr;
    }

    Vector3 LocalPosition() const;
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalScale() const { return localScale; }
    Vector3 LocalEuler() const { return localRotation.EulerAngles(); }
    void SetLocalPosition(Vector3 value);
    void SetLocalRotation(Quaternion value);
    void SetLocalScale(Vector3 value);
    void SetLocalEuler(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }

    const Matrix& World() const;
    Vector3 Position() const { return World().origin; }
    Quaternion Rotation() const;
    Vector3 Euler() const { return Rotation().EulerAngles(); }
    Vector3 WorldScale() const;
    void SetPosition(Vector3 value);
    void SetRotation(Quaternion value);
    void SetEuler(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }
    Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
    Vector3 Up() const { return Rotation() * Vector3(0, 1, 0); }
    Vector3 Forward() const { return Rotation() * Vector3(0, 0, 1); }
    Vector3 ToWorld(Vector3 localPoint) const { return World().Point(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return World().Inverse().Point(worldPoint); }
    // Grows whenever World() has changed; cheap to compare.
    uint32_t WorldVersion() const {
        World();
        return worldVersion;
    }

    void SetDriver(TransformDriver* value) { driver = value; }
    // For the driver: places the node without telling the driver. z stays.
    void PlaceByDriver(Vector2 localPosition);

    // Takes effect after the frame's updates, or after so many scaled seconds; until then the node is whole.
    void Destroy(float delay = 0);
    // Callbacks run and references read as missing before this returns.
    void DestroyNow();
    bool IsDestroying() const;

    size_t PartCount() const override { return components.size(); }
    Object* Part(size_t index) const override { return components[index].get(); }

private:
    friend class Component;
    friend class Scene;
    friend class TreeCopier;

    explicit Node(std::string name);

    // A class that nothing derives from is known by its traits, which is much faster than a cast.
    template <class T>
    static T* As(Component& component) {
        if constexpr (std::is_final_v<T> && std::is_base_of_v<Component, T>) {
            return component.traits == &ClassFactory<Component>::Traits<T>() ? static_cast<T*>(&component) : nullptr;
        } else {
            return dynamic_cast<T*>(&component);
        }
    }
    template <class T>
    void Collect(std::vector<T*>& all) const {
        for (const auto& component : components) {
            if (T* found = As<T>(*component); found && !component->IsDestroying()) all.push_back(found);
        }
    }
    template <class T>
    void CollectBelow(std::vector<T*>& all, bool withInactive) const {
        if (!withInactive && !isActive && !IsPrototype()) return;
        Collect(all);
        for (Node* child : Children()) child->CollectBelow(all, withInactive);
    }

    std::vector<Node*>& Siblings();
    size_t& LiveSiblings();
    void Attach(Node* newParent);
    void Detach();
    // Sets the active state of this tree and runs the callbacks it brings.
    void RefreshActive();
    void TellHierarchyChanged();
    void MarkMoved();
    void EndTree();

    std::string name;
    int layer = 0;
    Node* parent = nullptr;
    std::vector<Node*> children;
    size_t liveChildren = 0;  // the doomed ones stand behind them
    std::vector<std::unique_ptr<Component>> components;
    TransformDriver* driver = nullptr;

    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale{1, 1, 1};
    mutable Matrix world;
    mutable uint32_t worldVersion = 1;
    mutable bool isWorldStale = true;

    bool isActiveSelf = true;
    bool isActive = false;
    bool isPrototypeRoot = false;
    bool isKeptAlive = false;
    bool isDestroying = false;
    bool isEnded = false;
};

// A node or component of a tree: "" is the root, "Body/Head" a node below it, "Body:SpriteRenderer" a component.
// Nothing when there is none.
Object* FindPart(Node& root, std::string_view path);

template <class T>
T* Component::Get() const {
    return owner->Get<T>();
}

}  // namespace Engine
