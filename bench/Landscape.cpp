/*
 * Flies a camera over a copy of the kit's world and times the painting. World copies the authored
 * scene node by node, taking over only transforms, models and billboards, and puts its own
 * instance of the authored camera beside them. The benchmark then moves that camera a little
 * before each Paint. The engine must be started and the scene must exist before a World is made,
 * since World uses the loaded scene without a check.
 */
#include "engine/render/Landscape.h"

#include <epoxy/gl.h>

#include "Measured.h"
#include "engine/render/Camera.h"
#include "engine/render/GradientBackground.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Template.h"
#include "uikit/builder/BuilderData.h"

using namespace Engine;
using Modules::UiKit::Builder::BuilderData;

namespace {

// All that can ever be seen of the kit's world at one time: each place is open, and everything is built.
class World {
public:
    World() {
        landscape.Add<Landscape>();
        const Node& scene = *Assets::Load<Node>("kit/builder/scene");
        Copy(scene, landscape);
        const Camera& authored = *scene.GetBelow<Camera>(true);
        // Copy takes over no cameras, so this one is instantiated apart. Fly moves it relative to
        // the place it has here.
        camera = &Instantiate(authored, &landscape);
        landscape.Get<Landscape>()->SetEye(camera);
        home = camera->Owner().LocalPosition();
        camera->Owner().Add<GradientBackground>().SetColors(Gradient(Color::Hex(0x8fd9bd), Color::Hex(0x5cc3f5)));
    }
    ~World() { landscape.DestroyNow(); }

    // Over all places and back, as a finger would drag the view.
    void Fly(float time) const {
        // Runs from 0 to 1 and back as time goes from 0 to 2 pi, so z moves up to 28 away from
        // home while x sways by 6 to both sides. At 0.02 a frame, there and back takes about 314
        // frames; a shorter run sees only part of the way.
        const float way = 0.5f - 0.5f * std::cos(time);
        camera->Owner().SetLocalPosition(home + Vector3(6 * std::sin(time * 2), 0, 28 * way));
    }

private:
    // Only what is seen, since the rest would ask for the builder.
    static void Copy(const Node& from, Node& to) {
        const std::string& name = from.Name();
        // Returning before the node is made leaves out all its children as well.
        if (name == "Closed" || name == "Lock" || name == "Site") return;
        // Nodes named like the first variant of an item are left out in the same way. This reads
        // variants[0], so each item needs at least one variant.
        for (const auto& item : BuilderData::Instance().itemsUnlockOrder) {
            if (item.variants[0].variantId == name) return;
        }
        Node& copy = Node::Create(name, &to);
        copy.SetLocalPosition(from.LocalPosition());
        copy.SetLocalRotation(from.LocalRotation());
        copy.SetLocalScale(from.LocalScale());
        if (const auto* model = from.Get<ModelRenderer>()) {
            copy.Add<ModelRenderer>().SetBody(model->Body());
            copy.Get<ModelRenderer>()->SetGround(model->IsGround());
        }
        if (const auto* picture = from.Get<Billboard>()) {
            copy.Add<Billboard>().SetPicture(picture->Picture());
            copy.Get<Billboard>()->SetHeight(picture->Height());
        }
        // Children come last, when their parent's copy exists to hold them.
        for (const Node* child : from.Children()) Copy(*child, copy);
    }

    Node& landscape = Node::Create("landscape");
    Camera* camera = nullptr;
    Vector3 home;
};

void FlyOverTheWorld(benchmark::State& state) {
    StartEngine();
    // Asked before World is made, whose constructor would follow a null pointer if the scene were
    // missing.
    if (!Assets::Find("kit/builder/scene")) return state.SkipWithError("the kit is left out");
    const World world;
    if (!Graphics::HasCard()) return state.SkipWithError("there is no card");
    float time = 0;
    for (auto _ : state) {
        world.Fly(time += 0.02f);
        Graphics::Paint();
        glFinish();
    }
    state.counters["calls"] = Graphics::LastFrame().drawCalls;
}
BENCHMARK(FlyOverTheWorld)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
