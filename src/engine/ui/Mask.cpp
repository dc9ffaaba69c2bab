/*
 * Registers the two mask components and invalidates the canvas content whenever either kind is
 * switched on or off; only the graphic mask stores a field.
 */
#include "engine/ui/Mask.h"

#include "engine/ui/CanvasContent.h"

namespace Engine {

static const ComponentClass<RectMask> rectMask("RectMask");
static const ComponentClass<Mask> mask("Mask");

void RectMask::OnEnabled() { CanvasContent::Invalidate(); }
void RectMask::OnDisabled() { CanvasContent::Invalidate(); }

void Mask::OnEnabled() { CanvasContent::Invalidate(); }
void Mask::OnDisabled() { CanvasContent::Invalidate(); }

void Mask::Fields(FieldVisitor& visit) { FIELDS(showsGraphic); }

}  // namespace Engine
