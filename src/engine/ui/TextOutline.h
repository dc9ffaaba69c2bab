#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Node.h"

namespace Engine {

// Draws the text on its node four more times behind it, moved by the distance towards each corner.
class TextOutline final : public Component {
public:
    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    Vector2 Distance() const { return distance; }
    void SetDistance(Vector2 value) { distance = value; }

    void Fields(FieldVisitor& visit) override;

private:
    Color color{0, 0, 0, 1};
    Vector2 distance{2, -2};
};

}  // namespace Engine
