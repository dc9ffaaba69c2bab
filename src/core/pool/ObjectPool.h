#pragma once

#include <functional>
#include <unordered_map>

#include "core/init/SingletonSceneActor.h"
#include "core/ioc/Errors.h"
#include "core/pool/IdleInstances.h"
#include "engine/scene/Template.h"

// The older pools: one component for each template, and a mark on everything that comes from one.
namespace Modules::General::Obsolete {

// Told to every component that asks, on the object and its active children; the last two on the object alone.
class IPoolCallback {
public:
    virtual ~IPoolCallback() = default;
    virtual void OnCreateFromPool() = 0;
    virtual void OnReturnToPool() = 0;
    virtual void OnPop() = 0;
    virtual void OnPush() = 0;
};

class ObjectPool final : public Engine::Component {
public:
    static constexpr Engine::Vector3 GO_POOL_POSITION{0, 0, -1000};

    // What it makes copies of; it grows when it is empty, unless it may not.
    void Setup(Engine::Node* template_, bool mayExtend);
    const Engine::Node* Blueprint() const { return blueprint.Get(); }
    int GetStackLength() const { return idle.Count(); }

    void Push(Engine::Node& go);
    Engine::Node* Pop(const std::function<void(Engine::Node&)>& preAction = nullptr);
    // One that lies idle, for who wants to get rid of it: nobody is told. Nothing when there is none.
    Engine::Node* PopObjectForUnload() { return idle.TakeLatest(); }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnStart() override;

private:
    Engine::Node& CreateNewObject();

    Engine::Ref<Engine::Node> blueprint;
    int preInstantiateCount = 0;
    bool autoExtend = true;
    Trazzle::Pool::IdleInstances<Engine::Node> idle;
};

// Marks a pooled object.
class PoolableObjectInfo final : public Engine::Component {
public:
    Engine::Ref<ObjectPool> poolReference;
    bool inPool = false;

    // Nothing happens without a pool, or when it is in there already.
    void ReturnToPool();
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(poolReference); }
};

class PoolManager final : public SingletonSceneActor<PoolManager> {
public:
    // A new one when there is none, also after the last one went.
    static PoolManager& Instance();

    ObjectPool* FindPool(const Engine::Node& blueprint) const;
    ObjectPool& PoolForObject(Engine::Node& blueprint);
    void RemoveObjectPool(const ObjectPool& pool);

    void OnCreated() override;

private:
    std::unordered_map<uint64_t, Engine::Ref<ObjectPool>> poolMap;  // by template
};

struct ObjectPoolHelper {
    // From the template's pool; a fresh copy when there is none.
    static Engine::Node& Clone(Engine::Node& template_, bool autocreatepool,
                               const std::function<void(Engine::Node&)>& preAction = nullptr);
    // An object that comes from no pool is destroyed.
    static void ReturnToPool(Engine::Node& go);
};

}  // namespace Modules::General::Obsolete
