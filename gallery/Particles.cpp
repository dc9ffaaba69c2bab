#include "Gallery.h"
#include "engine/render/ParticleSystem.h"

using namespace Engine;

namespace {

constexpr Color red = Color::Hex(0xf4503f), darkRed = Color::Hex(0xb92f33), gold = Color::Hex(0xffc83d),
                pale = Color::Hex(0xffeaa3), blue = Color::Hex(0x3f8ff2), green = Color::Hex(0x45c767),
                purple = Color::Hex(0x9a5cf0), ink = Color::Hex(0x20233d), orange = Color::Hex(0xff8a2a);

Ref<Sprite> Picture(std::string_view name) { return Assets::Load<Sprite>("art/particles/" + std::string(name)); }

Gradient Fading(float from, Color color = Color()) {
    Gradient gradient;
    gradient.SetKeys({{color, 0}}, {{1, from}, {0, 1}});
    return gradient;
}

const Curve shrinking({{0, 1, 0, 0}, {1, 0, -2.5f, 0}});
const Curve popping({{0, 0.3f, 6, 6}, {0.25f, 1, 0, 0}, {1, 0, -2, 0}});
const Curve growing({{0, 0.4f, 3, 3}, {1, 1, 0, 0}});

ParticleSystem& AddSystem(Node& parent, Vector2 place = {}) {
    Node& node = Node::Create("particles", &parent);
    node.SetLocalPosition(place);
    return node.Add<ParticleSystem>();
}

void HitBurst(Node& node) {
    ParticleSystem& flash = AddSystem(node);
    ParticleRecipe& ring = flash.Recipe();
    ring.bursts = {{0, {1, 1}}};
    ring.lifetime = {0.25f, 0.25f};
    ring.size = {26, 26};
    ring.sprites = {Picture("ring")};
    ring.sizeOverLife = growing;
    ring.colorOverLife = Fading(0.2f);

    ParticleRecipe& stars = AddSystem(node).Recipe();
    stars.bursts = {{0, {9, 12}}};
    stars.shape = {.kind = EmissionShape::Kind::Circle, .radius = 2};
    stars.lifetime = {0.3f, 0.5f};
    stars.speed = {45, 75};
    stars.drag = 4;
    stars.size = {3, 6};
    stars.rotation = {0, 360};
    stars.spin = {-300, 300};
    stars.palette = {gold, pale, Color()};
    stars.sprites = {Picture("star"), Picture("shard")};
    stars.sizeOverLife = shrinking;
}

void BloodSplash(Node& node) {
    ParticleRecipe& drops = AddSystem(node).Recipe();
    drops.bursts = {{0, {16, 20}}};
    drops.shape = {.kind = EmissionShape::Kind::Cone, .radius = 1, .angle = 55, .rotation = -50};
    drops.lifetime = {0.5f, 0.8f};
    drops.speed = {30, 80};
    drops.gravity = 160;
    drops.size = {1.5f, 4};
    drops.stretch = 0.02f;
    drops.palette = {red, darkRed};
    drops.sprites = {Picture("drop"), Picture("circle")};
    drops.sizeOverLife = shrinking;
}

void Explosion(Node& node) {
    ParticleRecipe& smoke = AddSystem(node).Recipe();
    smoke.bursts = {{0.05f, {12, 14}}};
    smoke.shape = {.kind = EmissionShape::Kind::Circle, .radius = 6};
    smoke.lifetime = {0.6f, 1.1f};
    smoke.speed = {12, 34};
    smoke.drag = 3;
    smoke.gravity = -14;
    smoke.size = {9, 16};
    smoke.palette = {Color::Hex(0x5a5f7d), Color::Hex(0x3a3f63), Color::Hex(0x7b819e)};
    smoke.sprites = {Picture("circle")};
    smoke.sizeOverLife = popping;

    ParticleRecipe& fire = AddSystem(node).Recipe();
    fire.bursts = {{0, {12, 12}}};
    fire.shape = {.kind = EmissionShape::Kind::Circle, .radius = 5};
    fire.lifetime = {0.3f, 0.55f};
    fire.speed = {10, 45};
    fire.drag = 4;
    fire.size = {8, 14};
    fire.palette = {orange, gold, pale, red};
    fire.sprites = {Picture("circle")};
    fire.sizeOverLife = popping;

    ParticleRecipe& sparks = AddSystem(node).Recipe();
    sparks.bursts = {{0, {14, 14}}};
    sparks.lifetime = {0.4f, 0.8f};
    sparks.speed = {60, 110};
    sparks.drag = 1.5f;
    sparks.gravity = 120;
    sparks.size = {0.8f, 1.4f};
    sparks.stretch = 0.04f;
    sparks.palette = {pale, gold};
    sparks.sprites = {Picture("circle")};
    sparks.sizeOverLife = shrinking;
}

void Confetti(Node& node) {
    ParticleRecipe& paper = AddSystem(node).Recipe();
    paper.bursts = {{0, {60, 60}}};
    paper.shape = {.kind = EmissionShape::Kind::Cone, .radius = 3, .angle = 28};
    paper.lifetime = {1.8f, 2.6f};
    paper.speed = {60, 130};
    paper.drag = 2.2f;
    paper.gravity = 60;
    paper.size = {1.6f, 3};
    paper.rotation = {0, 360};
    paper.spin = {-200, 200};
    paper.flutter = {300, 900};
    paper.palette = {red, gold, blue, green, purple, Color()};
    paper.sprites = {Picture("paper")};
    paper.colorOverLife = Fading(0.85f);
}

void Dust(Node& node) {
    ParticleSystem& system = AddSystem(node);
    system.SetLooping(true);
    ParticleRecipe& puffs = system.Recipe();
    puffs.rate = 16;
    puffs.shape = {.kind = EmissionShape::Kind::Edge, .radius = 10, .scatter = 0.35f};
    puffs.lifetime = {0.5f, 0.9f};
    puffs.speed = {5, 14};
    puffs.drag = 2;
    puffs.size = {4, 8};
    puffs.palette = {Color::Hex(0xe9dcc6), Color::Hex(0xd6c3a4)};
    puffs.sprites = {Picture("circle")};
    puffs.sizeOverLife = popping;
    puffs.colorOverLife = Fading(0.5f);
}

void Shine(Node& node) {
    ParticleSystem& glow = AddSystem(node);
    glow.SetLooping(true);
    glow.Recipe().rate = 2;
    glow.Recipe().lifetime = {1, 1};
    glow.Recipe().size = {34, 34};
    glow.Recipe().sprites = {Picture("soft")};
    Gradient breath;
    breath.SetKeys({{pale, 0}}, {{0, 0}, {0.8f, 0.5f}, {0, 1}});
    glow.Recipe().colorOverLife = breath;

    ParticleSystem& system = AddSystem(node);
    system.SetLooping(true);
    ParticleRecipe& sparkles = system.Recipe();
    sparkles.rate = 9;
    sparkles.shape = {.kind = EmissionShape::Kind::Circle, .radius = 14};
    sparkles.lifetime = {0.5f, 0.9f};
    sparkles.size = {4, 9};
    sparkles.spin = {-60, 60};
    sparkles.palette = {Color(), pale};
    sparkles.sprites = {Picture("sparkle")};
    sparkles.sizeOverLife = Curve({{0, 0, 3, 3}, {0.4f, 1, 0, 0}, {1, 0, -2, 0}});
}

void AcidBubbles(Node& node) {
    ParticleSystem& system = AddSystem(node);
    system.SetLooping(true);
    ParticleRecipe& bubbles = system.Recipe();
    bubbles.rate = 12;
    bubbles.shape = {.kind = EmissionShape::Kind::Box, .scale = {34, 16}};
    bubbles.lifetime = {0.8f, 1.6f};
    bubbles.speed = {6, 14};
    bubbles.size = {2, 5};
    bubbles.palette = {Color::Hex(0xa9efb6), green};
    bubbles.sprites = {Picture("ring"), Picture("circle")};
    bubbles.sizeOverLife = popping;
}

void Fire(Node& node) {
    ParticleSystem& system = AddSystem(node);
    system.SetLooping(true);
    ParticleRecipe& flames = system.Recipe();
    flames.rate = 34;
    flames.shape = {.kind = EmissionShape::Kind::Cone, .radius = 5, .angle = -12};
    flames.lifetime = {0.45f, 0.8f};
    flames.speed = {20, 36};
    flames.size = {6, 10};
    flames.sprites = {Picture("circle")};
    flames.sizeOverLife = shrinking;
    flames.colorOverLife.SetKeys({{pale, 0}, {gold, 0.2f}, {orange, 0.5f}, {red, 0.8f}}, {{1, 0}});
}

struct Effect {
    void (*build)(Node& node);
    Vector2 place;
    float playedFor;
};
constexpr Effect effects[] = {{HitBurst, {-32, 85}, 0.13f},  {BloodSplash, {22, 80}, 0.22f},
                              {Explosion, {-30, 40}, 0.25f}, {Confetti, {28, -8}, 0.7f},
                              {Dust, {-32, -8}, 2},          {Shine, {-30, -45}, 2},
                              {AcidBubbles, {28, -52}, 2},   {Fire, {0, -92}, 2}};

// Starts the short effects anew, over and over; the first time they are already under way.
class Replay final : public Component {
public:
    void OnUpdate() override {
        wait -= Clock::DeltaTime();
        if (wait > 0) return;
        wait = 2.6f;
        for (ParticleSystem* system : Owner().GetAllBelow<ParticleSystem>()) {
            if (!system->IsAlive(false)) system->Play(false);
        }
    }

private:
    float wait = 2;
};

void ShowEffects(Node& root) {
    for (const Effect& effect : effects) {
        Node& node = Node::Create("effect", &root);
        node.SetLocalPosition(effect.place);
        effect.build(node);
        for (ParticleSystem* system : node.GetAllBelow<ParticleSystem>()) {
            system->Simulate(effect.playedFor);
            system->Play();
        }
    }
    root.Add<Replay>();
}

const GalleryPage page("particles", "Particle effects", ShowEffects, 0);

}  // namespace
