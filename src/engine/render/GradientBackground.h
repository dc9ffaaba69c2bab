#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/Gradient.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class GradientType {
    Horizontal = 0,
    Vertical = 1,
    Radial = 2,
    RadialAspectFitWidth = 3,
    RadialAspectFitHeight = 4
};
ENUM_NAMES(GradientType, Horizontal, Vertical, Radial, RadialAspectFitWidth, RadialAspectFitHeight)

// Fills the whole view of the camera on its node with a gradient: from left to right, from bottom to top, or from the
// centre to the edges; the last two are round whatever the shape of the view.
class GradientBackground final : public Component {
public:
    GradientType Type() const { return type; }
    void SetType(GradientType value) { type = value; }
    const Gradient& Colors() const { return gradient; }
    void SetColors(Gradient value) { gradient = std::move(value); }

    // Called for the list of its camera, whose view has these corners: lower left, lower right, upper left.
    void Draw(DrawList& list, Vector3 corner, Vector3 right, Vector3 up) const;

    void Fields(FieldVisitor& visit) override;

private:
    GradientType type = GradientType::Vertical;
    Gradient gradient;
};

}  // namespace Engine
