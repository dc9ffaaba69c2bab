#pragma once

#include <unordered_map>

#include "core/assets/AssetLink.h"
#include "core/pool/PoolManager.h"

namespace Trazzle::Pool {

template <class TKey, class TComponent>
class IPoolHelper {
public:
    virtual ~IPoolHelper() = default;
    virtual TComponent* PopObject(const TKey& key) = 0;
    virtual void PushObject(TComponent* component) = 0;
};

// Pools by key: each key has a link to its template, which is loaded on first use.
template <class TKey, class TComponent>
class CommonPoolHelper final : public IPoolHelper<TKey, TComponent> {
public:
    using Links = Engine::OrderedMap<TKey, Modules::General::AssetLink>;

    explicit CommonPoolHelper(Links assets) : assets(std::move(assets)) {}

    TComponent* PopObject(const TKey& key) override {
        Engine::Ref<ComponentPool>& pool = pools[key];
        if (!pool) {
            TComponent* blueprint = FindBlueprint(key);
            if (blueprint) pool = PoolManager::Instance().GetComponentPool(blueprint, true);
        }
        return pool ? dynamic_cast<TComponent*>(pool->Pop()) : nullptr;
    }

    // An instance that no pool knows is destroyed. Either way it is out of the scene at once. A template stays.
    void PushObject(TComponent* component) override {
        ComponentPool* pool = PoolManager::Instance().GetComponentPool(component, false);
        if (!pool) {
            if (!component || component->Owner().IsPrototype()) return;
            component->Owner().SetActive(false);
            component->Owner().Destroy();
        } else if (pool->CanHandlePush(component)) {
            pool->Push(component);
        } else if (pool->InPool(component)) {
            PoolManager::Log(Foundation::Ioc::TypeDisplayName(typeid(*component)) + " already in pool.");
        }
    }

private:
    TComponent* FindBlueprint(const TKey& key) {
        const std::string name = Engine::Format("{0}", key);
        Modules::General::AssetLink* link = assets.Find(key);
        if (!link) return Fail("Cannot find asset. Name = " + name + ".");
        if (!link->GetAsset()) return Fail("Asset with GUID: " + link->AssetGUID() + " was not loaded.");
        TComponent* blueprint = link->template GetAsset<TComponent>();
        return blueprint ? blueprint : Fail("Resource doesn't contain TComponent component. Name = " + name);
    }
    static TComponent* Fail(const std::string& message) {
        PoolManager::Log(message);
        return nullptr;
    }

    Links assets;
    std::unordered_map<TKey, Engine::Ref<ComponentPool>> pools;
};

}  // namespace Trazzle::Pool
