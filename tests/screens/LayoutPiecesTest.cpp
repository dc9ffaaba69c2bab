#include <gtest/gtest.h>

#include "EngineTest.h"
#include "engine/storage/ContentReader.h"
#include "engine/storage/ContentTree.h"
#include "engine/ui/Canvas.h"
#include "presentation/screens/IphoneXOffset.h"
#include "presentation/screens/RectTransformExpand.h"
#include "presentation/utility/ResolutionUtility.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class LayoutPiecesTest : public EngineTest {
protected:
    LayoutPiecesTest() {
        screen.Add<RectTransform>();
        screen.Add<Canvas>();
        part.Add<RectTransform>();
    }
    Node& screen = Node::Create("screen");
    Node& part = Node::Create("part", &screen);
};

}  // namespace

TEST_F(LayoutPiecesTest, AFrameFollowsItsText) {
    Node& words = Node::Create("words", &part);
    words.Add<RectTransform>().SetSizeDelta({400, 100});
    auto& text = words.Add<UiText>();
    text.SetText("no");
    auto& frame = part.Add<RectTransformExpand>();
    const std::optional<Json> json = ParseContent("test", R"({"textToCheck": "@part/words", "expandFactor": [2, 1]})");
    ContentTree reader(*json, "test", {}, &screen);
    reader.Visit(frame);

    frame.Initialize();
    const auto& box = *part.Get<RectTransform>();
    EXPECT_NEAR(box.Width(), text.PreferredSize().x * 2, 0.1f);
    text.SetText("a text that is far too long for the little room it has");
    Frames(3);
    EXPECT_NEAR(box.Width(), 800, 0.1f) << "never larger than the text's own room";
    frame.Deinitialize();
    text.SetText("no");
    Frames(3);
    EXPECT_NEAR(box.Width(), 800, 0.1f);
}

TEST_F(LayoutPiecesTest, OnlyANotchMovesThings) {
    auto& offset = part.Add<IphoneXOffset>();
    ContentReader::Read("test", R"({"offset": [0, -90]})", offset);
    offset.ChangeOffset();
    EXPECT_EQ(part.LocalPosition().y, 0);
    ResolutionUtility::isMonobrowDevice = true;
    offset.ChangeOffset();
    offset.ChangeOffset();
    EXPECT_EQ(part.LocalPosition().y, -180);
}
