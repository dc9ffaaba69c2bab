/*
 * Keeps the lists of models and billboards that a Landscape shows, and puts the picture its
 * LandscapePainter makes of them into the camera's list as one quad. A component enters a list in
 * OnEnabled if a Landscape is above it; otherwise it waits in a shared list until a Landscape's
 * Draw adopts it. A change to the set of models, to a body or to a ground flag sets areOthers, and
 * the next Draw that paints has the painter lay out its buffers anew. Billboards need no such
 * flag, since their list is handed over with each Paint.
 */
#include "engine/render/Landscape.h"

#include <algorithm>

#include "engine/render/FlatShape.h"
#include "engine/render/Graphics.h"
#include "engine/render/LandscapePainter.h"
#include "engine/storage/ContentCheck.h"

namespace Engine {

namespace {

const ComponentClass<Landscape> landscape("Landscape");
const ComponentClass<ModelRenderer> modelRenderer("ModelRenderer");
const ComponentClass<Billboard> billboard("Billboard");

const ContentCheck check([](Landscape& landscape, ContentCheck::Problems& problems) {
    if (!landscape.Eye()) problems.emplace_back("no camera sees it");
});

// Models and pictures that stand in no landscape yet.
std::vector<Component*>& Strangers() {
    // Never freed, so that components which go away while the program ends can still erase
    // themselves from it.
    static std::vector<Component*>& strangers = *new std::vector<Component*>;
    return strangers;
}

}  // namespace

Landscape::Landscape() = default;
Landscape::~Landscape() = default;

Rect Landscape::Bounds() const { return {-1e6f, -1e6f, 2e6f, 2e6f}; }

void Landscape::Draw(DrawList& list) {
    if (!eye || eye.Get() != list.Eye() || !Graphics::IsPainting()) return;
    const Camera& camera = *eye;
    Adopt();
    if (!painter) painter = std::make_unique<LandscapePainter>();
    if (std::exchange(areOthers, false)) {
        // Neighbours in the tree are mostly seen together.
        std::ranges::sort(models, {}, [](const ModelRenderer* model) { return model->InstanceId(); });
        painter->SetModels(models);
    }
    const Texture& picture = painter->Paint({camera.Projection(), camera.Owner().Position(), camera.Owner().Right(),
                                             camera.Owner().Up(), Owner().Position(), shadow},
                                            billboards, camera.DepthTexture());

    static const Material& smooth = *new Material("Smooth");
    DrawState state;
    state.material = &smooth;
    state.texture = &picture;
    const std::span<Vertex> corners = list.AddQuad(Key(), state);
    constexpr Vector2 places[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    // The same four places serve as corners of the view, taken back into the world, and as texture
    // coordinates, so the picture fills the view exactly.
    for (size_t i = 0; i < 4; ++i) corners[i] = {camera.ViewToWorld(Vector3(places[i], 1)), places[i], 0xffffffff, {}};
}

void Landscape::Adopt() {
    // A copy, because the loop erases from the shared list while it runs.
    const std::vector<Component*> strangers = Strangers();
    for (Component* stranger : strangers) {
        if (stranger->Owner().GetAbove<Landscape>() != this) continue;
        std::erase(Strangers(), stranger);
        stranger->OnEnabled();
    }
}

void Landscape::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(eye, shadow);
}

// Models

void ModelRenderer::SetBody(Model* value) {
    if (value == model.Get()) return;
    model = value;
    // Shadow keeps its result while the model hardly turns, so the old body's corners must be
    // dropped here.
    shadow = {};
    if (landscape) landscape->areOthers = true;
}

void ModelRenderer::SetGround(bool value) {
    if (value == isGround) return;
    isGround = value;
    if (landscape) landscape->areOthers = true;
}

// Lets each hull fall along ShadowWay, takes the outline of the fallen places, and keeps the
// model's own corners that they came from. The painter places and presses these itself, so moving
// the model needs no new caster; only a turn by at least 1, as Angle measures it, does.
const ModelRenderer::Caster& ModelRenderer::Shadow() {
    const Quaternion turn = Owner().Rotation();
    if (!model || (!shadow.corners.empty() && Angle(turn, shadowTurn) < 1)) return shadow;
    shadowTurn = turn;
    shadow = {};
    struct Fallen {
        Vector2 place;
        Vector3 from;
    };
    FlatShape::Outline flat, border;
    std::vector<Fallen> all;
    for (const std::vector<Vector3>& hull : model->Shape().hulls) {
        flat.clear();
        all.clear();
        for (const Vector3 point : hull) {
            const Vector3 turned = turn * point;
            const Vector2 place = Vector2(turned.x, turned.z) + Landscape::ShadowWay * turned.y;
            all.push_back({place, point});
            flat.push_back(place);
        }
        FlatShape::FindHull(flat, border);
        // As many from every side, so that a body may turn.
        const size_t count = std::min<size_t>(hull.size(), 12);
        const auto first = static_cast<uint32_t>(shadow.corners.size());
        for (size_t i = 0; i < count; ++i) {
            // With 20 border corners and a count of 12 it takes 0, 1, 3, 5, 6 and so on; with 5
            // and a count of 8 the last is repeated, which adds triangles without area. The number
            // of corners thus depends on the hull alone, and the room SetModels reserved stays
            // right.
            const size_t corner = border.size() > count ? i * border.size() / count : std::min(i, border.size() - 1);
            shadow.corners.push_back(std::ranges::find(all, border[corner], &Fallen::place)->from);
        }
        // A fan around the hull's first corner: 12 corners give 10 triangles.
        for (uint32_t i = first + 2; i < shadow.corners.size(); ++i) {
            for (const uint32_t corner : {first, i - 1, i}) shadow.triangles.push_back(corner);
        }
    }
    return shadow;
}

void ModelRenderer::OnEnabled() {
    landscape = Owner().GetAbove<Landscape>();
    if (!landscape) return Strangers().push_back(this);
    landscape->models.push_back(this);
    landscape->areOthers = true;
}

void ModelRenderer::OnDisabled() {
    // It may be waiting or listed, so both places are cleared.
    std::erase(Strangers(), this);
    if (!landscape) return;
    std::erase(landscape->models, this);
    landscape->areOthers = true;
    landscape = nullptr;
}

void ModelRenderer::Fields(FieldVisitor& visit) {
    visit("model", model);
    FIELDS(isGround);
}

// Pictures

void Billboard::OnEnabled() {
    landscape = Owner().GetAbove<Landscape>();
    if (!landscape) return Strangers().push_back(this);
    landscape->billboards.push_back(this);
}

void Billboard::OnDisabled() {
    std::erase(Strangers(), this);
    if (landscape) std::erase(landscape->billboards, this);
    landscape = nullptr;
}

void Billboard::Fields(FieldVisitor& visit) { FIELDS(sprite, color, height, isLying, forward); }

}  // namespace Engine
