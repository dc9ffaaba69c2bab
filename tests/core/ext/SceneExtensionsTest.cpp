#include "EngineTest.h"
#include "core/ext/SceneExtensions.h"
#include "core/platform/BuildInfo.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"

using namespace Engine;
using namespace Modules::General;

namespace {

struct Part : Component {};
class SceneExtensionsTest : public EngineTest {};

}  // namespace

TEST_F(SceneExtensionsTest, FindsPartsAboveAndBelow) {
    Node& root = Node::Create("A");
    Node& middle = Node::Create("B", &root);
    Node& leaf = Node::Create("C", &middle);
    Part& top = root.Add<Part>();
    leaf.Add<Part>();
    EXPECT_EQ(SceneNodeExtension::GetComponentOnlyInParent<Part>(leaf), &top);
    EXPECT_EQ(SceneNodeExtension::GetComponentOnlyInParent<Part>(root), nullptr);
    EXPECT_EQ(TransformExtension::FullTransformName(&leaf), "/A/B/C");
    std::vector<Part*> all;
    SceneNodeExtension::FindComponentsInChildren(&root, all);
    EXPECT_EQ(all.size(), 2u);
    Ref<Part> kept;
    SceneNodeExtension::GetRequiredComponent(middle, kept);
    EXPECT_TRUE(kept && kept == middle.Get<Part>());
    kept->DestroyNow();
    SceneNodeExtension::GetRequiredComponent(middle, kept);
    EXPECT_TRUE(kept);
}

TEST_F(SceneExtensionsTest, FindsTheActivePartOfTheSceneFirst) {
    Node& hidden = Node::Create();
    hidden.SetActive(false);
    Part& sleeping = hidden.Add<Part>();
    EXPECT_EQ(KilnClassesExtension::GetRootComponent<Part>(), &sleeping);
    Part& awake = Node::Create().Add<Part>();
    EXPECT_EQ(KilnClassesExtension::GetRootComponent<Part>(), &awake);
}

TEST(BaseExtension, ReadsVersions) {
    EXPECT_EQ(BaseExtension::ToVersion("1.20"), (Version{1, 20}));
    EXPECT_EQ(BaseExtension::ToVersion("1.2.3.4"), (Version{1, 2, 3, 4}));
    EXPECT_LT(BaseExtension::ToVersion("1.9"), BaseExtension::ToVersion("1.10"));
    for (const char* text : {"", "1", "1.", "1..2", "1.-2", "1.2.3.4.5", "1.2b", "99999999999.1"})
        EXPECT_THROW(BaseExtension::ToVersion(text), std::invalid_argument) << text;
}

TEST_F(SceneExtensionsTest, SortsACanvasAlsoBesideAPicture) {
    Node& node = Node::Create();
    const Renderer& picture = node.Add<SpriteRenderer>();
    const Renderer& canvas = node.Add<Canvas>();
    SceneNodeExtension::SetSortingLayerRecursively(&node, 0, 7);
    EXPECT_EQ(picture.SortingOrder(), 7);
    EXPECT_EQ(canvas.SortingOrder(), 7);
}

TEST_F(SceneExtensionsTest, SetsTheScaleInTheWorld) {
    Node& parent = Node::Create();
    parent.SetLocalScale({2, 4, 4});
    Node& child = Node::Create("", &parent);
    KilnClassesExtension::GlobalReset(child);
    EXPECT_TRUE(Approximately(child.WorldScale(), {1, 1, 1}));
}

TEST_F(SceneExtensionsTest, KeepsAColliderTheSizeOfItsRectangle) {
    Node& node = Node::Create();
    auto& rect = node.Add<RectTransform>();
    auto& collider = node.Add<BoxCollider>();
    node.Add<Box2dColliderScaler>();
    rect.SetPivot({0, 0});
    rect.SetSize({30, 20});
    Frames(1);
    EXPECT_EQ(collider.Size(), Vector2(30, 20));
    EXPECT_EQ(collider.Offset(), Vector2(15, 10));
}

TEST_F(SceneExtensionsTest, CoversTheScreenWithTheSplash) {
    using Modules::General::Utilities::SplashHelperUtility;
    EXPECT_EQ(SplashHelperUtility::CalculateSplashSize({1080, 1920}, 2), Vector2(540, 960));
    EXPECT_EQ(SplashHelperUtility::CalculateSplashSize({540, 540}, 2), Vector2(960, 960));
    EXPECT_EQ(SplashHelperUtility::CalculateSplashSize({100, 100}, 0), Vector2(100, 100));
    EXPECT_ANY_THROW(SplashHelperUtility::CalculateSplashSize({100, 100}, 3));
}
