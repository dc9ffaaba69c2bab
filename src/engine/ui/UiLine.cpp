#include "engine/ui/UiLine.h"

namespace Engine {

static const ComponentClass<UiLine> uiLine("UiLine");

void UiLine::Paint(const CanvasPen& pen) {
    static std::vector<Vector2>& placed = *new std::vector<Vector2>;
    placed.clear();
    const Matrix& world = Owner().World();
    for (Vector2 point : points) placed.push_back(world.Point(point));
    DrawState state = pen.state;
    if (!state.material) state.material = &Stroke::PlainMaterial();
    stroke.Draw(pen.list, pen.key, state, placed, world.origin.z, world.up.Length(),
                tint.WithAlpha(tint.a * pen.alpha));
}

void UiLine::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    FIELDS(points);
    stroke.Fields(visit);
}

}  // namespace Engine
