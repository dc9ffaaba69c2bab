#include "EngineTest.h"
#include "core/pool/CommonPoolHelper.h"
#include "core/pool/ModulePool.h"
#include "core/pool/ObjectPool.h"
#include "engine/scene/Template.h"

using namespace Engine;
using namespace Trazzle::Pool;

namespace {

struct Thing : Component, IPoolCallback {
    bool InPool() const override { return isInPool; }
    void OnPop() override {
        isInPool = false;
        wasActiveOnPop = Owner().IsActive();
    }
    void OnPush() override { isInPool = true; }
    bool isInPool = false;
    bool wasActiveOnPop = true;
};

class PoolTest : public EngineTest {
protected:
    PoolTest() { blueprint = &asset.Root().Add<Thing>(); }
    ComponentPool& Pool(int count = 1) { return *PoolManager::Instance().GetComponentPool(blueprint, true, count); }

    Template asset{Node::CreatePrototype("thing")};
    Thing* blueprint;
};

}  // namespace

TEST_F(PoolTest, LendsAndTakesBack) {
    ComponentPool& pool = Pool();
    EXPECT_EQ(pool.Count(), 1);
    auto* first = static_cast<Thing*>(pool.Pop());
    EXPECT_EQ(first->Owner().Position(), PoolManager::PoolPosition);
    EXPECT_TRUE(first->Owner().IsActive());
    EXPECT_FALSE(first->wasActiveOnPop);
    Component* second = pool.Pop();
    EXPECT_EQ(second->Owner().Position(), Vector3());
    EXPECT_EQ(PoolManager::Instance().GetComponentPool(second, false), &pool);

    pool.Push(first);
    pool.Push(first);
    EXPECT_EQ(pool.Count(), 1);
    EXPECT_FALSE(first->Owner().IsActive());
    EXPECT_TRUE(first->InPool());
    EXPECT_EQ(pool.Pop(), first);
}

TEST_F(PoolTest, ForgetsInstancesThatSomebodyDestroyed) {
    ComponentPool& pool = Pool(2);
    const Ref<Component> one = pool.Pop(), other = pool.Pop();
    pool.Push(one.Get());
    pool.Push(other.Get());
    other->Owner().Destroy();
    Frames(1);
    EXPECT_EQ(pool.Count(), 1);
    EXPECT_EQ(pool.Pop(), one.Get());
    EXPECT_NE(pool.Pop(), nullptr);
    pool.Push(nullptr);
}

TEST_F(PoolTest, DestroysForeignInstancesGivenToAHelper) {
    CommonPoolHelper<int, Thing> helper({});
    EXPECT_EQ(helper.PopObject(12), nullptr);
    const Ref<Thing> foreign = &Node::Create().Add<Thing>();
    helper.PushObject(foreign.Get());
    helper.PushObject(nullptr);
    const Ref<Thing> kept = blueprint;
    helper.PushObject(blueprint);
    Pool();
    helper.PushObject(blueprint);
    Frames(1);
    EXPECT_FALSE(foreign);
    EXPECT_TRUE(kept);
}

// As it happens to whatever is destroyed after the manager at the end of the program.
TEST_F(PoolTest, LendsAndTakesNothingOnceTheManagerIsGone) {
    CommonPoolHelper<int, Component> helper({{12, Modules::General::AssetLink("Resources/templates/corner.asset")}});
    const Ref<Component> lent = Pool().Pop();
    PoolManager::InstanceIfExist()->Owner().DestroyNow();
    helper.PushObject(lent.Get());
    Frames(1);
    EXPECT_FALSE(lent);
    EXPECT_EQ(helper.PopObject(12), nullptr);
}

TEST_F(PoolTest, SortsItsAnchorsByIdleInstances) {
    const Template empty(Node::CreatePrototype("empty")), full(Node::CreatePrototype("full"));
    const ComponentPool* pools[] = {
        &Pool(3),
        PoolManager::Instance().GetComponentPool(&empty.Root().Add<Thing>(), true, 0),
        PoolManager::Instance().GetComponentPool(&full.Root().Add<Thing>(), true, 3),
    };
    PoolManager::InstanceIfExist()->SortAnchors();
    const int places[] = {0, 2, 1};
    for (size_t i = 0; i < std::size(pools); ++i)
        EXPECT_EQ(pools[i]->Data().RootTransform->SiblingIndex(), places[i]) << i;
}

TEST_F(PoolTest, TrimsPoolsThatNobodyUses) {
    ComponentPool& pool = Pool(3);
    PoolManager::InstanceIfExist()->AddComponent(std::make_unique<PoolManagerComponentLifeTime>(1.0f));
    Play(0.8);
    pool.Push(pool.Pop());
    Play(0.8);
    EXPECT_EQ(pool.Count(), 3);
    Play(0.5);
    EXPECT_EQ(pool.Count(), 2);
}

TEST_F(PoolTest, OlderPoolsLendInTheirOwnOrder) {
    using Modules::General::Pool::PoolManager;
    auto& pool = PoolManager::Instance().DefaultPool();
    Node *one = pool.TakeSceneNode(&asset.Root()), *other = pool.TakeSceneNode(&asset.Root());
    EXPECT_TRUE(pool.Restore(one) && pool.Restore(other));
    EXPECT_FALSE(one->IsActive());
    EXPECT_EQ(pool.TakeSceneNode(&asset.Root()), one);  // the longest idle first
    EXPECT_EQ(pool.CreatedCount(), 2);
    EXPECT_FALSE(pool.Restore(&Node::Create()));

    using Modules::General::Obsolete::ObjectPoolHelper;
    Node &first = ObjectPoolHelper::Clone(asset.Root(), true), &second = ObjectPoolHelper::Clone(asset.Root(), true);
    ObjectPoolHelper::ReturnToPool(first);
    ObjectPoolHelper::ReturnToPool(second);
    EXPECT_EQ(&ObjectPoolHelper::Clone(asset.Root(), true), &second);  // the latest first
    auto& older = *first.Get<Modules::General::Obsolete::PoolableObjectInfo>()->poolReference;
    EXPECT_EQ(older.PopObjectForUnload(), &first);
    EXPECT_FALSE(first.IsActive());
    EXPECT_EQ(older.PopObjectForUnload(), nullptr);

    Modules::General::Obsolete::PoolManager::Instance().Owner().Destroy();
    Frames(1);
    EXPECT_TRUE(ObjectPoolHelper::Clone(asset.Root(), true).IsActive());  // from the pool of a new manager
}
