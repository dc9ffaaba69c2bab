#include "Measured.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Template.h"

using namespace Engine;

namespace {

// A level object as they mostly are: a body with its collider, and a few pictures below it.
std::unique_ptr<Node> MakeCrate() {
    std::unique_ptr<Node> crate = Node::CreatePrototype("crate");
    crate->Add<Rigidbody>();
    crate->Add<BoxCollider>();
    for (const char* part : {"Body", "Shine", "Cracks", "Shadow"})
        Node::Create(part, crate.get()).Add<SpriteRenderer>();
    return crate;
}

void CopyObjectsOfALevel(benchmark::State& state) {
    StartEngine();
    const std::unique_ptr<Node> crate = MakeCrate();
    for (auto _ : state) {
        Node& level = Node::Create("level");
        for (int i = 0; i < 40; ++i) Instantiate(*crate, &level);
        state.PauseTiming();
        Discard(level);
        state.ResumeTiming();
    }
}
BENCHMARK(CopyObjectsOfALevel)->Unit(benchmark::kMicrosecond);

}  // namespace
