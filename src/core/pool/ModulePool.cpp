#include "core/pool/ModulePool.h"

namespace Modules::General::Pool {

Engine::Node* Pool::TakeSceneNode(const Engine::Node* blueprint) {
    if (!blueprint) return nullptr;
    Engine::Node* target = idle[blueprint->InstanceId()].TakeOldest();
    if (!target) {
        target = &Engine::Instantiate(*blueprint);
        ++createdCount;
    }
    units[target->InstanceId()] = {blueprint->InstanceId(), PoolUnitStateType::Work};
    target->SetParent(&poolManager.WorkAnchor());
    return target;
}

bool Pool::Restore(Engine::Node* target) {
    const auto found = target ? units.find(target->InstanceId()) : units.end();
    if (found == units.end()) return false;
    Unit& unit = found->second;
    if (unit.state != PoolUnitStateType::Work) return true;
    unit.state = PoolUnitStateType::Idle;
    idle[unit.blueprintId].Add(*target);
    for (IPoolRestorable* restorable : target->GetAll<IPoolRestorable>()) restorable->Restore();
    target->SetParent(&poolManager.IdleAnchor());
    return true;
}

PoolManager& PoolManager::Instance() {
    static PoolManager& instance = *new PoolManager;
    return instance;
}

PoolManager::PoolManager() {
    Engine::Node& root = Engine::Node::Create("PoolManager");
    root.KeepAlive();
    workAnchor = &Engine::Node::Create("Work", &root);
    idleAnchor = &Engine::Node::Create("Idle", &root);
    idleAnchor->SetActive(false);
}

Pool& PoolManager::MakePool(const std::string& name) {
    auto& pool = pools[name];
    if (!pool) pool = std::make_unique<Pool>(*this);
    return *pool;
}

}  // namespace Modules::General::Pool
