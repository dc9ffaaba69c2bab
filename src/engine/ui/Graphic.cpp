/*
 * Tells the canvas content and the layout when a graphic is switched on or off or changes its
 * preferred size, and passes its stored fields to a visitor.
 */
#include "engine/ui/Graphic.h"

#include "engine/ui/CanvasContent.h"
#include "engine/ui/Layout.h"

namespace Engine {

void Graphic::OnEnabled() { CanvasContent::Invalidate(); }
void Graphic::OnDisabled() { CanvasContent::Invalidate(); }

void Graphic::MarkLayout() {
    if (IsRunning()) Layout::MarkForRebuild(Box());
}

void Graphic::Fields(FieldVisitor& visit) {
    visit("color", tint);
    visit("material", material.Shared());
    visit("raycastTarget", isRaycastTarget);
}

}  // namespace Engine
