#include "core/pool/ModulePool.h"

namespace Modules::General::Pool {

Engine::Node* Pool::TakeSceneNode(const Engine::Node* blueprint) {
    if (!blueprint) return nullptr;
    auto& waiting = idle[blueprint->InstanceId()];
    Unit* unit = nullptr;
    while (!unit && !waiting.empty()) {
        unit = waiting.front()->target ? waiting.front() : nullptr;  // somebody may have destroyed it
        waiting.erase(waiting.begin());
    }
    if (!unit) {
        Engine::Node& made = Engine::Instantiate(*blueprint);
        auto& place = units[made.InstanceId()];
        place = std::make_unique<Unit>(Unit{&made, blueprint->InstanceId()});
        unit = place.get();
        ++createdCount;
    }
    unit->state = PoolUnitStateType::Work;
    unit->target->SetParent(&poolManager.WorkAnchor());
    return unit->target.Get();
}

bool Pool::Restore(const Engine::Node* target) {
    const auto found = target ? units.find(target->InstanceId()) : units.end();
    if (found == units.end()) return false;
    Unit& unit = *found->second;
    if (unit.state != PoolUnitStateType::Work) return true;
    unit.state = PoolUnitStateType::Idle;
    idle[unit.blueprintId].push_back(&unit);
    for (IPoolRestorable* restorable : unit.target->GetAll<IPoolRestorable>()) restorable->Restore();
    unit.target->SetParent(&poolManager.IdleAnchor());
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
