#include "EngineTest.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Graphics.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Template.h"

using namespace Engine;

namespace {

// Throws a crate from the finger in every frame, somewhere up.
class Thrower final : public Component {
public:
    void OnUpdate() override {
        if (Input::Touches().empty()) return;
        Node& crate = Node::Create("crate", &Owner());
        crate.SetPosition(Scene::Find<Camera>()->ScreenToWorld(Vector3(Input::PointerPosition())).XY());
        crate.Add<SpriteRenderer>().SetPicture(Assets::Load<Sprite>("art/props/crate_wood"));
        crate.Add<BoxCollider>().SetSize({10, 10});
        auto& body = crate.Add<Rigidbody>();
        body.SetGravityScale(10);
        body.SetVelocity({Random::Shared().Range(-60.0f, 60.0f), 100});
    }
};

class ReplayTest : public EngineTest {
protected:
    // What two seconds look like after a new start: crates that a swipe throws onto a floor, and an effect among them.
    Image Play(uint64_t seed, float swipe) {
        Application::Stop();
        Start(folder);
        Random::Shared().Seed(seed);
        Node::Create("camera").Add<Camera>();
        Node& floor = Node::Create("floor");
        floor.SetPosition({0, -60});
        floor.Add<BoxCollider>().SetSize({200, 10});
        Instantiate(Assets::Load<Template>("effects/fire")->Root());
        Node::Create("thrower").Add<Thrower>();
        for (int i = 0; i <= 16; ++i) {
            const TouchPhase phase = i == 0 ? TouchPhase::Began : i == 16 ? TouchPhase::Ended : TouchPhase::Moved;
            Input::FeedTouch(0, phase, {270 + swipe * static_cast<float>(i), 480});
            Frames(1);
        }
        Frames(100);
        return Graphics::Picture();
    }
};

}  // namespace

TEST_F(ReplayTest, TheSameSeedClockAndTouchesGiveTheSamePicture) {
    const Image first = Play(7, 5);
    EXPECT_EQ(Play(7, 5).pixels, first.pixels);
    EXPECT_NE(Play(8, 5).pixels, first.pixels);
    EXPECT_NE(Play(7, -5).pixels, first.pixels);
}
