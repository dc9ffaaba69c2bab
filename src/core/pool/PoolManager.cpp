#include "core/pool/PoolManager.h"

#include <algorithm>

#include "engine/base/Clock.h"

namespace Trazzle::Pool {

static const Engine::ComponentClass<PoolManager> poolManager("PoolManager");

IPoolManager& PoolManager::Instance() {
    struct NoPools final : IPoolManager {
        ComponentPool* GetComponentPool(Engine::Component*, bool, int) override { return nullptr; }
    };
    static NoPools noPools;
    PoolManager* manager = SingletonSceneActor::Instance();
    return manager ? static_cast<IPoolManager&>(*manager) : noPools;
}

void PoolManager::Log(std::string_view message) {
    const PoolManager* manager = InstanceIfExist();
    if (manager && manager->isDebuggingMode) Modules::General::CustomDebug::Log(message);
}

ComponentPool* PoolManager::GetComponentPool(Engine::Component* blueprint, bool autoCreate, int preInstantiateCount) {
    if (!blueprint) {
        Log("Blueprint is NULL.");
        return nullptr;
    }
    for (const auto& pool : componentPool) {
        if (pool->CanHandle(blueprint)) return pool.get();
    }
    return autoCreate ? &CreateComponentPool(*blueprint, preInstantiateCount) : nullptr;
}

ComponentPool& PoolManager::CreateComponentPool(Engine::Component& blueprint, int count) {
    Engine::Node& anchor = Engine::Node::Create(blueprint.Name(), &Owner());
    anchor.SetPosition(PoolPosition);
    componentPool.push_back(std::make_unique<ComponentPool>(blueprint, PoolData{&anchor, count, true}));
    ComponentPool& pool = *componentPool.back();
    pool.Initialize();
    return pool;
}

void PoolManager::AddComponent(std::unique_ptr<PoolManagerComponentTemplate> component) {
    components.push_back(std::move(component));
}

void PoolManager::OnStart() {
    for (const auto& component : components) component->Initialize(*this);
}

void PoolManager::OnUpdate() {
    for (const auto& component : components) {
        if (auto* updatable = dynamic_cast<IUpdatable*>(component.get()))
            updatable->CustomUpdate(Engine::Clock::DeltaTime());
    }
}

void PoolManager::SortAnchors() {
    std::vector<const ComponentPool*> order;
    for (const auto& pool : componentPool) order.push_back(pool.get());
    std::stable_sort(order.begin(), order.end(), [](const auto* a, const auto* b) { return a->Count() > b->Count(); });
    for (size_t i = 0; i < order.size(); ++i) order[i]->Data().RootTransform->SetSiblingIndex(static_cast<int>(i));
}

void PoolManagerComponentLifeTime::Initialize(PoolManager& manager) {
    PoolManagerComponentTemplate::Initialize(manager);
    for (const auto& pool : manager.Pools()) pool->OnSomething.Add(this, &PoolManagerComponentLifeTime::Refresh);
}

void PoolManagerComponentLifeTime::CustomUpdate(float deltaTime) {
    if (initialTime > watchedTime) {
        watchedTime += deltaTime;
        return;
    }
    watchedTime = 0;
    for (const auto& pool : poolManager->Pools()) pool->RemoveFirst();
}

void PoolManagerComponentSorter::CustomUpdate(float deltaTime) {
    if (watchedTime < initialTime) {
        watchedTime += deltaTime;
        return;
    }
    watchedTime = 0;
    poolManager->SortAnchors();
}

}  // namespace Trazzle::Pool
