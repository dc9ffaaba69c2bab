#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/ui/Canvas.h"
#include "levels/looks/IdleEffect.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/TrailAnimationHelper.h"

using namespace Engine;
using namespace Trazzle;

namespace {

#define KEY(name) EffectKeys::name,
const std::vector<std::string> allKeys{TRAZZLE_EFFECT_KEYS(KEY)};
#undef KEY

class EffectsTest : public EngineTest {
protected:
    EffectsTest() {
        Instantiate(Assets::Load<Template>("templates/effect_manager")->Root());
        effects = EffectManager::Instance();
        effects->Initialize();
        FrameLoop::At(Phase::Scheduler).Add([this](float) { effects->CustomUpdate(Clock::DeltaTime()); });
    }

    EffectLoan Create(const std::string& key, bool isLooped = false, bool shouldOverrideLoops = false) {
        return effects->CreateSystem(key, isLooped, {}, {}, nullptr, TransformMode::World, shouldOverrideLoops);
    }
    static bool Loops(const EffectHandler& effect) {
        bool loops = false;
        effect.VisitAllParticleSystems([&](ParticleSystem& part) { loops = loops || part.IsLooping(); });
        return loops;
    }
    static size_t Particles(const EffectHandler& effect) {
        size_t count = 0;
        effect.VisitAllParticleSystems([&](ParticleSystem& part) { count += part.ParticleCount(); });
        return count;
    }

    EffectManager* effects = nullptr;
};

}  // namespace

TEST_F(EffectsTest, EveryKeyShowsSomethingAndComesBackUnlessItLoops) {
    std::vector<EffectLoan> endless, ending;
    for (const std::string& key : allKeys) {
        const EffectLoan effect = effects->PlaySystemOnce(key, {});
        ASSERT_TRUE(effect) << key;
        (Loops(*effect) ? endless : ending).push_back(effect);
    }
    // Trails show only where they move.
    std::vector<size_t> most(allKeys.size());
    for (int frame = 0; frame < 30; ++frame) {
        for (const EffectLoan& effect : endless) effect->Owner().SetPosition({static_cast<float>(frame), 0});
        Frames(1);
        for (size_t i = 0; i < endless.size(); ++i) most[i] = std::max(most[i], Particles(*endless[i]));
        for (size_t i = 0; i < ending.size(); ++i)
            most[endless.size() + i] = std::max(most[endless.size() + i], Particles(*ending[i]));
    }
    EXPECT_THAT(most, testing::Each(testing::Gt(0u)));

    Play(13);
    EXPECT_THAT(endless, testing::Each(testing::IsTrue()));
    EXPECT_THAT(ending, testing::Each(testing::IsFalse()));
}

TEST_F(EffectsTest, ALoanThatIsOverTouchesNobodyElse) {
    const EffectLoan first = Create(EffectKeys::FxGUIChestShineInside, true, true);
    effects->ReturnHandlerToPool(first);
    EXPECT_FALSE(first);
    EXPECT_THROW(first->Stop(), MissingReference);

    const EffectLoan second = Create(EffectKeys::FxGUIChestShineInside, true, true);
    effects->ReturnHandlerToPool(first);
    EXPECT_TRUE(second);
    EXPECT_TRUE(second->IsPlaying());

    effects->ReturnHandlerToPool(second);
    effects->ReturnHandlerToPool(second);
    const EffectLoan third = Create(EffectKeys::FxGUIChestShineInside);
    const EffectLoan fourth = Create(EffectKeys::FxGUIChestShineInside);
    EXPECT_NE(third.Get(), fourth.Get()) << "lent to two at once";
}

TEST_F(EffectsTest, StandsWhereItIsTold) {
    Node& parent = Node::Create("parent");
    parent.SetPosition({10, 20});
    parent.SetEuler({0, 0, 90});
    const struct {
        TransformMode mode;
        Vector3 expected;
        float angle;
    } cases[] = {{TransformMode::World, {1, 2}, 30}, {TransformMode::Local, {8, 21}, 120}};
    for (const auto& c : cases) {
        SCOPED_TRACE(NameOf(c.mode));
        const EffectLoan effect = effects->CreateSystem(EffectKeys::FxObjectLaserRay, false, {1, 2},
                                                        Quaternion::Euler({0, 0, 30}), &parent, c.mode, false);
        EXPECT_LT(Distance(effect->Owner().Position(), c.expected), 0.001f);
        EXPECT_NEAR(effect->Owner().Euler().z, c.angle, 0.01f);
        EXPECT_EQ(effect->Owner().Parent(), &parent);
        effects->ReturnHandlerToPool(effect);
    }
    EXPECT_FALSE(Create(""));
    EXPECT_FALSE(Create("FxNobodyKnows"));
    EXPECT_EQ(Log::Last(LogType::Info), "No EffectHandler on effect with name FxNobodyKnows");
}

TEST_F(EffectsTest, SortingKeepsThePartsInOrderAndEndsInThePool) {
    const EffectLoan effect = Create(EffectKeys::FxObjectBoxMediumDestroyed);
    const auto parts = effect->ParticleSystems();
    const std::array<int, 3> authored{5, 2, 9};
    for (size_t i = 0; i < 3; ++i) parts[i]->SetSortingOrder(authored[i]);
    const auto orders = [&] {
        return std::array{parts[0]->SortingOrder(), parts[1]->SortingOrder(), parts[2]->SortingOrder()};
    };

    effects->SortSystem(effect, 10);
    EXPECT_EQ(orders(), (std::array{11, 10, 12}));
    const int layer = parts[0]->SortingLayer();
    effects->SetLayer(effect, 99);
    EXPECT_EQ(parts[0]->SortingLayer(), layer) << "there is no such layer";
    effect->SetSortingOrder(100);
    effects->ReturnHandlerToPool(effect);
    EXPECT_EQ(orders(), (std::array{11, 10, 12})) << "as they were when somebody asked first";
}

TEST_F(EffectsTest, BlowsAndBangsAreSeenInFrontOfWhatTheyHit) {
    Node& screen = Node::Create("screen");
    screen.Add<RectTransform>();
    screen.Add<Canvas>().SetSortingOrder(20);
    constexpr int boss = 20;  // the foremost figure
    for (const char* key : {EffectKeys::FxBloodSmallBurst, EffectKeys::FxWeaponStickCollision,
                            EffectKeys::FxObjectBoxMediumDestroyed, EffectKeys::FxObjectBombExplosion}) {
        for (const auto& part : Create(key)->ParticleSystems()) {
            EXPECT_EQ(part->SortingLayer(), Layers::FindSorting("LevelObject")) << key;
            EXPECT_GT(part->SortingOrder(), boss) << key;
        }
        const EffectLoan shown = effects->CreateSystem(key, false, {}, {}, &screen, TransformMode::Local, false);
        EXPECT_EQ(shown->ParticleSystems().front()->SortingOrder(), 21) << "right above the screen that shows it";
    }
}

TEST_F(EffectsTest, FitsIntoACanvasAndBackIntoTheWorld) {
    Node& screen = Node::Create("screen");
    screen.Add<RectTransform>();
    Canvas& canvas = screen.Add<Canvas>();
    canvas.SetSortingLayer(Layers::FindSorting("UI"));
    canvas.SetSortingOrder(20);
    screen.SetLayer(Layers::Find("UI"));

    IdleEffect idle;
    idle.idleEffectName = EffectKeys::FxGUIRewardChestShine;
    idle.root = &screen;
    const EffectLoan effect = idle.CreateAndPlayEffect();
    const ParticleSystem& part = *effect->ParticleSystems()[0];
    const float size = part.Owner().LocalScale().x * part.Owner().Parent()->LocalScale().x;
    EXPECT_EQ(part.SortingLayer(), canvas.SortingLayer());
    EXPECT_EQ(part.SortingOrder(), 21);
    EXPECT_EQ(part.Owner().Layer(), screen.Layer());
    EXPECT_FLOAT_EQ(size, 10);

    EXPECT_EQ(idle.CreateAndPlayEffect(50), effect) << "the one that is there";
    EXPECT_EQ(part.SortingOrder(), 21);
    idle.StopEffect();
    EXPECT_FALSE(idle.IsCreated());

    const EffectLoan again = Create(EffectKeys::FxGUIRewardChestShine);
    ASSERT_EQ(&part, again->ParticleSystems()[0].Get());
    EXPECT_EQ(part.SortingOrder(), 0);
    EXPECT_FLOAT_EQ(part.Owner().Parent()->LocalScale().x, 1);
}

TEST_F(EffectsTest, AnIdleEffectThatHasEndedIsOnlyForgotten) {
    IdleEffect idle;
    idle.idleEffectName = EffectKeys::FxGUIDone;
    const EffectHandler* instance = idle.CreateAndPlayEffect().Get();
    Play(12);
    EXPECT_TRUE(idle.IsCreated());
    const EffectLoan other = Create(EffectKeys::FxGUIDone);
    ASSERT_EQ(other.Get(), instance);
    idle.SetAlpha(0);
    idle.StopEffect();
    EXPECT_TRUE(other);
    EXPECT_EQ(other->Color().a, 1);

    idle.shouldShow = false;
    EXPECT_FALSE(idle.CreateAndPlayEffect());
}

TEST_F(EffectsTest, WhatABorrowerChangesEndsWithTheLoan) {
    const EffectLoan first = Create(EffectKeys::FxGUIDone, true, true);
    const Color color = first->Color();
    first->SetColor(Color(0, 0, 0, 0));
    first->AddFxsDelay(5);
    Play(12);
    EXPECT_TRUE(first) << "it loops now, so it is not taken back";
    effects->ReturnHandlerToPool(first);

    const EffectLoan second = effects->PlaySystemOnce(EffectKeys::FxGUIDone, {});
    EXPECT_EQ(second->Color(), color);
    EXPECT_FALSE(Loops(*second));
    EXPECT_EQ(second->ParticleSystems()[0]->StartDelay(), 0);
}

TEST_F(EffectsTest, ATrailFliesAndTheCallbackAlwaysComes) {
    for (const char* key : {EffectKeys::FxGUITrailGems, "FxNobodyKnows"}) {
        TrailAnimationHelper helper(VectorAnimation({}, {}, 0.5f), key, nullptr);
        int arrivals = 0;
        helper.PlayTrail(
            {0, 0}, {50, 0}, [&] { ++arrivals; }, 0.3f);
        Play(0.4);
        EXPECT_EQ(arrivals, 0);
        Play(0.3);
        EXPECT_EQ(arrivals, 1) << key;
        helper.PlayTrail({0, 0}, {50, 0}, [&] { ++arrivals; });
        helper.Deinitialize();
        Play(1);
        EXPECT_EQ(arrivals, 1) << key;
    }
    EXPECT_TRUE(effects->Owner().GetAllBelow<EffectHandler>().empty()) << "all are back";
}
