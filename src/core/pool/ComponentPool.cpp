#include "core/pool/ComponentPool.h"

#include "core/pool/PoolManager.h"
#include "engine/scene/Template.h"

namespace Trazzle::Pool {

void ComponentPool::Initialize() {
    for (int i = 0; i < poolData.PreInstantiatedElementsCount; ++i) {
        if (Engine::Component* made = CreateObject()) PushObject(*made, true);
    }
}

Engine::Component* ComponentPool::CreateObject() const {
    return originalBlueprint ? &Engine::Instantiate(*originalBlueprint) : nullptr;
}

void ComponentPool::Push(Engine::Component* poolable) {
    if (!poolable) return PoolManager::Log("Cannot push component. It is NULL.");
    PushObject(*poolable, false);
}

void ComponentPool::PushObject(Engine::Component& poolable, bool isFromPool) {
    const bool wasOut = outOfPool.erase(poolable.InstanceId()) > 0;
    if (wasOut && isFromPool)
        PoolManager::Log("Recently created object is already marked such a one which is out of pool.");
    if (!wasOut && !isFromPool)
        PoolManager::Log("Try push unknwon object. It wasn't in pool and it is not created from pool.");
    if (!idle.Add(poolable)) PoolManager::Log("Try push a object, which is in pool now.");

    Engine::Node& node = poolable.Owner();
    node.SetParent(poolData.RootTransform.Get());
    node.SetLocalPosition({});
    if (originalBlueprint) {  // each change of parents rounds them a little, which would add up from life to life
        node.SetLocalRotation(originalBlueprint->Owner().LocalRotation());
        node.SetLocalScale(originalBlueprint->Owner().LocalScale());
    }
    if (auto* callback = dynamic_cast<IPoolCallback*>(&poolable)) callback->OnPush();
    node.SetActive(false);
    OnSomething.Raise();
}

Engine::Component* ComponentPool::Pop() {
    Engine::Component* popped = idle.TakeLatest();
    if (!popped && poolData.IsAutoExtended) popped = CreateObject();
    if (!popped) {
        PoolManager::Log("Cannot pop object from pool.");
        return nullptr;
    }
    outOfPool.insert(popped->InstanceId());
    popped->Owner().SetParent(nullptr);
    if (auto* callback = dynamic_cast<IPoolCallback*>(popped)) callback->OnPop();
    popped->Owner().SetActive(true);
    OnSomething.Raise();
    return popped;
}

void ComponentPool::RemoveFirst() {
    if (Engine::Component* top = idle.TakeLatest()) top->Owner().Destroy();
}

bool ComponentPool::CanHandle(const Engine::Component* blueprint) const {
    if (!blueprint) {
        PoolManager::Log("Blueprint is NULL.");
        return false;
    }
    return CanHandlePush(blueprint) || CanHandlePop(blueprint) || InPool(blueprint);
}

}  // namespace Trazzle::Pool
