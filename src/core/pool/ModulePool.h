#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "core/pool/IdleInstances.h"
#include "engine/scene/Template.h"

// The pools of the shared modules: they move what they lend between a "Work" and an inactive "Idle" node.
namespace Modules::General::Pool {

// A component that is put in order when its node comes back.
class IPoolRestorable {
public:
    virtual ~IPoolRestorable() = default;
    virtual void Restore() = 0;
};

// Declared for modules that prepare themselves; no pool calls it.
class IPoolRespawnable {
public:
    virtual ~IPoolRespawnable() = default;
    virtual void Respawn() = 0;
};

enum class PoolUnitStateType { None = 0, Idle = 1, Work = 2 };
ENUM_NAMES(PoolUnitStateType, None, Idle, Work)

class PoolManager;

// One named pool of copies of any templates.
class Pool {
public:
    explicit Pool(PoolManager& poolManager) : poolManager(poolManager) {}

    // The copy that has been idle longest, or a new one; below the working node. Nothing for a missing template.
    Engine::Node* TakeSceneNode(const Engine::Node* blueprint);
    // False when the pool never made it. One that is idle already stays as it is.
    bool Restore(Engine::Node* target);
    // All that were ever made.
    int CreatedCount() const { return createdCount; }

private:
    struct Unit {
        uint64_t blueprintId;
        PoolUnitStateType state;
    };

    PoolManager& poolManager;
    std::unordered_map<uint64_t, Trazzle::Pool::IdleInstances<Engine::Node>> idle;  // by template
    std::unordered_map<uint64_t, Unit> units;                                       // by copy
    int createdCount = 0;
};

class PoolManager {
public:
    static PoolManager& Instance();

    Pool& DefaultPool() { return MakePool("Pool"); }
    // The pool of that name, made on first use.
    Pool& MakePool(const std::string& name);
    Engine::Node& WorkAnchor() const { return *workAnchor; }
    Engine::Node& IdleAnchor() const { return *idleAnchor; }

private:
    PoolManager();

    std::unordered_map<std::string, std::unique_ptr<Pool>> pools;
    Engine::Ref<Engine::Node> workAnchor;
    Engine::Ref<Engine::Node> idleAnchor;
};

}  // namespace Modules::General::Pool
