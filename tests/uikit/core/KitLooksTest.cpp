#include <gtest/gtest.h>

#include "EngineTest.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "uikit/core/AnimationTweens.h"
#include "uikit/core/LoaderScreen.h"

using namespace Engine;
using namespace Modules::UiKit;

namespace {

class KitLooksTest : public EngineTest {
protected:
    KitLooksTest() {
        node.Add<RectTransform>();
        node.Add<Canvas>();
    }
    Node& AddImage(const char* name) {
        Node& image = Node::Create(name, &node);
        image.Add<RectTransform>();
        image.Add<RawImage>();
        image.Add<LayoutElement>();
        return image;
    }
    Node& node = Node::Create("node");
};

}  // namespace

TEST_F(KitLooksTest, TheLoaderCoversTheWindowAndFadesAway) {
    Node& back = AddImage("Back");
    Node& splash = AddImage("Splash");
    auto& loader = node.Add<LoaderScreen>();
    const std::string images = R"("loaderImage": "@Splash", "backImage": "@Back", "loaderLayoutElement": "@Splash",
                                  "backLayoutElement": "@Back", "fadeDuration": )";
    int hides = 0;
    loader.OnLoaderHide.Add([&] { ++hides; });
    for (const float duration : {0.0f, 0.3f}) {
        const std::optional<Json> json = ParseContent("test", "{" + images + std::to_string(duration) + "}");
        ContentTree reader(*json, "test", {}, &node);
        reader.Visit(loader);

        loader.Show();
        EXPECT_TRUE(back.IsActive());
        EXPECT_EQ(back.Get<RawImage>()->Alpha(), 1);
        EXPECT_NEAR(back.Get<LayoutElement>()->PreferredWidth(), node.Get<Canvas>()->Box().Width(), 1);
        const int before = hides;
        loader.Hide();
        EXPECT_EQ(hides - before, duration > 0 ? 0 : 1);
        Play(0.4);
        EXPECT_EQ(hides - before, 1);
        EXPECT_FALSE(back.IsActive() || splash.IsActive());
    }
    loader.Show();
    loader.Hide();
    loader.Show();
    Play(0.5);
    EXPECT_TRUE(back.IsActive()) << "shown again before it was gone";
}

TEST_F(KitLooksTest, TweensLeadToTheAuthoredStateOrAwayFromIt) {
    Node& part = Node::Create("part", &node);
    part.Add<RectTransform>();
    part.Add<CanvasGroup>().SetAlpha(0.8f);
    part.SetLocalScale({2, 2, 2});
    const struct {
        TweenType type;
        std::function<float()> read;
        float authored;
        float setting;
    } cases[] = {
        {TweenType::Fade, [&] { return part.Get<CanvasGroup>()->Alpha(); }, 0.8f, 0.25f},
        {TweenType::Scale, [&] { return part.LocalScale().x; }, 2, 3},
        {TweenType::LocalRotate, [&] { return part.LocalEuler().z; }, 0, 30},
        {TweenType::AnchoredMove, [&] { return part.Get<RectTransform>()->AnchoredPosition().x; }, 0, 3},
    };
    for (const bool isInverted : {false, true}) {
        for (const auto& each : cases) {
            SCOPED_TRACE(NameOf(each.type));
            TweenSettings settings;
            settings.target = &part;
            settings.type = each.type;
            settings.duration = 0.2f;
            settings.delay = 0.1f;
            settings.inverted = isInverted;
            settings.floatValue = 0.25f;
            settings.vectorValue = each.type == TweenType::LocalRotate ? Vector3(0, 0, 30) : Vector3(3, 3, 3);
            const auto tween = IAnimationTween::Make(settings);

            tween->ForceSetTargetValue(AnimationTargetValueType::Start);
            EXPECT_NEAR(each.read(), isInverted ? each.authored : each.setting, 0.001f);
            tween->Animate(AnimationTargetValueType::Target);
            EXPECT_EQ(part.Get<CanvasGroup>()->IsInteractable(), each.type != TweenType::Fade);
            Play(0.08);
            EXPECT_NEAR(each.read(), isInverted ? each.authored : each.setting, 0.001f) << "it waits";
            Play(0.27);
            EXPECT_NEAR(each.read(), isInverted ? each.setting : each.authored, 0.001f);
            EXPECT_TRUE(part.Get<CanvasGroup>()->IsInteractable());
            tween->ForceSetTargetValue(isInverted ? AnimationTargetValueType::Start : AnimationTargetValueType::None);
        }
    }
}
