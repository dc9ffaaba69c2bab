/*
 * Plays a tutorial overlay over one element and checks that the element has its own Canvas and
 * GraphicRaycaster while the shade is up and loses both when it goes.
 */
#include "EngineTest.h"
#include "presentation/ui/UiOverlayTutorialHelper.h"

using namespace Engine;
using namespace Trazzle;

using OverlayTest = EngineTest;

namespace {

struct Lifted : IUiOverlayTutorialObject {
    Node* OverlayTutorialObject() const override { return &node; }
    Node& node = Node::Create("lifted");
};

}  // namespace

TEST_F(OverlayTest, ATutorialLiftsElementsOutOfTheDark) {
    const Lifted lifted;
    auto& shade = Node::Create("shade").Add<UiImage>();
    shade.Owner().SetActive(false);
    UiOverlayTutorialHelper helper(&shade, FactorAnimation(0, 0.7f, 0.2f), true);
    helper.SetupOverlayedObjects({&lifted});

    helper.PlayTutorial();
    Play(0.3);
    EXPECT_FLOAT_EQ(shade.Alpha(), 0.7f);
    ASSERT_TRUE(lifted.node.Get<Canvas>() && lifted.node.Get<GraphicRaycaster>());
    EXPECT_EQ(lifted.node.Get<Canvas>()->SortingOrder(), 16);

    bool isOver = false;
    helper.StopTutorial([&isOver] { isOver = true; });
    // Read before any time passes: the element has to stay lifted while the shade fades, and is
    // put back by the time the callback has run.
    EXPECT_TRUE(lifted.node.Get<Canvas>());
    Play(0.3);
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(lifted.node.Get<Canvas>() || lifted.node.Get<GraphicRaycaster>() || shade.Owner().IsActive());
}
