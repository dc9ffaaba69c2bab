#include "engine/render/TrailRenderer.h"

#include "engine/base/Clock.h"

namespace Engine {

namespace {

const ComponentClass<TrailRenderer> trailRenderer("TrailRenderer");

}  // namespace

void TrailRenderer::OnEnabled() {
    StrokeRenderer::OnEnabled();
    Clear();
}

void TrailRenderer::OnLateUpdate() {
    const float step = Clock::DeltaTime();
    for (Step& old : way) old.age += step;
    // The last one beyond its time stays, as the way ends somewhere between it and the next.
    const auto firstFresh = std::find_if(way.begin(), way.end(), [this](const Step& old) { return old.age < time; });
    if (firstFresh - way.begin() > 1) way.erase(way.begin(), firstFresh - 1);

    const Vector2 position = Owner().Position().XY();
    if (way.empty() || Distance(way.back().position, position) >= minDistance) way.push_back({position, 0});
}

std::span<const Vector2> TrailRenderer::Placed() const {
    static std::vector<Vector2>& placed = *new std::vector<Vector2>;
    placed.assign(1, Owner().Position().XY());
    for (size_t i = way.size(); i > 0; --i) {
        const Step& step = way[i - 1];
        if (step.age < time) {
            placed.push_back(step.position);
            continue;
        }
        // A standing node has left its last step behind at the moment when it came there.
        const float newerAge = i < way.size() ? way[i].age : 0;
        const Vector2 newer = placed.back();
        placed.push_back(Lerp(newer, step.position, (time - newerAge) / (step.age - newerAge)));
        break;
    }
    return placed;
}

Rect TrailRenderer::Bounds() const { return BoundsAround(Placed(), Owner().World().right.Length()); }

void TrailRenderer::Draw(DrawList& list) {
    if (!way.empty()) DrawStroke(list, Placed(), Owner().World().right.Length());
}

void TrailRenderer::Fields(FieldVisitor& visit) {
    StrokeRenderer::Fields(visit);
    FIELDS(time, minDistance);
}

}  // namespace Engine
