#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/physics/Joint.h"

using namespace Engine;

namespace {

class RagdollTest : public EngineTest {
protected:
    RagdollTest() {
        Node& node = Node::Create("enemy");
        figure = &node.Add<SkeletonAnimation>();
        figure->SetData(Assets::Load<SkeletonData>("skeletons/enemy"));
        figure->SetInitialSkin("Red");
        figure->Initialize(true);
        figure->State()->SetAnimation(0, "panic", true);
        ragdoll = &node.Add<Ragdoll>();
        Play(0.2);
    }
    // Builds it from the skin with the boxes, without a visible change of clothes.
    void Fall() {
        const auto worn = figure->Pose()->Skin();
        figure->Pose()->SetSkin("boxes");
        ragdoll->Apply();
        figure->Pose()->SetSkin(worn);
    }
    std::vector<Vector3> Places() {
        std::vector<Vector3> places;
        for (Bone& bone : figure->Pose()->Bones()) places.push_back(figure->BonePosition(bone.Name()));
        return places;
    }
    static float Difference(const std::vector<Vector3>& a, const std::vector<Vector3>& b) {
        float largest = 0;
        for (size_t i = 0; i < a.size(); ++i) largest = std::max(largest, Distance(a[i], b[i]));
        return largest;
    }

    SkeletonAnimation* figure;
    Ragdoll* ragdoll;
};

}  // namespace

TEST_F(RagdollTest, TakesThePoseOverAndGivesItBack) {
    for (const Vector3 euler : {Vector3(), Vector3(0, 180, 0)}) {
        figure->Owner().SetLocalEuler(euler);
        const std::vector<Vector3> standing = Places();
        ragdoll->Apply();
        EXPECT_FALSE(ragdoll->IsActive()) << "this skin has no boxes";
        Fall();
        ASSERT_TRUE(ragdoll->IsActive());
        EXPECT_EQ(ragdoll->Bodies().size(), 10u);
        EXPECT_EQ(ragdoll->RootBody(), ragdoll->BodyOf("body"));
        EXPECT_EQ(ragdoll->BodyOf("crest"), nullptr);
        EXPECT_LT(Difference(standing, Places()), 0.5f);

        Frames(20);
        EXPECT_GT(Difference(standing, Places()), 0.5f) << "it falls";
        EXPECT_LT(Distance(figure->BonePosition("head"), ragdoll->BodyOf("head")->Owner().Position()), 1e-3f);
        EXPECT_LT(Distance(figure->BonePosition("face"), figure->BonePosition("head")), 7)
            << "the face stays on the head";

        ragdoll->SetPosition({500, 500});
        EXPECT_NEAR(figure->Owner().Find("head")->Position().x, 500, 20);
        ragdoll->Remove();
        Frames(1);
        EXPECT_FALSE(ragdoll->IsActive());
        EXPECT_EQ(figure->Owner().ChildCount(), 0u);
        EXPECT_LT(Difference(standing, Places()), 6) << "the animation has the bones again";
    }
}

TEST_F(RagdollTest, AMirroredOneFallsAsTheMirrorImage) {
    figure->SetTimeScale(0);
    const auto fall = [&](Vector3 euler, Vector3 scale) {
        figure->Owner().SetLocalEuler(euler);
        figure->Owner().SetLocalScale(scale);
        Frames(1);
        Fall();
        Rigidbody& head = *ragdoll->BodyOf("head");
        head.SetVelocity({scale.x < 0 || euler.y > 0 ? -150.0f : 150.0f, 0});  // far enough to strain the neck
        Frames(40);
        std::vector<Vector3> places = Places();
        ragdoll->Remove();
        return places;
    };
    std::vector<Vector3> plain = fall({}, {1, 1, 1});
    for (Vector3& place : plain) place.x = -place.x;
    EXPECT_LT(Difference(plain, fall({0, 180, 0}, {1, 1, 1})), 3);
    EXPECT_LT(Difference(plain, fall({}, {-1, 1, 1})), 3);
}

TEST_F(RagdollTest, HoldsTogetherUntilAJointIsOff) {
    Fall();
    Frames(60);
    const auto reach = [&](const char* a, const char* b) {
        return Distance(figure->BonePosition(a), figure->BonePosition(b));
    };
    EXPECT_NEAR(reach("forearm_front", "arm_front"), 4.3f, 0.5f);
    EXPECT_LT(reach("leg_back", "body"), 4);

    Rigidbody& head = *ragdoll->BodyOf("head");
    head.Get<HingeJoint>()->SetEnabled(false);
    head.SetVelocity({200, 0});
    Frames(30);
    EXPECT_GT(reach("head", "body"), 30) << "the limb flies off";
    head.Owner().SetActive(false);
    Frames(1);
    EXPECT_EQ(figure->Pose()->FindBone("face")->Place().right, Vector2()) << "an exploded limb shows nothing";
}
