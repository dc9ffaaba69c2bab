#include "engine/ui/SkeletonGraphic.h"

#include "engine/base/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"

namespace Engine {

static const ComponentClass<SkeletonGraphic> entry("SkeletonGraphic");

Matrix SkeletonGraphic::Enlargement() const {
    const Canvas* canvas = Canvas::Of(Owner());
    const float scale = canvas ? canvas->ReferencePixelsPerUnit() : Sprite::DefaultPixelsPerUnit;
    return Matrix::Compose({}, {}, {scale, scale, 1});
}

Matrix SkeletonGraphic::Space() const { return Owner().World() * Enlargement(); }

void SkeletonGraphic::Paint(const CanvasPen& pen) {
    DrawState state = pen.state;
    for (const SkeletonMesh::Run& run : Mesh(Space(), tint.WithAlpha(tint.a * pen.alpha)).Runs()) {
        state.texture = run.texture;
        pen.list.Add(pen.key, state, run.vertices, run.indices);
    }
}

Rect SkeletonGraphic::PaintedArea() const {
    return const_cast<SkeletonGraphic&>(*this).Mesh(Enlargement(), tint).Bounds();
}

void SkeletonGraphic::Animate(float) { Update(Clock::UnscaledDeltaTime()); }

void SkeletonGraphic::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    VisitFields(visit);
}

void SkeletonGraphic::OnEnabled() {
    Graphic::OnEnabled();
    FrameLoop::At(Phase::Animate).Add(this, &SkeletonGraphic::Animate);
}

void SkeletonGraphic::OnDisabled() {
    FrameLoop::At(Phase::Animate).Remove(this, &SkeletonGraphic::Animate);
    Graphic::OnDisabled();
}

}  // namespace Engine
