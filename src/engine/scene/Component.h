#pragma once

#include <string>

#include "engine/base/Classes.h"
#include "engine/base/Fields.h"
#include "engine/base/Listening.h"
#include "engine/scene/Routine.h"

namespace Engine {

class Node;
struct ComponentTraits;

// A part of a node. Derived classes override the callbacks they need; only those are called each frame.
//
// Callbacks come in this order: OnCreated (once, when its node is first active), OnEnabled, OnStart (once, before the
// first frame), OnUpdate, OnFixedUpdate and OnLateUpdate while enabled, OnDisabled, OnDestroyed. The first two run
// inside the call that makes or activates the node. An error in one is logged and ends that callback only.
class Component : public Object {
public:
    using ClassBase = Component;

    ~Component() override;

    Node& Owner() const { return *owner; }
    const std::string& Name() const;

    // Its own switch; a disabled component gets no frame callbacks and no UI events.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    // Enabled, on an active node, and created.
    bool IsRunning() const { return isRunning; }

    // The first component of the type on the same node, or nothing.
    template <class T>
    T* Get() const;

    // Runs until its first wait at once. Stops with the node's deactivation.
    RoutineHandle StartRoutine(Routine routine);
    void StopRoutines();

    // Removes this component alone at the end of the frame, or at once.
    void Destroy();
    void DestroyNow();
    bool IsDestroying() const { return isDestroying; }

    // What is authored, saved with a template and copied with the node.
    virtual void Fields(FieldVisitor&) {}

    // It came to its node; runs also in templates and on inactive nodes, before the fields are read.
    virtual void OnAttached() {}
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnFixedUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    // Its node got or lost a child, or came under another parent.
    virtual void OnHierarchyChanged() {}

protected:
    Component() = default;

    // Ends before OnDisabled.
    Listening listening;

private:
    friend class Node;
    friend class Scene;
    friend class TreeCopier;
    friend struct ClassFactory<Component>;

    // Brings the running state in line with the node and the switch.
    void Refresh();
    // Runs the last callbacks.
    void End();

    Node* owner = nullptr;
    const ComponentTraits* traits = nullptr;
    bool isEnabled = true;
    bool isCreated = false;
    bool isStarted = false;
    bool isRunning = false;
    bool isDestroying = false;
    bool isEnded = false;
};

// Which callbacks a class overrides, and how to make one.
struct ComponentTraits {
    std::unique_ptr<Component> (*make)();
    bool hasStart;
    bool hasUpdate;
    bool hasFixedUpdate;
    bool hasLateUpdate;
};

template <>
struct ClassFactory<Component> {
    template <class T>
    static std::unique_ptr<Component> Make() {
        auto component = std::make_unique<T>();
        component->traits = &Traits<T>();
        return component;
    }
    template <class T>
    static const ComponentTraits& Traits() {
        using Callback = void (Component::*)();
        static const ComponentTraits traits{&Make<T>, !std::is_same_v<decltype(&T::OnStart), Callback>,
                                            !std::is_same_v<decltype(&T::OnUpdate), Callback>,
                                            !std::is_same_v<decltype(&T::OnFixedUpdate), Callback>,
                                            !std::is_same_v<decltype(&T::OnLateUpdate), Callback>};
        return traits;
    }
};

// The registration line of a component that content may name:
//     static const ComponentClass<Coin> coin("Coin");
template <class T>
using ComponentClass = ClassEntry<Component, T>;

}  // namespace Engine

#include "engine/scene/Node.h"
