#pragma GCC diagnostic ignored "-Wmismatched-new-delete"
#include <fstream>
#include "PlayTest.h"
#include "app/content/Content.h"
#include "app/content/ContentManagement.h"
#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "app/services/LevelEnvironment.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/input/Shooter.h"
#include "levels/shooting/input/ShootersInputLevelController.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/targets/LevelEnemy.h"
#include <execinfo.h>
#include <cstdlib>
#include <new>
static long news = 0; static bool trace = false; static int traces = 0;
__attribute__((noinline)) void* operator new(size_t n) { ++news; if (trace) { trace = false; void* f[14]; int c = backtrace(f, 14); backtrace_symbols_fd(f, c, 2); if (++traces < 9) trace = true; } return std::malloc(n); }
__attribute__((noinline)) void operator delete(void* p) noexcept { std::free(p); }
__attribute__((noinline)) void operator delete(void* p, size_t) noexcept { std::free(p); }
using namespace Trazzle;
using Engine::Vector2;
using Engine::Vector3;
struct ScratchTest : PlayTest {
    void SetUp() override {
        ASSERT_TRUE(WaitFor([] { return LevelsManager::HasFoundInstance() && LevelsManager::Instance()->Level().CurrentState() == LevelState::Playing; }, 10));
        if (std::string(testing::UnitTest::GetInstance()->current_test_info()->name()) == "Fall") return;
        Engine::Node& floor = Engine::Node::Create("floor");
        floor.Add<Engine::EdgeCollider>().SetPoints({{-200, 0}, {200, 0}});
    }
    static LevelTarget& Add(int index, int color, Vector3 position, float turn = 0) {
        auto record = std::make_shared<LevelObjectData>();
        record->index = index;
        record->position = position;
        record->rotation = {0, turn, 0};
        record->colorsInfo = Engine::Format("{{\"colorType\": {0}}}", color);
        Level& level = LevelsManager::Instance()->Level();
        LevelObject* object = level.CreateObject(record);
        level.StartObject(*object, level.Owner());
        return dynamic_cast<LevelTarget&>(*object);
    }
    static void Save(const std::string& name) {
        std::ofstream(std::string(std::getenv("TRAZZLE_PICTURES")) + "/" + name + ".png") << Engine::Graphics::Picture().ToPng();
    }
};
TEST_F(ScratchTest, Figures) {
    auto& a = Add(11, 2, {-42, 0, 0});
    Add(12, 1, {-20, 0, 0});
    Add(13, 2, {0, 0, 0}, 180);
    Add(13, 3, {20, 0, 0});
    Add(14, 0, {42, 0, 0});
    LevelsManager::Instance()->Level().ChangeState(LevelState::Initialized);
    LevelsManager::Instance()->Level().ChangeState(LevelState::Playing);
    Play(0.3);
    Save("figures1");
    Play(1.5);
    Save("figures2");
    (void)a;
    ShootersInputLevelController::OnStartDraw.Raise(dynamic_cast<Shooter*>(&a), {});
    Play(0.2);
    Save("figures3");
    Play(0.3);
    Save("figures4");
}
TEST_F(ScratchTest, Hit) {
    LevelTarget& enemy = Add(12, 1, {0, 0, 0});
    Play(0.3);
    const float y = std::getenv("HEIGHT") ? std::atof(std::getenv("HEIGHT")) : 22;
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red, {{-50, y}, {70, y}});
    ASSERT_TRUE(WaitFor([&] { return enemy.IsHitted(); }));
    Save("h0");
    for (int i = 0; i < 60; ++i) {
        Vector2 momentum; float mass = 0;
        std::string line;
        for (const auto& b : enemy.Ragdoll2D()->Bodies()) {
            momentum = momentum + b->Velocity() * b->Mass();
            mass += b->Mass();
            line += Engine::Format(" {0}:{1},{2}", b->Owner().Name(), (int)b->Velocity().x, (int)b->Velocity().y);
        }
        if (i % 4 == 0) std::fprintf(stderr, "DBG %d x %.1f y %.1f v %.1f %.1f %s\n", i, enemy.FocusPostion().x, enemy.FocusPostion().y, momentum.x / mass, momentum.y / mass, line.c_str());
        Frames(1);
        if (i == 3) Save("h1");
        if (i == 5) Save("h1b");
        if (i == 7) Save("h2");
        if (i == 11) Save("h3");
        if (i == 20) Save("h4");
        if (i == 59) Save("h5");
    }
}
TEST_F(ScratchTest, Bubbles) {
    Add(12, 1, {-20, 0, 0}, 180);
    Add(12, 1, {30, 0, 0});
    Add(14, 0, {0, 0, 0});
    Play(0.4);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue, {{-60, 22}, {70, 22}});
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Blue, {{60, 22}, {-70, 22}});
    Play(0.7);
    Save("b1");
    Play(1.2);
    Save("b2");
    Play(1.2);
    Save("b3");
}
#include <chrono>
TEST_F(ScratchTest, Cost) {
    using C = std::chrono::steady_clock;
    auto ms = [](C::time_point t) { return std::chrono::duration<double, std::milli>(C::now() - t).count(); };
    std::vector<LevelTarget*> enemies;
    auto t = C::now();
    for (int i = 0; i < 5; ++i) enemies.push_back(&Add(12, 1, {-40.f + 20 * i, 0, 0}));
    std::fprintf(stderr, "DBG create %.2f ms each\n", ms(t) / 5);
    Play(0.5);
    for (int round = 0; round < 3; ++round) {
        t = C::now();
        for (auto* e : enemies) e->MarkHitted();
        std::fprintf(stderr, "DBG fall %.2f ms each\n", ms(t) / 5);
        t = C::now();
        Frames(30);
        std::fprintf(stderr, "DBG frame fallen %.2f ms\n", ms(t) / 30);
        t = C::now();
        for (auto* e : enemies) e->ReturnToInitialState();
        std::fprintf(stderr, "DBG return %.2f ms each\n", ms(t) / 5);
        t = C::now();
        Frames(1);
        std::fprintf(stderr, "DBG next frame %.2f ms\n", ms(t));
        t = C::now();
        Frames(30);
        std::fprintf(stderr, "DBG frame standing %.2f ms\n", ms(t) / 30);
    }
}
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
TEST_F(ScratchTest, Fall) {
    LevelTarget& a = Add(12, 1, {60, 25, 0});
    LevelTarget& b = Add(12, 1, {10, -45, 0});
    int frame = 0;
    LimbsVisualDamageLevelTargetComponent::OnMonolithCollision.Add([&](LevelTargetLimb* limb, float damage) {
        const auto* body = limb->ParentEnemy()->Ragdoll2D()->BodyOf(limb->RootBoneName());
        const auto* prev = body ? limb->ParentEnemy()->RigidbodyPairs()->GetPreviousRigidbody(body) : nullptr;
        std::fprintf(stderr, "DBG %d wall %s %s %.0f v %.1f prev %.1f\n", frame, limb->ParentEnemy() == &a ? "a" : "b", limb->RootBoneName().c_str(), damage, body ? body->Velocity().Length() : 0, prev ? prev->Velocity().Length() : 0);
    });
    RagdollLevelTargetComponent::OnRagdollApplied.Add([&](LevelTarget* t) { std::fprintf(stderr, "DBG %d ragdoll %s y %.1f\n", frame, t == &a ? "a" : "b", t->FocusPostion().y); });
    a.OnHitted.Add([&](LevelTarget*) { std::fprintf(stderr, "DBG %d a dies\n", frame); });
    b.OnHitted.Add([&](LevelTarget*) { std::fprintf(stderr, "DBG %d b dies\n", frame); });
    for (; frame < 12; ++frame) Frames(1);
    auto record = std::make_shared<LevelObjectData>();
    record->index = 101;
    record->position = {10, 20, 0};
    Level& level = LevelsManager::Instance()->Level();
    LevelObject* object = level.CreateObject(record);
    level.StartObject(*object, level.Owner());
    object->Rigidbody2D()->SetVelocity({0, -1});
    for (; frame < 120; ++frame) {
        Frames(1);
        if (frame % 4 == 0) {
            const auto* head = a.Limbs()[0].Get();
            std::fprintf(stderr, "DBG %d a head %.1f,%.1f limb %.1f,%.1f part %.1f,%.1f\n", frame, a.FocusPostion().x, a.FocusPostion().y, head->Owner().Position().x, head->Owner().Position().y, head->LimbParts()[0]->Owner().Position().x, head->LimbParts()[0]->Owner().Position().y);
        }
        if (frame % 5 == 0 && frame < 75) std::fprintf(stderr, "DBG %d crate %.1f v %.1f\n", frame, object->Owner().Position().y, object->Rigidbody2D() ? object->Rigidbody2D()->Velocity().y : 0);
        if (frame == 84) {
            for (const auto& limb : a.Limbs()) for (const auto& part : limb->LimbParts()) {
                const auto* c = part->MainCollider();
                const auto r = c->Bounds();
                std::fprintf(stderr, "DBG part %s running %d trigger %d bounds %.1f %.1f %.1f %.1f enabled %d events %zu %zu\n", part->BoneName().c_str(), c->IsRunning(), c->IsTrigger(), r.x, r.y, r.width, r.height, part->IsRunning(), part->OnCollidableObjectHitted.Count(), limb->OnCollidableObjectHitted.Count());
            }
            std::vector<Engine::Ref<Engine::Collider>> found;
            Engine::Physics::CircleOverlap({64, -44.5f}, 3, found);
            for (const auto& c : found) std::fprintf(stderr, "DBG there %s of %s\n", c->Name().c_str(), c->Owner().Root().Name().c_str());
        }
        if (frame == 62) Save("f1");
        if (frame == 70) Save("f2");
        if (frame == 119) Save("f3");
    }
}
#include "app/records/PlayerData.h"
#include "app/services/PlayerStatisticService.h"
#include "engine/render/Camera.h"
TEST_F(ScratchTest, Wounds) {
    GameServices::Instance()->PlayerStatisticService().PlayerData().SetIsBloodEnabled(true);
    LevelTarget& a = Add(12, 1, {-20, 0, 0});
    LevelTarget& b = Add(13, 2, {20, 0, 0});
    Play(0.3);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red, {{-60, 22}, {0, 22}, {60, 60}});
    ASSERT_TRUE(WaitFor([&] { return a.IsHitted(); }));
    Play(0.07);
    Save("w1");
    std::fprintf(stderr, "DBG wound '%s' there %d\n", a.SkeletonAnimation()->Pose()->FindSlot("wound_head")->AttachmentName().c_str(), a.SkeletonAnimation()->Pose()->FindSlot("wound_head")->Attachment() != nullptr);
    auto record = std::make_shared<LevelObjectData>();
    record->index = 113;
    record->position = {20, 70, 0};
    Level& level = LevelsManager::Instance()->Level();
    LevelObject* object = level.CreateObject(record);
    level.StartObject(*object, level.Owner());
    object->Rigidbody2D()->SetVelocity({0, -60});
    ASSERT_TRUE(WaitFor([&] { return b.IsHitted(); }));
    Play(0.08);
    Save("w2");
    Play(0.6);
    Save("w3");
    for (const auto& l : b.ExplodedLimbs()) std::fprintf(stderr, "DBG exploded %s\n", l.c_str());
}
TEST_F(ScratchTest, Idle) {
    using C = std::chrono::steady_clock;
    for (auto* camera : Engine::Scene::FindAll<Engine::Camera>()) camera->SetEnabled(false);
    auto measure = [](const char* what) {
        double best = 1e9;
        for (int i = 0; i < 20; ++i) {
            auto t = C::now();
            Frames(10);
            best = std::min(best, std::chrono::duration<double, std::milli>(C::now() - t).count() / 10);
        }
        std::fprintf(stderr, "DBG %s %.3f ms a frame\n", what, best);
    };
    measure("none");
    { long before = news; Frames(1); std::fprintf(stderr, "DBG allocations without %ld\n", news - before); }
    for (int i = 0; i < 10; ++i) Add(12, 1, {-45.f + 10 * i, 0, 0});
    Play(1);
    measure("ten standing");
    for (int i = 0; i < 6; ++i) { long before = news; trace = i == 5; Frames(1); trace = false; std::fprintf(stderr, "DBG allocations %ld\n", news - before); }
}
TEST_F(ScratchTest, KillShooter) {
    PlayerData::SetIsUaKillingShootersEnabled(true);
    LevelTarget& a = Add(11, 1, {0, 0, 0});
    LevelsManager::Instance()->Level().ChangeState(LevelState::Initialized);
    LevelsManager::Instance()->Level().ChangeState(LevelState::Playing);
    Play(0.5);
    Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red, {{-60, 22}, {60, 22}});
    Play(0.5);
    Save("s1");
    std::fprintf(stderr, "DBG hit %d ragdoll %d\n", a.IsHitted(), a.Ragdoll2D()->IsActive());
    Play(0.5);
    Save("s2");
    a.ReturnToInitialState();
    Play(0.5);
    Save("s3");
    auto record = std::make_shared<LevelObjectData>();
    record->index = 102;
    record->position = {0, 60, 0};
    Level& level = LevelsManager::Instance()->Level();
    LevelObject* object = level.CreateObject(record);
    level.StartObject(*object, level.Owner());
    object->Rigidbody2D()->SetVelocity({0, -1});
    Play(1.5);
    Save("s4");
    std::fprintf(stderr, "DBG hit %d ragdoll %d\n", a.IsHitted(), a.Ragdoll2D()->IsActive());
}
TEST_F(ScratchTest, Above) {
    LevelTarget& a = Add(12, 1, {-30, 0, 0});
    LevelTarget& b = Add(13, 1, {0, 0, 0}, 180);
    LevelTarget& c = Add(12, 1, {30, 0, 0}, 180);
    Play(0.3);
    for (float x : {-30.f, 0.f, 30.f})
        Content::Management().CreateProjectile(ProjectileType::Arrow, WeaponType::Sniper, ShooterColorType::Red, {{x, 80}, {x, 10}});
    ASSERT_TRUE(WaitFor([&] { return a.IsHitted(); }));
    Play(0.2);
    Save("v1");
    Play(0.3);
    Save("v2");
    Play(0.5);
    Save("v3");
    Play(1);
    Save("v4");
    (void)b; (void)c;
}
