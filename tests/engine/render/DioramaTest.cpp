#include "EngineTest.h"
#include "engine/render/Diorama.h"
#include "engine/render/Graphics.h"

using namespace Engine;

namespace {

// Three posts in a row on a long slab, seen from all around.
class DioramaTest : public EngineTest {
protected:
    DioramaTest() {
        camera = &Node::Create("camera").Add<Camera>();
        camera->SetBackground({0, 0, 0, 1});
        diorama = &Node::Create("diorama").Add<Diorama>();
        Add({0, -1, 0}, {30, 1, 6}, 0x808080);
        for (int i = 0; i < 3; ++i) posts[i] = &Add({static_cast<float>(i) * 8 - 8, 0, 0}, {2, 4, 2}, colors[i]);
    }
    Solid& Add(Vector3 place, Vector3 size, uint32_t color) {
        Node& node = Node::Create("solid", &diorama->Owner());
        node.SetLocalPosition(place);
        Solid& solid = node.Add<Solid>();
        solid.SetSize(size);
        solid.SetTint(Color::Hex(color));
        return solid;
    }
    void LookFrom(Vector3 place, bool isFlat) {
        camera->SetOrthographic(isFlat);
        camera->SetSize(8);
        camera->SetFieldOfView(30);
        camera->Owner().SetPosition(place);
        camera->Owner().SetRotation(Quaternion::LookRotation(Vector3(0, 2, 0) - place));
        Frames(1);
    }

    static constexpr uint32_t colors[] = {0xff0000, 0x00ff00, 0x0000ff};
    Camera* camera;
    Diorama* diorama;
    Solid* posts[3];
};

}  // namespace

TEST_F(DioramaTest, ShowsAndFindsWhatIsNearest) {
    for (const bool isFlat : {false, true}) {
        for (const auto& [place, nearest] : {std::pair<Vector3, int>{{-40, 8, 0}, 0}, {{40, 8, 0}, 2}}) {
            SCOPED_TRACE(testing::Message() << "flat " << isFlat << ", post " << nearest);
            LookFrom(place, isFlat);
            const Image picture = Graphics::Picture();
            const Vector3 screen = camera->WorldToScreen(posts[nearest]->Owner().World().Point(Vector3(0, 2, 0)));
            const uint8_t* pixel =
                picture.At(static_cast<int>(screen.x), picture.height - 1 - static_cast<int>(screen.y));
            for (int i = 0; i < 3; ++i) EXPECT_EQ(pixel[i] > 128, i == nearest) << "channel " << i;
            EXPECT_EQ(diorama->SolidAt(camera->RayThrough(screen.XY())), posts[nearest]);
        }
    }
    EXPECT_EQ(diorama->SolidAt(camera->RayThrough({1, 1})), nullptr);
}

TEST_F(DioramaTest, ALidThatIsOnlyALineHidesNothing) {
    posts[1]->SetTop({0, 1});
    posts[1]->SetSize({6, 4, 6});
    LookFrom({0, 10, -40}, false);
    const auto touched = [&](Vector3 point) {
        return diorama->SolidAt(camera->RayThrough(camera->WorldToScreen(point).XY()));
    };
    EXPECT_EQ(touched({0, 3.5f, -3}), posts[1]) << "below the ridge";
    EXPECT_NE(touched({2.5f, 3.5f, -3}), posts[1]) << "beside it";
}
