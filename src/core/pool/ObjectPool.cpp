#include "core/pool/ObjectPool.h"

namespace Modules::General::Obsolete {

static const Engine::ComponentClass<ObjectPool> objectPool("ObjectPool");
static const Engine::ComponentClass<PoolableObjectInfo> poolableObjectInfo("PoolableObjectInfo");
static const Engine::ComponentClass<PoolManager> poolManager("Obsolete.PoolManager");

void ObjectPool::Setup(Engine::Node* template_, bool mayExtend) {
    blueprint = template_;
    autoExtend = mayExtend;
}

void ObjectPool::Fields(Engine::FieldVisitor& visit) { FIELDS(blueprint, preInstantiateCount, autoExtend); }

void ObjectPool::OnStart() {
    for (int i = 0; i < preInstantiateCount; ++i) Push(CreateNewObject());
}

Engine::Node& ObjectPool::CreateNewObject() {
    if (!blueprint) throw Foundation::InvalidOperation("Missing blueprint in pool : " + Name());
    Engine::Node& made = Engine::Instantiate(*blueprint);
    made.SetName(blueprint->Name());
    made.GetOrAdd<PoolableObjectInfo>().poolReference = this;
    return made;
}

void ObjectPool::Push(Engine::Node& go) {
    if (auto* info = go.Get<PoolableObjectInfo>()) info->inPool = true;
    idle.Add(go);
    for (IPoolCallback* callback : go.GetAllBelow<IPoolCallback>()) callback->OnReturnToPool();
    for (IPoolCallback* callback : go.GetAll<IPoolCallback>()) callback->OnPush();
    go.SetPosition(GO_POOL_POSITION);
    go.SetParent(&Owner());
    go.SetActive(false);
}

Engine::Node* ObjectPool::Pop(const std::function<void(Engine::Node&)>& preAction) {
    Engine::Node* popped = idle.TakeLatest();
    if (!popped && autoExtend) popped = &CreateNewObject();
    if (!popped) return nullptr;
    popped->SetActive(true);
    if (auto* info = popped->Get<PoolableObjectInfo>()) info->inPool = false;
    if (preAction) preAction(*popped);
    for (IPoolCallback* callback : popped->GetAllBelow<IPoolCallback>()) callback->OnCreateFromPool();
    for (IPoolCallback* callback : popped->GetAll<IPoolCallback>()) callback->OnPop();
    return popped;
}

void PoolableObjectInfo::ReturnToPool() {
    if (poolReference && !inPool) poolReference->Push(Owner());
}

PoolManager& PoolManager::Instance() {
    PoolManager* present = InstanceIfExist();
    return present ? *present : Engine::Node::Create("PoolManager").Add<PoolManager>();
}

void PoolManager::OnCreated() {
    SingletonSceneActor::OnCreated();
    for (ObjectPool* pool : Owner().GetAllBelow<ObjectPool>(true)) {
        if (!pool->Blueprint()) {
            CustomDebug::LogError("Missing blueprint in pool : " + pool->Name());
        } else if (!poolMap.emplace(pool->Blueprint()->InstanceId(), pool).second) {
            CustomDebug::LogError("Duplicate : " + pool->Blueprint()->Name());
        }
    }
}

ObjectPool* PoolManager::FindPool(const Engine::Node& blueprint) const {
    const auto found = poolMap.find(blueprint.InstanceId());
    return found == poolMap.end() ? nullptr : found->second.Get();
}

ObjectPool& PoolManager::PoolForObject(Engine::Node& blueprint) {
    if (ObjectPool* known = FindPool(blueprint)) return *known;
    auto& pool = Engine::Node::Create(blueprint.Name() + "Pool", &Owner()).Add<ObjectPool>();
    pool.Setup(&blueprint, true);
    poolMap[blueprint.InstanceId()] = &pool;
    return pool;
}

void PoolManager::RemoveObjectPool(const ObjectPool& pool) {
    std::erase_if(poolMap, [&pool](const auto& entry) { return entry.second == &pool; });
}

Engine::Node& ObjectPoolHelper::Clone(Engine::Node& template_, bool autocreatepool,
                                      const std::function<void(Engine::Node&)>& preAction) {
    auto* info = template_.Get<PoolableObjectInfo>();
    if (info && !info->poolReference) info->poolReference = &PoolManager::Instance().PoolForObject(template_);
    ObjectPool* pool = info             ? info->poolReference.Get()
                       : autocreatepool ? &PoolManager::Instance().PoolForObject(template_)
                                        : nullptr;
    if (Engine::Node* popped = pool ? pool->Pop(preAction) : nullptr) return *popped;
    Engine::Node& fresh = Engine::Instantiate(template_);
    fresh.SetName(template_.Name());
    return fresh;
}

void ObjectPoolHelper::ReturnToPool(Engine::Node& go) {
    if (auto* info = go.Get<PoolableObjectInfo>()) {
        info->ReturnToPool();
    } else {
        go.Destroy();
    }
}

}  // namespace Modules::General::Obsolete
