#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "core/pool/ComponentPool.h"

namespace Trazzle::Pool {

class IPoolManager {
public:
    virtual ~IPoolManager() = default;
    // The pool that knows the template or instance. Otherwise a new one for it, or nothing.
    virtual ComponentPool* GetComponentPool(Engine::Component* blueprint, bool autoCreate,
                                            int preInstantiateCount = 1) = 0;
};

// Gets the frame time while the manager runs.
class IUpdatable {
public:
    virtual ~IUpdatable() = default;
    virtual void CustomUpdate(float deltaTime) = 0;
};

class PoolManager;

// An addition to the manager, such as one that trims or sorts its pools.
class PoolManagerComponentTemplate : public Engine::Tracked {
public:
    virtual void Initialize(PoolManager& manager) { poolManager = &manager; }

protected:
    Engine::Ref<PoolManager> poolManager;
};

// Owns one pool for each template.
class PoolManager final : public Modules::General::SingletonSceneActor<PoolManager>, public IPoolManager {
public:
    static constexpr Engine::Vector3 PoolPosition{0, -20000, 0};

    // While the program ends the manager may be gone; then this one knows no pool and makes none.
    static IPoolManager& Instance();
    // Written only while the manager is being debugged.
    static void Log(std::string_view message);

    ComponentPool* GetComponentPool(Engine::Component* blueprint, bool autoCreate,
                                    int preInstantiateCount = 1) override;
    const std::vector<std::unique_ptr<ComponentPool>>& Pools() const { return componentPool; }
    void AddComponent(std::unique_ptr<PoolManagerComponentTemplate> component);
    // The pools with the most idle instances come first below the manager.
    void SortAnchors();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(isDebuggingMode); }
    void OnStart() override;
    void OnUpdate() override;

private:
    ComponentPool& CreateComponentPool(Engine::Component& blueprint, int count);

    bool isDebuggingMode = false;
    std::vector<std::unique_ptr<ComponentPool>> componentPool;
    std::vector<std::unique_ptr<PoolManagerComponentTemplate>> components;
};

// After a while without a push or a pop, takes one idle instance from every pool, and again after each such while.
class PoolManagerComponentLifeTime final : public PoolManagerComponentTemplate, public IUpdatable {
public:
    explicit PoolManagerComponentLifeTime(float initialTime) : initialTime(initialTime) {}
    void Initialize(PoolManager& manager) override;
    void CustomUpdate(float deltaTime) override;

private:
    void Refresh() { watchedTime = 0; }
    float initialTime;
    float watchedTime = 0;
};

class PoolManagerComponentSorter final : public PoolManagerComponentTemplate, public IUpdatable {
public:
    explicit PoolManagerComponentSorter(float initialTime) : initialTime(initialTime) {}
    void CustomUpdate(float deltaTime) override;

private:
    float initialTime;
    float watchedTime = 0;
};

}  // namespace Trazzle::Pool
