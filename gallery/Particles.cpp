/*
 * Two gallery pages of particle effects, one in the world and one between two canvases. Both go
 * through a table of effects, instantiate each template and move its systems on to a chosen
 * moment, so that the page opens with the effects under way. A component on the root then looks at
 * the systems below it at intervals and restarts those that have ended.
 */
#include "Gallery.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"

using namespace Engine;

namespace {

struct Effect {
    const char* path;
    Vector2 place;
    float playedFor;  // when the page opens
};

// Starts the short effects anew, over and over.
class Replay final : public Component {
public:
    void OnUpdate() override {
        wait -= Clock::DeltaTime();
        if (wait > 0) return;
        // The first round comes after 2 seconds and later ones 2.6 seconds apart. Systems still
        // alive at that moment are left alone, so an effect that loops is not cut off.
        wait = 2.6f;
        for (ParticleSystem* system : Owner().GetAllBelow<ParticleSystem>()) {
            if (!system->IsAlive(false)) system->Play(false);
        }
    }

private:
    float wait = 2;
};

Node& AddEffect(Node& parent, const Effect& effect) {
    const Template* source = Assets::Load<Template>(effect.path);
    // A template that cannot be loaded leaves a bare node with the path as its name, so the rest
    // of the page is still built.
    Node& node = source ? Instantiate(source->Root(), &parent) : Node::Create(effect.path, &parent);
    node.SetLocalPosition(effect.place);
    for (ParticleSystem* system : node.GetAllBelow<ParticleSystem>()) {
        // Simulate comes before Play, so the effect runs on from the chosen moment and not from
        // its start: 0.13 for the hit, 2 for the dust.
        system->Simulate(effect.playedFor);
        system->Play();
    }
    return node;
}

void ShowEffects(Node& root) {
    constexpr Effect effects[] = {{"effects/hit", {-32, 85}, 0.13f},       {"effects/blood", {22, 80}, 0.22f},
                                  {"effects/explosion", {-30, 40}, 0.25f}, {"effects/confetti", {28, -8}, 0.7f},
                                  {"effects/dust", {-32, -8}, 2},          {"effects/shine", {-30, -45}, 2},
                                  {"effects/bubbles", {28, -52}, 2},       {"effects/fire", {0, -92}, 2}};
    for (const Effect& effect : effects) AddEffect(root, effect);
    root.Add<Replay>();
}

Canvas& AddCanvas(Node& parent, int order) {
    Node& node = Node::Create("canvas", &parent);
    node.Add<RectTransform>();
    Canvas& canvas = node.Add<Canvas>();
    // The coin's canvas lies below the panel's node, yet it has to go by its own order of 12 and
    // not by the panel's 10.
    canvas.SetOverridesSorting(true);
    canvas.SetSortingOrder(order);
    return canvas;
}

void AddImage(Canvas& canvas, Vector2 place, float size, Sprite* picture, Color color = Color()) {
    Node& node = Node::Create("image", &canvas.Owner());
    RectTransform& box = node.Add<RectTransform>();
    box.SetAnchoredPosition(place);
    box.SetSizeDelta({size, size});
    UiImage& image = node.Add<UiImage>();
    image.SetPicture(picture);
    image.SetTint(color);
}

// Between two canvases by their orders: in front of the panel, behind the coin.
void ShowInCanvas(Node& root) {
    Canvas& panel = AddCanvas(root, 10);
    panel.SetViewCamera(root.GetBelow<Camera>());
    Canvas& front = AddCanvas(panel.Owner(), 12);
    constexpr Effect effects[] = {{"effects/shine", {0, 500}, 2}, {"effects/confetti", {0, -500}, 0.6f}};
    for (const Effect& effect : effects) {
        AddImage(panel, effect.place, 800, nullptr, Color::Hex(0x3a3f63));
        AddImage(front, effect.place, 200, Assets::Load<Sprite>("art/props/coin"));
        Node& node = AddEffect(panel.Owner(), effect);
        // The effects are sized for the world, where a unit is ten times as large as in this
        // canvas. Depth keeps its scale.
        node.SetLocalScale({10, 10, 1});
        for (ParticleSystem* system : node.GetAllBelow<ParticleSystem>()) system->SetSortingOrder(11);
    }
    root.Add<Replay>();
}

const GalleryPage inWorld("particles", "Particle effects", ShowEffects, 0);
const GalleryPage inCanvas("particles-canvas", "Particle effects between canvases", ShowInCanvas, 0.2);

}  // namespace
