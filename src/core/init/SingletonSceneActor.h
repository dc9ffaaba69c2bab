#pragma once

#include "core/ioc/ServiceType.h"
#include "core/store/CustomDebug.h"
#include "engine/scene/Scene.h"

namespace Modules::General {

// The name of a class without its namespaces.
template <class T>
std::string SimpleClassName() {
    const std::string name = Foundation::Ioc::TypeDisplayName<T>();
    return name.substr(name.rfind('.') + 1);
}

// The node below which singletons are made on demand; it survives scene loads.
Engine::Node& AutocreateRoot();

// Keeps track of the one live component of a class.
template <class T>
class KilnSingleton {
public:
    static T* GetSingleton(bool autoCreate) {
        if (instanceT || !autoCreate || destroySingletonCalled) return instanceT.Get();
        Engine::Node& node = Engine::Node::Create(SimpleClassName<T>(), &AutocreateRoot());
        node.Add<T>();
        CustomDebug::LogWarning("Create singleton : " + SimpleClassName<T>());
        instanceT = node.Get<T>();
        return instanceT.Get();
    }
    static bool HasFoundInstance() { return static_cast<bool>(instanceT); }

    static void Awake(T* component) {
        if (++globalInstanceCount > 1) {
            CustomDebug::LogWarning("More than one awake of SingletonSceneActor " + SimpleClassName<T>());
        } else {
            instanceT = component;
        }
    }
    static void Destroyed() {
        if (globalInstanceCount < 1) {
            CustomDebug::LogWarning("More than one destroy of SingletonSceneActor " + SimpleClassName<T>());
        } else if (--globalInstanceCount == 0) {
            destroySingletonCalled = true;
            instanceT = nullptr;
        }
    }

private:
    static inline Engine::Ref<T> instanceT;
    static inline int globalInstanceCount = 0;
    // Once the last one is gone, none is made on demand any more.
    static inline bool destroySingletonCalled = false;
};

// Base of the scene's managers: the first one that wakes is the instance, and one is made when there is none.
// Classes with callbacks of their own call these first.
template <class T>
class SingletonSceneActor : public Engine::Component {
public:
    // Nothing only while the program shuts down.
    static T* Instance() { return KilnSingleton<T>::GetSingleton(true); }
    static T* InstanceIfExist() { return KilnSingleton<T>::GetSingleton(false); }
    static bool HasFoundInstance() { return KilnSingleton<T>::HasFoundInstance(); }

    virtual bool IsSingletonObject() const { return true; }

    void OnCreated() override {
        if (IsSingletonObject()) KilnSingleton<T>::Awake(static_cast<T*>(this));
    }
    void OnDestroyed() override {
        if (IsSingletonObject()) KilnSingleton<T>::Destroyed();
    }
};

}  // namespace Modules::General
