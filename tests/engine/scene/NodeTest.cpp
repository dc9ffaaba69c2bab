#include "EngineTest.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

using namespace Engine;

namespace {

std::string calls;

struct Teller : Component {
    char name = 't';
    Ref<Node> friendNode;
    Ref<Teller> friendTeller;

    void Fields(FieldVisitor& visit) override { FIELDS(friendNode, friendTeller); }
    void Say(char what) { (calls += what) += name; }
    void OnCreated() override { Say('c'); }
    void OnEnabled() override { Say('e'); }
    void OnStart() override { Say('s'); }
    void OnUpdate() override { Say('u'); }
    void OnLateUpdate() override { Say('l'); }
    void OnDisabled() override { Say('d'); }
    void OnDestroyed() override { Say('x'); }
};

std::string Take() { return std::exchange(calls, {}); }

class NodeTest : public EngineTest {
protected:
    NodeTest() { calls.clear(); }
};

}  // namespace

TEST_F(NodeTest, CallsBackInOrder) {
    Node& node = Node::Create("node");
    node.Add<Teller>();
    EXPECT_EQ(Take(), "ctet");
    Frames(2);
    EXPECT_EQ(Take(), "stutltutlt");
    node.SetActive(false);
    EXPECT_EQ(Take(), "dt");
    Frames(1);
    EXPECT_EQ(Take(), "");
    node.SetActive(true);
    node.Destroy();
    EXPECT_EQ(Take(), "et");
    Frames(1);
    EXPECT_EQ(Take(), "utltdtxt");
}

TEST_F(NodeTest, WaitsForTheFirstActivation) {
    Node& parent = Node::Create("parent");
    parent.SetActive(false);
    Node& child = Node::Create("child", &parent);
    child.Add<Teller>();
    EXPECT_EQ(Take(), "");
    parent.SetActive(true);
    EXPECT_EQ(Take(), "ctet");
    child.SetActive(false);
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(Take(), "dt");
}

TEST_F(NodeTest, ReadsAsMissingAfterDestruction) {
    Node& node = Node::Create("node");
    const Ref<Node> ref = &node;
    const Ref<Teller> teller = &node.Add<Teller>();
    node.Destroy();
    EXPECT_TRUE(ref);
    EXPECT_TRUE(Scene::Roots().empty());
    Frames(1);
    EXPECT_FALSE(ref);
    EXPECT_FALSE(teller);

    const Ref<Node> now = &Node::Create("now");
    now->DestroyNow();
    EXPECT_FALSE(now);
}

TEST_F(NodeTest, CopiesTreesWithReferencesToTheCopies) {
    Node& outside = Node::Create("outside");
    Template asset(Node::CreatePrototype("root"));
    Node& part = Node::Create("part", &asset.Root());
    auto& teller = asset.Root().Add<Teller>();
    teller.friendNode = &outside;
    teller.friendTeller = &part.Add<Teller>();
    Frames(1);
    EXPECT_EQ(Take(), "");

    Node& copy = Instantiate(asset.Root());
    EXPECT_EQ(Take(), "ctetctet");
    EXPECT_EQ(copy.Get<Teller>()->friendNode, &outside);
    EXPECT_EQ(copy.Get<Teller>()->friendTeller, copy.Find("part")->Get<Teller>());
    const Teller& partCopy = Instantiate(*part.Get<Teller>(), &outside);
    EXPECT_EQ(&partCopy.Owner(), &outside.Child(0));
}

TEST_F(NodeTest, KeepsTheWorldPlaceUnderAMirroredParent) {
    Node& parent = Node::Create("parent");
    parent.SetLocalPosition({10, 0, 0});
    parent.SetLocalEuler({0, 180, 0});
    parent.SetLocalScale({2, 2, 2});
    Node& child = Node::Create("child");
    child.SetPosition({3, 4, 5});
    child.SetEuler({0, 0, 30});
    child.SetParent(&parent);
    EXPECT_TRUE(Approximately(child.Position(), {3, 4, 5}));
    EXPECT_NEAR(child.Euler().z, 30, 1e-3);
    EXPECT_NEAR(child.WorldScale().x, 1, 1e-5);
    EXPECT_NEAR(child.LocalPosition().x, 3.5, 1e-5);
    EXPECT_EQ(parent.Euler(), Vector3(0, 180, 0));
    parent.SetEuler({0, 180, 40});
    EXPECT_NEAR(parent.Euler().y, 180, 1e-3);
    EXPECT_NEAR(parent.Euler().z, 40, 1e-3);
}

TEST_F(NodeTest, EndsOnlyTheCallbackThatFails) {
    struct Failing : Component {
        void OnUpdate() override { throw std::runtime_error("broken"); }
    };
    Node::Create("failing").Add<Failing>();
    Node::Create("fine").Add<Teller>();
    Take();
    ExpectError("OnUpdate: broken");
    Frames(1);
    EXPECT_EQ(Take(), "stutlt");
}
