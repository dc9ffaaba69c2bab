#pragma once

#include <unordered_set>

#include "core/pool/IdleInstances.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Trazzle::Pool {

class IPoolableObject {
public:
    virtual ~IPoolableObject() = default;
    virtual bool InPool() const = 0;
};

// For pooled components that reset themselves.
class IPoolCallback : public IPoolableObject {
public:
    // While the node is still inactive.
    virtual void OnPop() = 0;
    // Before the node is deactivated.
    virtual void OnPush() = 0;
};

struct PoolData {
    Engine::Ref<Engine::Node> RootTransform;  // idle instances wait below it
    int PreInstantiatedElementsCount = 0;
    bool IsAutoExtended = true;
};

// Copies of one template that are lent out and come back.
class ComponentPool final : public Engine::Tracked {
public:
    // After every push, and every pop that gave something.
    Engine::Event<> OnSomething;

    ComponentPool(Engine::Component& originalBlueprint, PoolData poolData)
        : originalBlueprint(&originalBlueprint), poolData(std::move(poolData)) {}

    // Makes the first instances.
    void Initialize();
    // The number of idle instances.
    int Count() const { return idle.Count(); }
    const PoolData& Data() const { return poolData; }

    // An active instance: the one that came back last, or a new one. Nothing only when the pool may not grow.
    Engine::Component* Pop();
    // Takes any instance; an idle one stays in once.
    void Push(Engine::Component* poolable);
    // Destroys the idle instance that came back last.
    void RemoveFirst();

    // Whether it is the template, or an instance that is lent out or idle.
    bool CanHandle(const Engine::Component* blueprint) const;
    bool CanHandlePop(const Engine::Component* poolable) const {
        return poolable && poolable == originalBlueprint.Get();
    }
    bool CanHandlePush(const Engine::Component* poolable) const {
        return poolable && outOfPool.contains(poolable->InstanceId());
    }
    bool InPool(const Engine::Component* poolable) const { return poolable && idle.Contains(*poolable); }

private:
    Engine::Component* CreateObject() const;
    void PushObject(Engine::Component& poolable, bool isFromPool);

    Engine::Ref<Engine::Component> originalBlueprint;
    PoolData poolData;
    IdleInstances<Engine::Component> idle;
    std::unordered_set<uint64_t> outOfPool;
};

}  // namespace Trazzle::Pool
