/*
 * Connects a skeleton to the renderer and the frame loop: it is advanced in the Animate phase
 * while enabled, and Draw turns its mesh into draw list entries. The names of the slots that begin
 * new parts come from content, while the orders of the parts are set at run time and decide how
 * many cuts are used.
 */
#include "engine/animation/skeleton/SkeletonAnimation.h"

#include "engine/scene/FrameLoop.h"

namespace Engine {

static const ComponentClass<SkeletonAnimation> entry("SkeletonAnimation");

void SkeletonAnimation::SetPartOrders(std::vector<int> orders) { partOrders = std::move(orders); }

// Mesh is not const, hence the cast. No cuts are passed, as parts do not change the extent.
Rect SkeletonAnimation::Bounds() const { return const_cast<SkeletonAnimation&>(*this).Mesh(Space(), tint).Bounds(); }

void SkeletonAnimation::Draw(DrawList& list) {
    std::array<size_t, 16> cuts;
    size_t count = 0;
    // A cut is made only if there is an order for the part behind it, which keeps the lookup by
    // part below within the list. Two names with two orders give one cut and parts 0 and 1; an
    // empty list gives no cut. At most 16 cuts fit.
    for (size_t i = 0; i < partSlots.size() && i + 1 < partOrders.size() && IsValid() && count < cuts.size(); ++i) {
        const int slot = Data()->FindSlot(partSlots[i]);
        if (slot >= 0) cuts[count++] = static_cast<size_t>(slot);
    }
    SortKey key = Key();
    DrawState state;
    state.material = SharedMaterial();
    for (const SkeletonMesh::Run& run : Mesh(Space(), tint, std::span(cuts).first(count)).Runs()) {
        // Without part orders the renderer's own order stands.
        if (!partOrders.empty()) key.order = partOrders[run.part];
        state.texture = run.texture;
        list.Add(key, state, run.vertices, run.indices);
    }
}

void SkeletonAnimation::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    VisitFields(visit);
    FIELDS(tint);
    visit("parts", partSlots);
}

void SkeletonAnimation::OnEnabled() {
    Renderer::OnEnabled();
    FrameLoop::At(Phase::Animate).Add(this, &SkeletonAnimation::Animate);
}

void SkeletonAnimation::OnDisabled() {
    FrameLoop::At(Phase::Animate).Remove(this, &SkeletonAnimation::Animate);
    Renderer::OnDisabled();
}

}  // namespace Engine
