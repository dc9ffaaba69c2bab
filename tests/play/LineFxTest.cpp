#include "PlayTest.h"
#include "levels/objects/walls/LineFx.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"

using namespace Trazzle;

namespace {

class LineFxTest : public PlayTest {
protected:
    LineFxTest() { EXPECT_TRUE(WaitForLaunch()); }
};

TEST_F(LineFxTest, StretchesWhatItIsToldTo) {
    LineFx::Settings settings;
    settings.effectKey = EffectKeys::FxObjectBombExplosion;
    settings.fxScalePerUnit = 0.5f;
    settings.fxShapeScalePerUnit = 0.25f;
    settings.effectIndexesToScale = {0};
    settings.effectIndexesToScaleShape = {0, 1};
    Engine::Node& parent = Engine::Node::Create("laser");
    LineFx fx;
    fx.RecalculateDistance(10);  // nothing yet
    fx.Initialize(settings, &parent);
    fx.Play();
    ASSERT_TRUE(fx.EffectHandlerTransform());
    const auto systems = fx.EffectHandlerTransform()->GetAllBelow<Engine::ParticleSystem>(true);
    ASSERT_GT(systems.size(), 2u);
    const float shapeBefore = systems[0]->Shape().radius;
    const Engine::Vector3 others = systems[2]->Owner().LocalScale();

    fx.RecalculateDistance(40);
    EXPECT_FLOAT_EQ(systems[0]->Owner().LocalScale().x, 20);
    EXPECT_FLOAT_EQ(systems[0]->Shape().radius, shapeBefore);
    EXPECT_FLOAT_EQ(systems[1]->Shape().radius, 10);
    EXPECT_FLOAT_EQ(systems[1]->Shape().position.x, 20);
    EXPECT_EQ(systems[2]->Owner().LocalScale(), others);

    fx.Deinitialize();
    EXPECT_FALSE(fx.EffectHandlerTransform());
}

}  // namespace
