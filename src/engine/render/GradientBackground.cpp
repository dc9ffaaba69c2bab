/*
 * Covers a camera's view with a mesh that follows the gradient, with a row of vertices for each
 * stop. Rows are straight lines across the view, or rings around its centre for the round types.
 * Colours between two rows are interpolated over the triangles, which is why each change of
 * direction in the gradient needs a row of its own.
 */
#include "engine/render/GradientBackground.h"

namespace Engine {

static const ComponentClass<GradientBackground> gradientBackground("GradientBackground");

namespace {

constexpr size_t mostStops = 32;
constexpr int sidesOfRound = 48;

// The times at which the gradient changes its direction, with both ends.
struct Stops {
    explicit Stops(const Gradient& gradient, float end) {
        Add(0);
        for (const auto& key : gradient.ColorKeys()) Add(key.time);
        for (const auto& key : gradient.AlphaKeys()) Add(key.time);
        Add(1);
        // For straight gradients this is 1 again; equal times only give triangles without area.
        Add(end);
        std::sort(times.begin(), times.begin() + count);
    }
    void Add(float time) {
        if (count < mostStops) times[count++] = std::max(time, 0.0f);
    }
    std::array<float, mostStops> times;
    size_t count = 0;
};

// Nothing below it has to be mixed in.
const Material& Replacing() {
    // Made once and kept for good, as draw states hold just a pointer to it.
    static const Material& material = *new Material("Sprite", BlendMode::Opaque);
    return material;
}

}  // namespace

void GradientBackground::Draw(DrawList& list, Vector3 corner, Vector3 right, Vector3 up) const {
    const bool isRound = type >= GradientType::Radial;
    const float width = right.Length();
    const float height = up.Length();
    const Vector3 center = corner + (right + up) / 2;
    // In a view of 1600 by 900, fitting the height shortens the half width from 800 to 450, and
    // fitting the width lengthens the half height from 450 to 800. Either way both axes become
    // equal and the rings are circles.
    const Vector3 across = right / 2 * (type == GradientType::RadialAspectFitHeight ? height / width : 1);
    const Vector3 along = up / 2 * (type == GradientType::RadialAspectFitWidth ? width / height : 1);
    const auto place = [&](float time, float side) {
        if (type == GradientType::Horizontal) return corner + right * time + up * side;
        if (type == GradientType::Vertical) return corner + up * time + right * side;
        return center + (across * std::cos(side * 2 * Pi) + along * std::sin(side * 2 * Pi)) * time;
    };

    // Round ones go on with the last colour as far as the farthest corner.
    const Stops stops(gradient, isRound ? 4 : 1);
    // A row has one vertex more than it has sides; on a ring the last lies on the first and closes
    // it. Time 1 is the ring that touches the edges: at 16 to 9, fitted to the height, the corners
    // lie at about 2.04, well within 4.
    const size_t sides = isRound ? sidesOfRound : 1;
    // The lowest layer and order put it at the bottom, and Collect adds it before the renderers,
    // so it also comes first among equals.
    const DrawList::Mesh mesh = list.Add({INT32_MIN, INT32_MIN, 0}, {.material = &Replacing()},
                                         stops.count * (sides + 1), (stops.count - 1) * sides * 6);
    size_t vertex = 0;
    size_t index = 0;
    for (size_t i = 0; i < stops.count; ++i) {
        const uint32_t color = Vertex::Pack(gradient.Evaluate(stops.times[i]));
        for (size_t side = 0; side <= sides; ++side, ++vertex) {
            mesh.vertices[vertex] = {
                place(stops.times[i], static_cast<float>(side) / static_cast<float>(sides)), {}, color, {}};
            if (i == 0 || side == 0) continue;
            // The vertex at the same side in the row before. With one side, vertex 3 has 1 before
            // it, and the triangles are 0, 1, 3 and 0, 3, 2.
            const size_t before = vertex - sides - 1;
            for (const size_t corners : {before - 1, before, vertex, before - 1, vertex, vertex - 1})
                mesh.indices[index++] = static_cast<uint16_t>(corners);
        }
    }
}

void GradientBackground::Fields(FieldVisitor& visit) {
    visit("gradientType", type);
    FIELDS(gradient);
}

}  // namespace Engine
